using System.Numerics;
using Fernway.Frame;
using Fernway.Script;

namespace Fernway.Ui;

/// <summary>Tabs that stand on the upper edge of a window, between two arrows, which L1 and R1 press.</summary>
public sealed class TabRow
{
    public const float Height = 72;
    const float MostWidth = 320, ArrowWidth = 52, IconSize = 12, CaptionHeight = 23;

    readonly ButtonTabAnimation[] _tabs;
    readonly ButtonController _previous, _next;

    /// <param name="box">Is built before the window, on which it stands: closed tabs sink behind it. Tabs and arrows share it.</param>
    public TabRow(UiRect box, params ReadOnlySpan<string> captions)
    {
        _tabs = new ButtonTabAnimation[captions.Length];
        var width = MathF.Floor(Math.Min(MostWidth, (box.Size.X - 2 * ArrowWidth) / captions.Length));
        for (var i = 0; i < captions.Length; i++)
        {
            var place = box.Box($"tab_{i}").Pin(0, 0).At(ArrowWidth + i * width + 2, 0).Sized(width - 4, Height);
            _tabs[i] = place.Tab(i, open: i == 0);
            Dress(_tabs[i], captions[i]);
        }
        _previous = ArrowBox(box, "arrow_left", 0).Arrow(eButtonUniqueType.Menu_Common_Prev, BtnLinks.eKeyDir.Left);
        _next = ArrowBox(box, "arrow_right", ArrowWidth + captions.Length * width)
            .Arrow(eButtonUniqueType.Menu_Common_Next, BtnLinks.eKeyDir.Right);
        _previous.Object.Active = _next.Object.Active = captions.Length > 1;
    }

    /// <param name="captions">Interface texts.</param>
    public TabRow(UiRect box, params ReadOnlySpan<int> captions)
        : this(box, Array.ConvertAll(captions.ToArray(), id => LocaleTextNames.GetLocaleText(id))) { }

    /// <summary>The tab whose page is shown. It follows the buttons in <see cref="Changes"/>, so page and number change together.</summary>
    public int Open { get; private set; }

    int Pushed => Array.FindIndex(_tabs, static tab => tab.IsPushed);

    /// <summary>The place of a tab, for a mark on it.</summary>
    public UiRect BoxOf(int tab) => _tabs[tab].Object.Rect;

    /// <summary>Opens a tab at once and without sound, for a page that starts on it.</summary>
    public void OpenTab(int tab)
    {
        foreach (var each in _tabs)
            each.SetTimeCancel(true);
        Press(tab);
        foreach (var each in _tabs)
            each.SetTimeCancel(false);
        Open = tab;
    }

    public void KeyProc()
    {
        if (GamePadController.PUSH_L1_ONE())
            UIManager.RequestBtnClick(_previous.Object);
        else if (GamePadController.PUSH_R1_ONE())
            UIManager.RequestBtnClick(_next.Object);
    }

    /// <summary>
    /// True when another tab has been opened, by itself or by an arrow. The buttons are asked, not the latch: a tab whose press was lost
    /// to another one in the same frame is found in the next.
    /// </summary>
    public bool Changes(eButtonUniqueType pressed)
    {
        if (pressed is eButtonUniqueType.Menu_Common_Next or eButtonUniqueType.Menu_Common_Prev)
            Press((Pushed + (pressed == eButtonUniqueType.Menu_Common_Next ? 1 : _tabs.Length - 1)) % _tabs.Length);
        if (Pushed == Open)
            return false;
        Open = Pushed;
        return true;
    }

    void Press(int tab)
    {
        _tabs[tab].ButtonProcPlaySECancel();
        _tabs[tab].EndPress();
    }

    static UiRect ArrowBox(UiRect box, string name, float x) => box.Box(name).Pin(0, 0).At(x, 4).Sized(ArrowWidth, Height - 12);

    /// <summary>A leaf on the tab's upper edge, and the caption, as large as it fits.</summary>
    static void Dress(ButtonTabAnimation tab, string caption)
    {
        var box = tab.Object.Rect;
        var icon = tab.m_extend_target_icon = box.Box("icon").Sign("tab_leaf").Sized(IconSize, IconSize);
        icon.AnchorMin = icon.AnchorMax = new Vector2(0.5f, 0.96f);
        tab.m_move_target_text = box.Box("caption_space").Pin(0.5f, 0).Sized(box.Size.X, 2 * CaptionHeight).Box("caption").Fill();
        var label = tab.m_move_target_text.Text(caption, LocaleFontNames.GetLocaleFont_Size(LocaleFontNames.MENU_ITEM_TAG_TITLE_ID));
        label.Size = Math.Min(label.Size, MathF.Floor(label.Size * (box.Size.X - 20) / Math.Max(1, label.GetTextWidth(caption))));
    }
}
