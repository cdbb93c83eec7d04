using Fernway.Frame;

namespace Fernway.Ui;

/// <summary>What a system message says and how it can be answered: by a tap, by one button, or by yes and no.</summary>
/// <param name="Pages">Shown one after the other; "%r" breaks a line.</param>
public sealed record SysMes(params string[] Pages)
{
    public enum eSceneType
    {
        /// <summary>Hides the field's UI and stops the leader.</summary>
        Field,
        /// <summary>Only stops the leader.</summary>
        Field_UI_Skip,
        Battle,
        Menu,
        Other,
    }

    public eSceneType Scene { get; init; } = eSceneType.Other;

    /// <summary>A script opened it and waits for it.</summary>
    public bool Evt { get; init; }

    /// <summary>0 left, 1 centre, 2 right.</summary>
    public int HorizontalAlign { get; init; } = 1;

    public string? YesText { get; init; }
    public Action? Yes { get; init; }
    public string? NoText { get; init; }
    public Action? No { get; init; }
    public int YesSe { get; init; } = ConstantName.SE_CURSOR_CONFIRM;
    public int NoSe { get; init; } = ConstantName.SE_CANCEL;

    /// <summary>The cursor starts on the safer answer.</summary>
    public bool StartsOnNo { get; init; }

    /// <summary>A thing or skill that the text is about, shown below it: the number of its icon, and its name.</summary>
    public (int Icon, string Name)? Subject { get; init; }

    /// <summary>Seconds in place of the usual ones; the yes button is dead until the fade-in and the wait are over.</summary>
    public (float FadeIn, float Wait, float FadeOut)? Times { get; init; }

    /// <summary>Comes and goes at once.</summary>
    public bool FadeCancel { get; init; }

    /// <summary>Can be answered as soon as it is seen.</summary>
    public bool WaitCancel { get; init; }

    /// <summary>Darkens what lies behind; a tap there means no, unless <see cref="FilterTouchCancel"/>.</summary>
    public bool UseBackFilter { get; init; }
    public bool FilterTouchCancel { get; init; }
    public bool UseBackBtn { get; init; }

    internal int ButtonCount => NoText != null ? 2 : YesText != null ? 1 : 0;
}
