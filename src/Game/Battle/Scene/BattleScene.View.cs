using System.Numerics;

namespace Fernway.Battle;

// What several states show.
public sealed partial class BattleScene
{
    const float BuffPageTime = 3;

    double _buffPageTurned;

    /// <summary>How often the pages of lasting effects have turned.</summary>
    public int BuffPages { get; private set; }

    /// <summary>What lasts on the fighters, and what has newly come over them.</summary>
    void Buff_Update()
    {
        foreach (var fighter in Rules.All)
        {
            var hud = HudOf(fighter);
            if (fighter.m_buff_turnActive)
            {
                fighter.m_buff_turnActive = false;
                Queue.Do(hud.Buffs.Buff_Update);
            }
            Show.Buff_Update_ViewProc(fighter);
        }
    }

    void TurnBuffPages()
    {
        var now = Engine.Current.Time.Now;
        if (now - _buffPageTurned < BuffPageTime * Speed.GetBtlSpeed())
            return;
        _buffPageTurned = now;
        BuffPages++;
        foreach (var member in m_player_uis)
            member.Buffs.Buff_SpriteProc();
        foreach (var enemy in m_enemy_uis)
            enemy.Buffs.Buff_SpriteProc();
    }

    /// <summary>The middle ones stand in front of the outer ones; whoever acts or is chosen, in front of all.</summary>
    public void EnemyUI_RequestOrder(int top_index)
    {
        for (var i = 0; i < m_enemy_uis.Length; i++)
        {
            var slot = EnemyUI_GetOrderCount(i, m_enemy_uis.Length);
            m_enemy_uis[slot].Figure?.SetSortingOrder(BattleView.EnemyOrder + 10 * (slot == top_index ? m_enemy_uis.Length : i));
        }
    }

    /// <summary>Which slot is drawn at a place between back (0) and front.</summary>
    static int EnemyUI_GetOrderCount(int place, int count) => count switch
    {
        3 => place switch { 0 => 1, 1 => 0, _ => 2 },
        4 => place switch { 1 => 2, 2 => 1, _ => place },
        5 => place switch { 0 => 2, 1 => 0, 2 => 4, 3 => 1, _ => 3 },
        _ => place,
    };

    public void FadeEnemy(EnemyUIController enemy, float to, float seconds, bool next = true) => Queue.Over(seconds, rate =>
    {
        var alpha = Math.Abs(1 - to - rate);
        enemy.Alpha = alpha;
        enemy.Figure?.SetAlpha(alpha);
    }, next);

    /// <summary>Covers the screen in black.</summary>
    public void FadeToBlack(float seconds)
    {
        var covered = false;
        Queue.Until(() => covered || !FadeManager.Instance.CheckNowFadeProc(),
            () => FadeManager.Instance.FadeOut(seconds, () => covered = true, Color.Black));
    }

    /// <summary>The view moves: nearer, or up and down, in pixels.</summary>
    public void MoveView(float seconds, Vector2? center = null, float? zoom = null, Vector2? shift = null) =>
        Queue.Over(seconds, View.Pinch.UpdatePinch, begin: () => View.Pinch.Aim(center, zoom, shift));
}
