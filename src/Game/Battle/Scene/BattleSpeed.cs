namespace Fernway.Battle;

/// <summary>The speed that the player has chosen for battles, and what it does to everything that takes time.</summary>
public sealed class BattleSpeed(int saved)
{
    /// <summary>0 is normal, 1 is fast.</summary>
    public int m_btl_speed { get; private set; } = saved == 1 ? 1 : 0;

    public void Toggle() => m_btl_speed = 1 - m_btl_speed;

    /// <summary>Durations are multiplied by this.</summary>
    public float GetBtlSpeed() => 1f / (m_btl_speed + 3);

    /// <summary>Enemy motions take this share of their own time.</summary>
    public float GetBtlSpeed_Enemy() => 1f / (m_btl_speed + 2);

    /// <summary>How fast effects play.</summary>
    public float GetBtlSpeed_Effect() => m_btl_speed == 1 ? 2 : 1.5f;
}
