using System.Collections;
using System.Numerics;
using Fernway.Frame;
using Fernway.Ui;

namespace Fernway.Scenario;

/// <summary>A speech balloon: grows beside its speaker, follows the speaker about, and shrinks again.</summary>
public sealed class HukidashiController : Component
{
    const string NAME_ADD_TEXT = "：";
    const float WIN_MIN_SIZE = 60, TAP_MARGIN_W = 0.5f, CORNER_POS_X = 14;
    const float CORNER_POS_Y_DEF = 6.066895f, CORNER_POS_Y_SHOUT = 15.6f;
    const float NAME_FONT_SIZE_BTL = 24, MES_FONT_SIZE_BTL = 28;
    const float STAGING_UP_TIME = 0.13f, STAGING_DOWN_TIME = 0.09f;

    /// <summary>Lines follow each other at this share of the height that the typeface itself asks for, which is given in sizes.</summary>
    const float MES_SPACE_SIZE = 0.85f, TypefaceLineHeight = 1.448f;

    /// <summary>The skin is drawn for screens. Here a pixel of it is as large as one of the field.</summary>
    const float SkinScale = 2 / 3f;

    /// <summary>What depends on the frame: margins, the closed size, the tap icon's place, the mask's inset, the tail's overlap.</summary>
    readonly record struct Look(Vector2 Margin, Vector2 Closed, Vector2 Tap, float Mask, float Tail);

    static readonly Look Plain = new(new(30, 20), new(75, 25), new(-7.5f, 3.5f), 10, CORNER_POS_Y_DEF);
    static readonly Look Shout = new(new(60, 40), new(75, 55), new(-15, 11), 25, CORNER_POS_Y_SHOUT);

    CanvasGroup m_group = null!;
    UiRect m_window = null!, m_mask = null!;
    Image _frame = null!, m_corner = null!, m_tap_wait = null!;
    Label m_name = null!, m_mes = null!;
    SceneObject? m_tracking_target;
    Look _look = Plain;
    Vector2 m_staging_target_size;
    Routine? m_staging_routine;
    bool m_staging_up;

    /// <summary>The speaker's number. Scripts may give any, -1 too.</summary>
    public int m_target_id { get; private set; } = -1;

    public bool GetActive { get; private set; }

    /// <summary>Where its text is written.</summary>
    public Label GetMessage => m_mes;

    public bool CheckStaging => m_staging_routine is { Running: true };

    /// <summary>It can be made invisible for a while, and goes on speaking.</summary>
    public bool Shows
    {
        get => m_group.Alpha > 0;
        set => m_group.Alpha = value && GetActive ? 1 : 0;
    }

    /// <summary>How wide a text would be here; the message has to be in lines before the balloon takes it.</summary>
    public float Measure(string text) => m_mes.Measure(text).X;

    protected override void Created()
    {
        m_group = Object.Add<CanvasGroup>();
        m_window = Object.Rect.Sized(0, 0).Box("window");
        var frame = m_window.Box("frame").Frame("balloon");
        // Larger by as much as it is scaled down.
        (frame.AnchorMin, frame.AnchorMax) = (new Vector2(0.5f - 0.5f / SkinScale), new Vector2(0.5f + 0.5f / SkinScale));
        frame.SizeDelta = Vector2.Zero;
        frame.Object.Scale = new Vector2(SkinScale);
        _frame = frame.Object.Get<Image>()!;

        m_mask = m_window.Box("mask");
        m_mask.Object.Add<ClipMask>();
        m_name = m_mask.Box("name").Pin(0, 1).Text("", color: Kit.Orange, alignment: new Vector2(0, 1));
        m_mes = m_mask.Box("message").Pin(0, 1).Text("", alignment: new Vector2(0, 1));
        m_mes.LineSpacing = MES_SPACE_SIZE * TypefaceLineHeight / Font.LineHeight;
        m_corner = Sign("corner");
        m_tap_wait = Sign("tap_wait");
        m_tap_wait.Sprite = Skin.Current["tap_next"];
        m_tap_wait.SetNativeSize();
        m_tap_wait.Object.Rect.Pin(1, 0);
        Reset();
    }

    Image Sign(string name)
    {
        var box = m_window.Box(name);
        box.Object.Scale = new Vector2(SkinScale);
        return box.Object.Add<Image>();
    }

    public void SetFontSize(HukidashiManager.eSceneType scene) => (m_name.Size, m_mes.Size) = scene == HukidashiManager.eSceneType.Battle
        ? (NAME_FONT_SIZE_BTL, MES_FONT_SIZE_BTL)
        : (ConstNames.HUKIDASHI_NAME_FONT_SIZE, ConstNames.HUKIDASHI_MES_FONT_SIZE);

