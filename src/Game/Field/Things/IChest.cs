using System.Numerics;

namespace Fernway.Field;

/// <summary>What a chest is and holds. Those of the maps stand in a table, those of the tower belong to the climb.</summary>
interface IChest
{
    /// <summary>The save remembers it.</summary>
    bool IsClosed { get; set; }

    Vector2 Place { get; }

    /// <summary>In chips, to the right and down from its place.</summary>
    Vector2 Size { get; }

    /// <summary>The animation that shows it; null for one that is not to be seen.</summary>
    int? GetAnimation(bool closed);

    Reward Content { get; }

    /// <summary>Its mark on the small map; null for none.</summary>
    int? MapIcon { get; }

    int MinimapIcon_GetID();
}
