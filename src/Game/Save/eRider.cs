namespace Fernway.Save;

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
