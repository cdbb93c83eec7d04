namespace Fernway.Field;

/// <summary>How a tile stands in the way. The values are stored with the tile set.</summary>
public enum eTileCollisionType
{
    /// <summary>Says nothing: the layer below decides.</summary>
    EMPTY = -1,
    PASSABLE,
    BLOCK,

    /// <summary>Blocks a strip along the outer edges of a patch.</summary>
    WALL,

    /// <summary>Blocks a band through the middle.</summary>
    FENCE,

    /// <summary>Drawn above the characters; says nothing either.</summary>
    OVERLAY,
}

public enum eTileType { ANIMATED, GROUND, BUILDINGS, WALLS, NORMAL, OBJECTS }

/// <summary>The shape of one quarter of an autotile, seen from its neighbours.</summary>
public enum eTilePartType : byte { INT_CORNER, EXT_CORNER, INTERIOR, H_SIDE, V_SIDE }

public enum eLayerType
{
    /// <summary>Below the characters, and the only kind that collides.</summary>
    Ground,

    /// <summary>Above the characters.</summary>
    Overlay,
    Objects,

    /// <summary>A fixed black veil. Its values are no tile ids, but an alpha for each quarter of a chip.</summary>
    FogOfWar,
}
