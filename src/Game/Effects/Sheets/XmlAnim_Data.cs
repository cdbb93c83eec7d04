using System.Numerics;

namespace Fernway.Effects;

/// <summary>
/// A sprite sheet: rectangles of one texture (modules), frames put together from them, and animations that show a frame each tick.
/// The tables are flat, a fixed number of entries a record.
/// </summary>
public sealed class XmlAnim_Data
{
    public const int MODULE_LENGTH = 4, FRAME_LENGTH = 10, SPRITE_LENGTH = 4, ACTION_LENGTH = 6;

    /// <summary>x, y, width, height in pixels, from the upper left.</summary>
    public short[] m_modules { get; init; } = [];

    /// <summary>
    /// First sprite, number of sprites, and eight numbers of which the last tells how far the figure floats above the ground.
    /// </summary>
    public short[] m_frames { get; init; } = [];

    /// <summary>Module, x and y of its upper left corner from the frame's origin (y downwards), and how it is mirrored.</summary>
    public short[] m_sprites { get; init; } = [];

    /// <summary>First tick, number of ticks, and four numbers that only the drawing tool knows.</summary>
    public short[] m_actions { get; init; } = [];

    /// <summary>The frame of each tick.</summary>
    public short[] m_sequences { get; init; } = [];

    public Texture m_texture { get; init; } = null!;

    /// <summary>Eight directions, four, or others.</summary>
    public eXmlType m_user_val_1 { get; init; } = eXmlType.Other;

    public int AnimationCount => m_actions.Length / ACTION_LENGTH;

    public int GetAnimLength(int animation) => m_actions[animation * ACTION_LENGTH + 1];
    public int GetAnimStartTime(int animation, bool reverse) => reverse ? GetAnimLength(animation) - 1 : 0;
    public bool CheckAnimEnd(int animation, int tick, bool reverse) => reverse ? tick < 0 : tick >= GetAnimLength(animation);
    public int GetFrameID(int animation, int tick) => m_sequences[m_actions[animation * ACTION_LENGTH] + tick];

    /// <summary>0 for figures that stand on the ground: they have a shadow.</summary>
    public int GetFrameCY(int frame) => m_frames[frame * FRAME_LENGTH + 9];

    /// <summary>The part of the texture that a module shows; all of it when there is no such module.</summary>
    public Rect GetModuleUv(int module)
    {
        if ((uint)module >= m_modules.Length / MODULE_LENGTH)
            return new Rect(0, 0, 1, 1);
        var part = m_modules.AsSpan(module * MODULE_LENGTH, MODULE_LENGTH);
        var size = m_texture.Size;
        return new Rect(part[0] / size.X, (size.Y - part[1] - part[3]) / size.Y, part[2] / size.X, part[3] / size.Y);
    }

    /// <summary>The pictures of a frame, the hindmost first.</summary>
    public SheetSprites SpritesOf(int frame) => new(this, m_frames[frame * FRAME_LENGTH], m_frames[frame * FRAME_LENGTH + 1]);

    /// <summary>Whether a frame shows anything at a point, in world units from its origin.</summary>
    public bool IsSeenAt(int frame, Vector2 point)
    {
        foreach (var (area, uv) in SpritesOf(frame))
            if (area.Contains(point))
            {
                var pixel = (uv.Min + (point - area.Min) / area.Size * uv.Size) * m_texture.Size;
                // The first pixel of a mirrored picture begins at the border to the next.
                pixel = Vector2.Clamp(pixel, Vector2.Zero, m_texture.Size - Vector2.One);
                if (m_texture.Pixels[(int)pixel.X + (int)pixel.Y * m_texture.Width].A > 0)
                    return true;
            }
        return false;
    }
}

/// <summary>How the animations of a sheet are numbered: by direction, or freely.</summary>
public enum eXmlType { Eight_Dir, Four_Dir, Other = -1 }

/// <summary>A picture of a frame: where it lies around the origin in world units, and which part of the texture it shows.</summary>
public readonly record struct SheetSprite(Rect Area, Rect Uv);

/// <summary>Walks through the pictures of a frame without leaving anything behind.</summary>
public struct SheetSprites(XmlAnim_Data data, int first, int count)
{
    int _at = first - 1;

    public readonly SheetSprites GetEnumerator() => this;
    public bool MoveNext() => ++_at < first + count;

    public readonly SheetSprite Current
    {
        get
        {
            var sprite = data.m_sprites.AsSpan(_at * XmlAnim_Data.SPRITE_LENGTH, XmlAnim_Data.SPRITE_LENGTH);
            var module = data.m_modules.AsSpan(sprite[0] * XmlAnim_Data.MODULE_LENGTH, XmlAnim_Data.MODULE_LENGTH);
            var (width, height) = (module[2] / 100f, module[3] / 100f);
            var uv = data.GetModuleUv(sprite[0]);
            var (left, top) = (sprite[1] / 100f, -sprite[2] / 100f);

            // A mirrored picture lies on the other side of its corner.
            if (sprite[3] is 1 or 3)
                (left, uv) = (left - width, new Rect(uv.Right, uv.Y, -uv.Width, uv.Height));
            if (sprite[3] is 2 or 3)
                (top, uv) = (top + height, new Rect(uv.X, uv.Top, uv.Width, -uv.Height));
            return new SheetSprite(new Rect(left, top - height, width, height), uv);
        }
    }
}
