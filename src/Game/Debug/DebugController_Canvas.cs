/*
 * Keeps a stack of canvas layers and steps only the topmost one on each Turn_Update. With no layer
 * open, the update just looks for the opening keys or button. Otherwise the layer's cursor hears
 * the keys, and a click is stored in _clicked and run at the end of a step. CreateUI pushes a
 * layer that Top_Create or Flag_Create has filled, and RemoveUI pops the top one.
 */
using System.Numerics;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Debug;

/// <summary>
/// A second, small debug panel, made of the game's own canvases and played with its key cursor: a top layer, and over it one that shows
/// the story's flags without changing them. L1, R1 and Triangle open it, and so does a button with the id Debug_On.
/// </summary>
/// <param name="keys">The keys as they are; the game below hears none while the panel is open.</param>
public sealed class DebugController_Canvas(SceneObject parent, KeyStates keys)
{
    /// <summary>
    /// Values of m_turn_state, the index of the topmost layer: no layer gives -1, the top menu 0,
    /// and the flag list over it 1.
    /// </summary>
    public const int TURN_INIT = -1, TURN_TOP = 0, TURN_FLAG = 1;

    const float DEF_WIN_W = 1920, DEF_WIN_H = 1080, PANEL_DEF_W_RATE = 0.85f, DEF_BTN_W = 700, DEF_BTN_H = 150, DEF_SPACE = 10;
    const int DEF_BTN_FONT_SIZE = 40, DEF_COUNT = 2;
    const float ContentWidth = DEF_WIN_W * PANEL_DEF_W_RATE;

    /// <summary>Over fades and the loading screen.</summary>
    const int CanvasOrder = 300;

    static readonly Vector2 LargeCell = new(DEF_BTN_W, DEF_BTN_H), FlagCell = new(140, 90);
    static readonly Color Gray = new(0.5f, 0.5f, 0.5f), Red = new(1, 0, 0), Ground = new(0.05f, 0.05f, 0.08f);

    sealed record Layer(SceneObject Root, HardkeyCursorEntry Cursor, ScrollViewCustom Scroll, Button Close);

    readonly List<Layer> m_layer_list = [];

    /// <summary>What the last click asks for. It waits for the panel's step, because it may destroy the clicked button.</summary>
    Action? _clicked;

    public int m_turn_state => m_layer_list.Count - 1;
    /// <summary>
    /// Outlives the layers, so the flag list opens again on the page where it was left.
    /// </summary>
    public int m_flag_page { get; private set; }
    public bool IsOpen => m_turn_state != TURN_INIT;

    public void Turn_Update()
    {
        // Without a UIManager neither the button nor the keys open the panel.
        if (IsOpen)
            StepLayer(m_layer_list[^1]);
        else if (UIManager.InstanceOrNull is { } ui
            && (ui.GetButtonEvent(eButtonActionType.Unique, true) == (int)eButtonUniqueType.Debug_On
                || keys.Held(GamePadController.Key.L1) && keys.Held(GamePadController.Key.R1) && keys.Held(GamePadController.Key.Triangle)))
        {
            CreateUI(Top_Create);
            ui.ResetButtonData();
        }
    }

    void StepLayer(Layer layer)
    {
        var key = GamePadManager.Instance.Hearing(keys, layer.Cursor, static cursor => cursor.RequestProc());
        // Only a button inside the scrolled content is moved into view; the close and page buttons
        // lie outside it.
        if (key is >= 0 and <= 3 && layer.Cursor.GetBtnObj() is { } button && button.Object.Parent == layer.Scroll.Content!.Object)
            layer.Scroll.NodeShowPosMove_UseRect(button, margin: 2);
        if (keys.WentDown(GamePadController.Key.Cross))
            UIManager.RequestBtnClick(layer.Close.Object);
        // Emptied before the action runs, so that a click is carried out once even if the action
        // destroys this layer or throws.
        var clicked = _clicked;
        _clicked = null;
        clicked?.Invoke();
    }

