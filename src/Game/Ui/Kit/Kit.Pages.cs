using System.Numerics;
using Fernway.Frame;

namespace Fernway.Ui;

// What the larger screens have in common.
public static partial class Kit
{
    public const float HeaderHeight = 84;

    /// <summary>Of lists and of buttons that stand in lines.</summary>
    public const float RowHeight = 78;

    /// <summary>Everything below it on a page begins here.</summary>
    public const float PageTop = 24 + HeaderHeight + Gap;

    /// <summary>Tabs end at the upper edge of the window below them.</summary>
    public const float TabsTop = PageTop - 5;

    /// <summary>The two windows of a page with a list: below tabs, as high as the page.</summary>
    const float PaneWidth = 880, PaneHeight = 850, PaneSide = 60, PaneTop = PageTop + TabRow.Height - 6;

    /// <summary>The window of a list, at the left.</summary>
    public static UiRect ListPane(this UiRect screen) =>
        screen.Box("left_ui").Pin(0, 1).At(PaneSide, -PaneTop).Sized(PaneWidth, PaneHeight).Window();

    /// <summary>The window beside it, which tells more about the chosen entry.</summary>
    public static UiRect DetailPane(this UiRect screen, float height = PaneHeight) =>
        screen.Box("right_ui").Pin(1, 1).At(-PaneSide, -PaneTop).Sized(PaneWidth, height).Window();

    /// <summary>The place for the tabs of the list.</summary>
    public static UiRect ListTabs(this UiRect screen) =>
        screen.Box("tab_space").Pin(0, 1).At(PaneSide + 30, -TabsTop).Sized(PaneWidth - 60, TabRow.Height);

    /// <summary>The way back of a page. The whole corner of the screen counts for it, so a mouse needs no aim.</summary>
    public static ButtonController CornerBackButton(this UiRect screen)
    {
        const int Id = LocaleRectNames.UTIL_BACK_BTN_ID;
        var box = screen.Box("back_btn").Pin(0, 1).At(24, -24);
        var corner = box.Box("corner").Object;
        corner.Add<TouchArea>();
        corner.Add(new LocaleRectTransform { m_pos_x_id = Id, m_pos_y_id = Id, m_size_w_id = Id, m_size_h_id = Id });
        return box.BackButton();
    }

    /// <summary>The top of a page: the way back, and what the page is about.</summary>
    public static (ButtonController Back, Label Title) Header(this UiRect screen, string title = "")
    {
        var back = screen.CornerBackButton();
        var strip = screen.Box("header_window").Pin(0.5f, 1).At(0, -24).Sized(1100, HeaderHeight).DarkWindow();
        return (back, strip.Box("text").Fill().Text(title, color: Paper));
    }

    /// <summary>A surface that is chosen by pressing it. It tells the press at once, and the screen answers with a sound.</summary>
    public static ButtonController Surface(this UiRect box, eButtonUniqueType id) =>
        box.Surface(new ButtonController { ActionType = eButtonActionType.Unique, UniqueType = id });

    /// <summary>One of several such surfaces that the screen tells apart by index.</summary>
    public static ButtonController Surface(this UiRect box, int index) =>
        box.Surface(new ButtonController { ActionType = eButtonActionType.Select, SelectIndex = index });

    /// <summary>For a small window over a screen that stays in sight: a tap beside it means back. What belongs to the window comes after.</summary>
    public static void BackBeside(this UiRect space)
    {
        var beside = space.Box("beside").Fill().Cover().Surface(eButtonUniqueType.Menu_Back);
        beside.SeName = ConstantName.SE_CANCEL;
        beside.NextPressCounts();
    }

    /// <summary>For a way back to what has been in sight all along: the next press there counts at once, however quick it is.</summary>
    public static void NextPressCounts(this ButtonController back) =>
        back.Get<Button>()!.Clicked += Engine.Current.Ui.Pointer.EndDoubleClick;

    static ButtonController Surface(this UiRect box, ButtonController controller)
    {
        box.Object.Add<Button>();
        return box.Object.Add(controller);
    }

    /// <summary>Takes the place of a neighbour, and a little more: for a frame that marks what is chosen.</summary>
    public static void LieAround(this UiRect box, UiRect neighbour, float margin = 6)
    {
        (box.AnchorMin, box.AnchorMax, box.Pivot) = (neighbour.AnchorMin, neighbour.AnchorMax, neighbour.Pivot);
        box.SizeDelta = neighbour.SizeDelta + new Vector2(2 * margin);
        box.AnchoredPosition = neighbour.AnchoredPosition + margin * (2 * neighbour.Pivot - Vector2.One);
    }

    /// <summary>Fills a gauge. A little is never nothing, and almost everything is never all.</summary>
    public static void ShowShare(this Image gauge, float share)
    {
        const float LeastWidth = 5;
        var least = LeastWidth / gauge.Object.Rect.Size.X;
        gauge.Filled = share <= 0 ? 0 : share >= 1 ? 1 : Math.Clamp(share, least, 1 - least);
    }

    /// <summary>A button that cannot be pressed now is dark, with everything on it.</summary>
    public static void SetUsable(this ButtonController button, bool usable) =>
        button.Object.GetOrAdd<ButtonDarkState>()
            .RequestChangeState(usable ? ButtonDarkState.STATE_DEFAULT : ButtonDarkState.STATE_DARK, false);

    /// <summary>Ends the presses of all buttons in a box: for a window that stays in sight but turns to something else.</summary>
    public static void EndPresses(this UiRect box)
    {
        var buttons = new List<ButtonController>();
        box.Object.Below(buttons);
        foreach (var button in buttons)
            button.EndPress();
    }

    /// <summary>The cancel key stands for this button.</summary>
    public static void PressWithCross(this ButtonController button) => button.PressIf(GamePadController.PUSH_CROSS_ONE());
}
