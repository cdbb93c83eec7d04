using System.Numerics;

namespace Fernway.Effects;

/// <summary>
/// Plays the animations of a sprite sheet: people, vehicles, chests, emotions. They are seen through a <see cref="SheetRenderer"/> in the
/// world or a <see cref="SheetImage"/> in a canvas.
/// </summary>
public sealed class XmlAnim_Ctrl : Component
{
    public enum ePlayDirection { Default, Reverse, Pingpong }

    const float FRAME_BASE_COUNT = 0.05f;
    const int PLAY_COUNT_LIMIT = 10000;

    int m_anim_timer;
    int m_prev_anim_number = -1;
    int m_prev_frame = -1;
    float m_frame_count_time;
    bool m_play_pingpong;
    int? m_play_limit_count;
    bool m_play_end;
    Action? m_play_end_func;

    public XmlAnim_Data? Data { get; private set; }
    public ePlayDirection PlayDirection { get; set; }
    public float AnimationSpeed { get; set; } = 1;
    public int AnimationNumber { get; private set; }

    /// <summary>Passes played out, up to 10,000.</summary>
    public int PlayCount { get; private set; }

    /// <summary>Shown, and its clock runs.</summary>
    public bool ViewActive { get; set; } = true;

    bool Backwards => PlayDirection == ePlayDirection.Reverse || PlayDirection == ePlayDirection.Pingpong && m_play_pingpong;

    /// <summary>Takes a sheet and starts its first animation.</summary>
    public void EntryData(XmlAnim_Data data)
    {
        Data = data;
        SetPlayStart(0);
        UpdateAnimation();
    }

    /// <param name="tick">Where the first pass begins; the others begin at their start.</param>
    public void SetPlayStart(int animation, int tick = 0)
    {
        m_play_pingpong = m_play_end = false;
        m_frame_count_time = 0;
        PlayCount = 0;
        AnimationNumber = animation;
        m_prev_anim_number = -1;
        m_anim_timer = tick + (Data?.GetAnimStartTime(animation, PlayDirection == ePlayDirection.Reverse) ?? 0);
    }

    /// <summary>Without <paramref name="reset"/> the tick goes on: a walker who turns keeps his step.</summary>
    public void SetAnimationNumber(int animation, bool reset)
    {
        if (reset)
        {
            SetPlayStart(animation);
            UpdateAnimation();
            return;
        }
        AnimationNumber = animation;
        PlayCount = 0;
    }

    public void SetLoopON() => m_play_limit_count = null;

    /// <summary>Plays a number of times, then keeps the last picture and tells so once.</summary>
    public void SetLoopOFF(int passes, Action? ended)
    {
        m_play_limit_count = passes;
        m_play_end_func = ended;
    }

    public void UpdateAnimation()
    {
        if (Data is { } data)
            m_prev_frame = data.GetFrameID(AnimationNumber, m_anim_timer);
    }

    protected override void Step()
    {
        if (Data is not { } data || !ViewActive || m_play_end)
            return;
        m_frame_count_time += Engine.Current.Time.Delta * AnimationSpeed;
        if (m_frame_count_time < FRAME_BASE_COUNT && m_prev_anim_number == AnimationNumber)
            return;
        for (; m_frame_count_time >= FRAME_BASE_COUNT; m_frame_count_time -= FRAME_BASE_COUNT)
            m_anim_timer += Backwards ? -1 : 1;
        if (data.CheckAnimEnd(AnimationNumber, m_anim_timer, Backwards) && !StartNextPass(data))
            return;
        m_prev_anim_number = AnimationNumber;
        UpdateAnimation();
    }

    /// <summary>Draws the picture of the moment; the place leads from world units to where it belongs.</summary>
    internal void Draw(Painter painter, Matrix3x2 place, Material? material, Color color)
    {
        if (Data is not { } data || !ViewActive || m_prev_frame < 0)
            return;
        place = painter.OnPixel(place);
        foreach (var sprite in data.SpritesOf(m_prev_frame))
            if (painter.Sees(sprite.Area, place))
                painter.Quad(data.m_texture, material, place, sprite.Area, sprite.Uv, color);
    }

    /// <summary>False when that was the last pass.</summary>
    bool StartNextPass(XmlAnim_Data data)
    {
        PlayCount = Math.Min(PlayCount + 1, PLAY_COUNT_LIMIT);
        if (m_play_limit_count is { } left)
        {
            m_play_limit_count = left - 1;
            if (left <= 1)
            {
                m_play_end = true;
                m_play_end_func?.Invoke();
                return false;
            }
        }
        if (PlayDirection == ePlayDirection.Pingpong)
            m_play_pingpong = !m_play_pingpong;
        m_anim_timer = data.GetAnimStartTime(AnimationNumber, Backwards);

        // On the way back the turning picture is not shown twice.
        if (PlayDirection == ePlayDirection.Pingpong && data.GetAnimLength(AnimationNumber) > 1)
            m_anim_timer += Backwards ? -1 : 1;
        return true;
    }
}
