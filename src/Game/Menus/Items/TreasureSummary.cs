using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The window of the item page that adds up the effects of all treasure that the party owns.</summary>
sealed class TreasureSummary
{
    const float Width = 960, MostHeight = 880, LineHeight = 68, LineGap = 6, KeyStep = 15;

    readonly StackedWindow _window;
    readonly UiRect _frame, _content;
    readonly ChildSizeAutoCalc _column;
    readonly ScrollViewCustom m_item_mat_scroll;
    bool m_item_mat_update = true;

    public TreasureSummary(WindowStack windows)
    {
        _window = new StackedWindow(windows, "mat_space", Backdrop.Hidden, Item_Mat_MainProc);
        _window.Title.Text = GetLocaleText(MENU_ITEM_MAT_TITLE_ID);
        _frame = _window.Space.Box("window").At(0, -50).Window();
        var view = _frame.Box("scroll_view").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin);
        _content = view.Box("content").Pin(0, 1);
        _column = _content.Column(LineGap);
        m_item_mat_scroll = view.Scroll(_content);
    }

    public void Item_Mat_SetEnable(bool enable)
    {
        _window.SetOpen(enable);
        if (enable && m_item_mat_update)
            Item_Mat_Update();
    }

    /// <summary>Once is enough: nothing on the item page changes the treasure.</summary>
    void Item_Mat_Update()
    {
        m_item_mat_update = false;
        _content.Sized(Width - 2 * Kit.Margin, 0);
        foreach (var effect in Effects().DefaultIfEmpty(GetLocaleText(UTIL_NOT_LIST_ID)))
            _content.Box("obj").Pin(0, 1).Sized(_content.Size.X, LineHeight).Row()
                .Box("text").Fill(24, 0, 24).Text("").SetFitted(effect, Kit.TextNormal);
        _column.CalcProc();
        var height = _content.Size.Y + 2 * Kit.Margin;
        // A window that scrolls is wider by the room for its bar.
        _frame.Sized(height > MostHeight ? Width + Kit.Margin : Width, Math.Min(height, MostHeight));
        m_item_mat_scroll.SetVerticalScrollBarActive();
    }

    /// <summary>The effects up to the drop rate, and the damage against bosses; the others are not summed up.</summary>
    static IEnumerable<string> Effects()
    {
        for (var effect = eItemEff.HP; effect <= eItemEff.Dmg_Plus_Boss; effect++)
            if (effect is <= eItemEff.Drop or eItemEff.Dmg_Plus_Boss
                && SaveDataManager.Instance.ItemEff_GetValue(effect) is > 0 and var total)
                yield return effect.GetEquipText(-1, total);
    }

    void Item_Mat_MainProc()
    {
        m_item_mat_scroll.HardkeyScroll(KeyStep);
        if (_window.Read() == eButtonUniqueType.Menu_Back)
            Item_Mat_SetEnable(false);
    }
}