    /// <summary>Takes a speech, still closed and empty.</summary>
    /// <param name="view">What the player sees: the balloon tries to stay within.</param>
    public void VariousSetting(Speech speech, Rect? view)
    {
        Reset();
        (GetActive, m_target_id) = (true, speech.Speaker);
        m_tracking_target = speech.Target;
        Object.BringToFront();
        UpdatePosition(speech.Target?.WorldPosition.AsVector2() ?? speech.Place);
        Shows = true;

        _look = speech.Frame == eFrameType.Shout ? Shout : Plain;
        var margin = _look.Margin / 2;
        m_mask.Fill(_look.Mask, _look.Mask, _look.Mask, _look.Mask);
        m_name.Text = speech.Name + NAME_ADD_TEXT;
        var name = m_name.Object.Rect.Size = m_name.Measure(m_name.Text);
        m_name.Object.Rect.Pin(0, 1).At(margin.X - _look.Mask, _look.Mask - margin.Y);

        var text = Vector2.Zero;
        foreach (var page in VisibleText.PagesOf(speech.Text))
            text = Vector2.Max(text, m_mes.Measure(page));
        m_mes.Object.Rect.Size = text;
        m_mes.Object.Rect.At(margin.X - _look.Mask, _look.Mask - margin.Y - name.Y);

        m_staging_target_size = SizeFor(text, name, m_tap_wait.Object.Rect.Size.X * SkinScale, speech.Frame);
        m_tap_wait.Object.Rect.At(_look.Tap.X, _look.Tap.Y);
        var anchor = BalloonAnchor.Of(speech.Anchor);
        var moved = Vector2.Zero;
        if (view is { } seen)
        {
            var (speaker, scale) = (Object.Position.AsVector2(), Object.Scale.X);
            anchor = anchor.FitInto(seen, speaker, m_staging_target_size, scale);
            moved = anchor.WayInto(seen, speaker, m_staging_target_size, scale) / scale;
        }
        m_window.Pivot = anchor.Pivot;
        m_window.At(moved.X, moved.Y + anchor.Height).Size = _look.Closed;
        (_frame.Sprite, _frame.Kind) = speech.Frame == eFrameType.Shout
            ? (Skin.Current["balloon_shout"], ImageKind.SlicedTiled)
            : (Skin.Current["balloon"], ImageKind.Sliced);
        HangTail(anchor, speech.Frame == eFrameType.MindVoice ? "tail_mind" : "tail");
    }

    public static Vector2 SizeFor(Vector2 text, Vector2 name, float tapWidth, eFrameType frame)
    {
        var look = frame == eFrameType.Shout ? Shout : Plain;
        var width = Math.Max(Math.Max(text.X, name.X), WIN_MIN_SIZE) + tapWidth + TAP_MARGIN_W - look.Tap.X;
        return look.Margin + new Vector2(width, text.Y + name.Y);
    }

    void HangTail(BalloonAnchor anchor, string sprite)
    {
        var centred = anchor.X == eAnchorX.Center;
        var mirrored = anchor.X == eAnchorX.Right ? -1 : 1;
        var down = anchor.Y == eAnchorY.Top ? 1 : -1;
        m_corner.Sprite = Skin.Current[centred ? sprite + "_centre" : sprite];
        m_corner.SetNativeSize();
        m_corner.Object.Scale = new Vector2(mirrored, down) * SkinScale;
        var rect = m_corner.Object.Rect;
        rect.Pivot = new Vector2(centred ? 0.5f : 0, 1);
        rect.AnchorMin = rect.AnchorMax = anchor.Pivot;
        rect.At(centred ? 0 : CORNER_POS_X * mirrored, _look.Tail * down);
    }

    /// <summary>Grows to its size. Then its speaker's name is there, and it can be written into.</summary>
    public Routine Open() => Stage(up: true);

    /// <summary>Shrinks, and is free again. One that is just growing is finished first.</summary>
    public Routine? RequestStagingDown()
    {
        if (!GetActive || !Shows)
            Reset();
        else if (!CheckStaging || m_staging_up)
        {
            if (CheckStaging)
                m_window.Size = m_staging_target_size;
            return Stage(up: false);
        }
        return m_staging_routine;
    }

    Routine Stage(bool up)
    {
        m_staging_routine?.Stop();
        m_staging_up = up;
        return m_staging_routine = Run(StagingProc(up));
    }

    IEnumerator StagingProc(bool up)
    {
        var time = Engine.Current.Time;
        var (seconds, from, to) = (up ? STAGING_UP_TIME : STAGING_DOWN_TIME, m_window.Size, up ? m_staging_target_size : _look.Closed);
        m_mask.Object.Get<ClipMask>()!.Enabled = !up;
        if (!up)
        {
            SetTapWaitEnable(false);
            HoldNameInPlace();
        }
        for (var end = time.Now + seconds; time.Now < end;)
        {
            m_window.Size = Vector2.Lerp(to, from, Util.Remaining(end, time.Now, seconds));
            yield return null;
        }
        m_window.Size = to;
        m_name.Enabled = up;
        if (!up)
            Reset();
    }

    /// <summary>While the window shrinks towards its tail, the name stays where it is and is cut off.</summary>
    void HoldNameInPlace()
    {
        var name = m_name.Object.Rect;
        name.AnchoredPosition += (name.AnchorMin - m_window.Pivot) * m_mask.Size;
        name.AnchorMin = name.AnchorMax = m_window.Pivot;
    }

    /// <summary>Free at once, and nothing to be seen.</summary>
    public void Reset()
    {
        (GetActive, m_target_id) = (false, -1);
        m_tracking_target = null;
        Shows = false;
        m_name.Enabled = false;
        m_mes.Text = "";
        SetTapWaitEnable(false);
    }

    /// <summary>Goes where its speaker goes.</summary>
    public void UpdatePosition()
    {
        if (m_tracking_target.Live() is { } target)
            UpdatePosition(target.WorldPosition.AsVector2());
    }

    void UpdatePosition(Vector2 place) => Object.Position = new Vector3(place, 0);

    public void SetTapWaitEnable(bool enable) => m_tap_wait.Enabled = enable;
    public void SetTapWaitAlpha(float alpha) => m_tap_wait.Color = Color.White.WithAlpha(alpha);
}
