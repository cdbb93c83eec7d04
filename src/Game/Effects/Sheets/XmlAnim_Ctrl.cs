using System.Numerics;

namespace Fernway.Effects;

/// <summary>
/// Plays the animations of a sprite sheet: people, vehicles, chests, emotions. They are seen through a <see cref="SheetRenderer"/> in the
/// world or a <see cref="SheetImage"/> in a canvas.
/// </summary>
public sealed class XmlAnim_Ctrl : Component
{
    public enum ePlayDirection { Default, Reverse, Pingpong }

    /// <summary>What follows the last pass of a limited play: the object goes, or its last picture stays.</summary>
    public enum ePlayEndAfter { Delete = 2, None = 3 }

    /// <summary>Seconds a tick at speed 1.</summary>
    const float FRAME_BASE_COUNT = 0.05f;
    const int PLAY_COUNT_LIMIT = 10000;

    XmlAnim_Data? m_data;
    int m_anim_number, m_anim_timer, m_play_count;
    int m_prev_anim_number = -1, m_prev_frame = -1;
    float m_frame_count_time, m_play_speed_scale = 1;
    bool m_view_active = true, m_play_pingpong, m_play_end, m_func_after_reset;

    /// <summary>Passes left; null in an endless loop.</summary>
    int? m_play_limit_count;
    ePlayEndAfter m_play_end_after = ePlayEndAfter.None;
    Action? m_play_end_func;

    public ePlayDirection m_play_direction { get; set; }

    /// <summary>Only <see cref="SetViewActive"/> hides and shows the drawing; a new start sets the clock going, hidden or not.</summary>
    public bool IsDrawn { get; private set; } = true;

    public XmlAnim_Data? GetAnimData() => m_data;
    public int GetAnimationNumber() => m_anim_number;

    /// <summary>Passes played out since the animation was set, up to 10,000.</summary>
    public int GetPlayCount() => m_play_count;

    /// <summary>Whether more passes will come: not of what is away, or has played out.</summary>
    public bool GoesOn => Live && m_view_active && !m_play_end;

    public (Texture? Texture, Rect Uv) GetRawImageData(int module) => (m_data?.m_texture, m_data?.GetModuleUv(module) ?? default);

    public void SetAnimationSpeed(float speed) => m_play_speed_scale = speed;

    /// <summary>Off, the sheet is not drawn and its clock stands.</summary>
    public void SetViewActive(bool active) => m_view_active = IsDrawn = active;

    /// <summary>Takes a sheet and starts its first animation.</summary>
    /// <param name="speed">Null keeps the speed as it is.</param>
    public void EntryData(XmlAnim_Data data, float? speed = null)
    {
        (m_data, m_play_speed_scale) = (data, speed ?? m_play_speed_scale);
        SetPlayStart(0);
        UpdateAnimation();
    }

    /// <param name="tick">Where the first pass begins; the others begin at their start.</param>
    public void SetPlayStart(int animation, int tick = 0)
    {
        m_view_active = true;
        m_play_pingpong = m_play_end = false;
        m_frame_count_time = 0;
        m_play_count = 0;
        m_anim_number = animation;
        m_prev_anim_number = -1;
        m_anim_timer = tick + (m_data?.GetAnimStartTime(animation, m_play_direction == ePlayDirection.Reverse) ?? 0);
    }

    /// <summary>Without <paramref name="reset"/> the tick goes on: a walker who turns stays in step.</summary>
    public void SetAnimationNumber(int animation, bool reset)
    {
        if (reset)
        {
            SetPlayStart(animation);
            UpdateAnimation();
            return;
        }
        m_anim_number = animation;
        m_play_count = 0;
    }

    public void SetLoopON() => m_play_limit_count = null;

    /// <summary>Plays a number of times, and then calls back.</summary>
    /// <param name="dropAfterUse">The callback is not called again at the end of a later play.</param>
    public void SetLoopOFF(Action? ended, bool dropAfterUse, int passes, ePlayEndAfter after = ePlayEndAfter.None) =>
        (m_play_end_func, m_func_after_reset, m_play_limit_count, m_play_end_after) = (ended, dropAfterUse, passes, after);

    /// <summary>Whether the picture of the moment shows anything at a point of the world.</summary>
    public bool IsSeenAt(Vector2 point) =>
        m_data is { } data && IsDrawn && m_prev_frame >= 0 && Matrix3x2.Invert(Object.WorldPlace.Matrix, out var toPicture)
        && data.IsSeenAt(m_prev_frame, Vector2.Transform(point, toPicture));

    public void UpdateAnimation()
    {
        if (m_data is { } data)
            m_prev_frame = data.GetFrameID(m_anim_number, m_anim_timer);
    }

    protected override void Step()
    {
        if (m_data is not { } data || !m_view_active || m_play_end)
            return;
        m_frame_count_time += Engine.Current.Time.Delta * m_play_speed_scale;
        if (m_frame_count_time < FRAME_BASE_COUNT && m_prev_anim_number == m_anim_number)
            return;
        for (; m_frame_count_time >= FRAME_BASE_COUNT; m_frame_count_time -= FRAME_BASE_COUNT)
            m_anim_timer += GetPlayReverse() ? -1 : 1;
        if (data.CheckAnimEnd(m_anim_number, m_anim_timer, GetPlayReverse()) && !StartNextPass(data))
            return;
        m_prev_anim_number = m_anim_number;
        UpdateAnimation();
    }

    /// <summary>Draws the picture of the moment; the place leads from world units to where it belongs.</summary>
    internal void Draw(Painter painter, Matrix3x2 place, Material? material, Color color)
    {
        if (m_data is not { } data || !IsDrawn || m_prev_frame < 0)
            return;
        place = painter.OnPixel(place);
        foreach (var sprite in data.SpritesOf(m_prev_frame))
            if (painter.Sees(sprite.Area, place))
                painter.Quad(data.m_texture, material, place, sprite.Area, sprite.Uv, color);
    }

    bool GetPlayReverse() =>
        m_play_direction == ePlayDirection.Reverse || m_play_direction == ePlayDirection.Pingpong && m_play_pingpong;

    void EndPlay()
    {
        m_play_end = true;
        var ended = m_play_end_func;
        if (m_func_after_reset)
            m_play_end_func = null;
        ended?.Invoke();
        // The callback may have started another play.
        if (m_play_end && m_play_end_after == ePlayEndAfter.Delete)
            Object.Destroy();
    }

    /// <summary>False when that was the last pass.</summary>
    bool StartNextPass(XmlAnim_Data data)
    {
        m_play_count = Math.Min(m_play_count + 1, PLAY_COUNT_LIMIT);
        if (m_play_limit_count is { } left)
        {
            m_play_limit_count = left - 1;
            if (left <= 1)
            {
                EndPlay();
                return false;
            }
        }
        if (m_play_direction == ePlayDirection.Pingpong)
            m_play_pingpong = !m_play_pingpong;
        m_anim_timer = data.GetAnimStartTime(m_anim_number, GetPlayReverse());

        // On the way back the turning picture is not shown twice.
        if (m_play_direction == ePlayDirection.Pingpong && data.GetAnimLength(m_anim_number) > 1)
            m_anim_timer += GetPlayReverse() ? -1 : 1;
        return true;
    }
}
