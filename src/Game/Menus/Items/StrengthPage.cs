using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>Makes one piece of equipment stronger for gold, as it is now at the left and as it would be at the right.</summary>
sealed class StrengthPage(int kind, int row) : MenuPage
{
    Label _cost = null!, _gold = null!;
    ItemUIDataView _now = null!, _next = null!;
    BtnConnector _cursor = null!;

    static SaveDataManager Save => SaveDataManager.Instance;

    int Cost => LoadDataManager.Instance.Equip_GetGoldNeedStrength(kind, Save.Item_GetDataListIndex(kind, row),
        Math.Max(Save.Item_GetStrengthLevel(kind, row), 0));

    public override int Id => MenuScene.MENU_STR;

    protected override void Build(UiRect screen)
    {
        AddHeader(screen, MenuMessage.About(ShownItem.Owned(kind, row).Name, MENU_STR_CHECK_TITLE_ID, ": "));
        _now = View("PrevSpace", 0, 60);
        _next = View("NextSpace", 1, -60);
        screen.Box("arrow").At(0, 90).Sign("arrow_right");

        var costs = screen.Box("cost_space").Pin(0.5f, 0).At(0, 190).Sized(900, 150).DarkWindow();
        _cost = Line("cost_gold", MENU_STR_COST_GOLD_ID, 24);
        _gold = Line("have_gold", MENU_STR_HAVE_GOLD_ID, 76);

        var no = Button("cancel", -260, eButtonUniqueType.Menu_Common_No, MENU_STR_CHECK_CANCEL_ID, ConstantName.SE_CANCEL);
        var yes = Button("ok", 260, eButtonUniqueType.Menu_Common_Yes, MENU_STR_CHECK_OK_ID, ConstantName.SE_CURSOR_CONFIRM);
        _cursor = screen.Cursor();
        _cursor.Links.AddRow(no, yes);
        _cursor.Initialize(1);
        ShowItem();
        if (MenuScene.Tuto_CheckNeed(MenuScene.TUTO_TYPE_STR))
            Menu.Tuto_SetActive(true, MenuScene.TUTO_TYPE_STR);

        ItemUIDataView View(string name, int side, float x) =>
            new(screen.Box(name).Pin(side, 1).At(x, -Kit.PageTop - 20).Sized(850, 560).Window(), ItemUIDataView.LIST_KIND_STR_CHECK);

        Label Line(string name, int caption, float down)
        {
            var line = costs.Box(name).Pin(0.5f, 1).At(0, -down).Sized(800, 50);
            line.Box("caption").Fill().Text(caption, color: Kit.Paper, alignment: new(0, 0.5f));
            return line.Box("text").Fill().Text("", color: Kit.Paper, alignment: new(1, 0.5f));
        }

        ButtonController Button(string name, float x, eButtonUniqueType id, int caption, int sound)
        {
            var button = screen.Box(name).Pin(0.5f, 0).At(x, 60).Sized(380, Kit.ButtonHeight).Button(id, sound);
            button.Caption(caption);
            return button;
        }
    }

    void ShowItem()
    {
        var item = ShownItem.Owned(kind, row);
        _now.SetViewData(item);
        _next.SetViewData(item with { AtNextLevel = true });
        _cost.Text = Gold(Cost);
        _gold.Text = Gold(Save.User_GetGold());
    }

    static string Gold(int value) => GetLocaleText(MENU_STR_GOLD_FORMAT_ID).Replace("【金額】", Util.ConvertSeparator_1000(value));

    public override void Step()
    {
        if (MenuMessage.Step())
            return;
        _cursor.KeyProc();
        switch (ReadPress().Id)
        {
            case eButtonUniqueType.Menu_Common_No:
                GoBack();
                break;
            case eButtonUniqueType.Menu_Common_Yes when Save.User_GetGold() < Cost:
                MenuMessage.Tell(MENU_STR_MATERIAL_SHORTAGE_ID, MENU_ITEM_NOT_PROC_OK_ID);
                break;
            case eButtonUniqueType.Menu_Common_Yes:
                Strengthen();
                break;
        }
    }

    void Strengthen()
    {
        Save.User_AddGold(-Cost);
        var highest = Save.Item_AddStrengthLevel(kind, row, 1);
        // The first of its sort that reaches the top counts for quests.
        if (highest && Save.Achieve_UpdateBitOn(ACHIEVE_KIND_BIT_STRENGTH, Save.Item_GetID(kind, row)))
            Menu.SetQuestUpdate();
        Menu.SetDataChanged();
        AudioManager.Instance.SE_Play(ConstantName.SE_STRENGTH);
        MenuMessage.Tell($"{GetLocaleText(MENU_STR_RESULT_TITLE_ID)}\n{Save.Item_GetName(kind, row)}", MENU_STR_RESULT_OK_ID,
            highest ? Menu.Back : null);
        if (!highest)
            ShowItem();
    }
}
