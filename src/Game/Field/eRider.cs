namespace Fernway.Field;

/// <summary>What carries the party.</summary>
public enum eRider
{
    Dungeon,

    /// <summary>Over land.</summary>
    Riku,

    /// <summary>Through the sky.</summary>
    Sora,

    /// <summary>Over the sea.</summary>
    Umi,
    None = 99,
}

public static class eRiderExtension
{
    public static float GetSpeedRate(this eRider _e) => _e is eRider.Dungeon or eRider.Riku or eRider.Sora ? 1.5f : 1;
}