    /// <summary>
    /// The layer joins the list last, so Count is the number of layers below it while it is built:
    /// the first gets order 300 and a see-through ground, the second 301 and an opaque one.
    /// </summary>
    void CreateUI(Func<UiRect, ScrollViewCustom> fill) => Kit.Screen(parent, "Debug panel", CanvasOrder + m_layer_list.Count, screen =>
    {
        screen.Box("back_filter").Fill().Fill(m_layer_list.Count == 0 ? Ground.WithAlpha(0.7f) : Ground).Cover();
        var scroll = fill(screen);
        // Comes after fill, because the size depends on the children that fill has made.
        scroll.Content!.Object.Get<ChildSizeAutoCalc>()!.CalcProc();
        scroll.SetVerticalScrollBarActive();
        var close = CreateButton(screen, Gray, "閉じる", RemoveUI);
        close.Object.Rect.Pin(1, 1).Sized(200, 100);
        var buttons = new List<Button>();
        // Collected once the close button exists, so that the cursor can reach it, too.
        screen.Object.Below(buttons, withHidden: true);
        m_layer_list.Add(new Layer(screen.Object, screen.FreeCursor(buttons), scroll, close));
    });

    /// <summary>
    /// Needs an open layer; on an empty list the index throws.
    /// </summary>
    void RemoveUI()
    {
        m_layer_list[^1].Root.Destroy();
        m_layer_list.RemoveAt(m_turn_state);
    }

    ScrollViewCustom Top_Create(UiRect layer)
    {
        var scroll = CreateScrollView(layer, 0, LargeCell, DEF_SPACE, DEF_COUNT);
        CreateButton(scroll.Content!, Gray, "フラグ管理", () => CreateUI(Flag_Create));
        return scroll;
    }

    /// <summary>
    /// The page buttons have a panel of their own, so the scroll view starts 150 + 10 = 160 lower.
    /// The flags are read while the page is built, and a later change shows only when it is built
    /// again.
    /// </summary>
    ScrollViewCustom Flag_Create(UiRect layer)
    {
        var panel = layer.Box("panel").Pin(0, 1);
        var grid = panel.Grid(LargeCell, DEF_COUNT, new Vector2(DEF_SPACE));
        CreateButton(panel, Gray, "前のページ", () => TurnPage(-1));
        CreateButton(panel, Gray, "次のページ", () => TurnPage(1));
        // CreateUI calculates only the scrolled content, so this panel needs its own call.
        grid.CalcProc();
        var scroll = CreateScrollView(layer, DEF_BTN_H + DEF_SPACE, FlagCell, 5, FlagPage.FLAG_DRAW_LINE_COUNT);
        // A set flag is red. The null action makes a click on it do nothing.
        foreach (var flag in FlagPage.FlagsOf(m_flag_page))
            CreateButton(scroll.Content!, EventManager.Instance.CheckFlag(flag) ? Red : Gray, $"{flag}", null);
        return scroll;
    }

    void TurnPage(int way)
    {
        // Adding Pages keeps the remainder from going negative: with 5 pages, one step back from
        // page 0 gives 4 % 5 = 4.
        m_flag_page = (m_flag_page + way + FlagPage.Pages) % FlagPage.Pages;
        RemoveUI();
        CreateUI(Flag_Create);
    }

    static ScrollViewCustom CreateScrollView(UiRect layer, float top, Vector2 cell, float space, int columns)
    {
        // What top moves the view down is taken from its height, so it still ends at the canvas's
        // lower edge.
        var view = layer.Box("scroll").Pin(0, 1).At(0, -top).Sized(ContentWidth, DEF_WIN_H - top);
        var panel = view.Box("panel").Pin(0, 1);
        panel.Grid(cell, columns, new Vector2(space));
        return view.Scroll(panel);
    }

    Button CreateButton(UiRect panel, Color color, string text, Action? pressed)
    {
        var box = panel.Box("button");
        box.Object.Add(new Image { Color = color, TakesHits = true });
        box.Box("text").Fill().Text(text, DEF_BTN_FONT_SIZE, Color.White);
        var button = box.Object.Add<Button>();
        // Only stores the action for StepLayer; of several clicks before that, the last one
        // counts.
        button.Clicked += () => _clicked = pressed;
        return button;
    }
}
