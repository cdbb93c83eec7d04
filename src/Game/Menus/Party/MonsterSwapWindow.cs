/*
 * Asks how a monster should take another's place, showing the one that leaves and the one that
 * comes above four answers. The constructor builds everything once; Open shows the window for a
 * pair and Close hides it. While m_monster_proc is true, the owner calls InputProc and waits for
 * something other than -1. The window only reports the answer: it changes neither the party nor
 * the equipment.
 */
using Fernway.Effects;
using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>Asks what a monster that comes into the party takes over from the one whose place it gets.</summary>
sealed class MonsterSwapWindow
{
    /// <summary>
    /// These values are button numbers, positions in Captions and results of InputProc all at once,
    /// so their order must match that of Captions.
    /// </summary>
    public const int MONSTER_BTN_MONSTER_ONLY = 0, MONSTER_BTN_EQUIP = 1, MONSTER_BTN_EQUIP_PSV = 2, MONSTER_BTN_CANCEL = 3;
    /// <summary>
    /// Marks the presses of this window, since numbers from 0 to 3 could also come from other
    /// buttons.
    /// </summary>
    const int MONSTER_BTN_GROUP = 2;
    /// <summary>
    /// Distance of the first button from the window's top, and from one button to the next; the
    /// window's height is derived from both.
    /// </summary>
    const float ButtonsTop = 420, ButtonPitch = Kit.ButtonHeight + 12;

    static readonly int[] Captions =
        [MENU_PARTY_MONSTER_BTN_1_ID, MENU_PARTY_MONSTER_BTN_2_ID, MENU_PARTY_MONSTER_BTN_3_ID, MENU_PARTY_MONSTER_BTN_CANCEL_ID];

    readonly SceneObject m_monster_space;
    readonly ButtonController _back;
    readonly BtnConnector m_hk_monster;
    readonly (PartyFigure Figure, Label Name) _leaving, _coming;

    public MonsterSwapWindow(UiRect screen)
    {
        var space = screen.Box("monster_space").Fill().Fill(Kit.Shade).Cover();
        _back = space.Box("back_btn").Pin(0, 1).At(24, -24).BackButton();
        // Adding a caption makes the window higher by one ButtonPitch, so the buttons keep
        // fitting.
        var window = space.Box("window").Sized(920, ButtonsTop + Captions.Length * ButtonPitch + Kit.Margin).Window();
        window.Box("title").Pin(0.5f, 1).At(0, -28).Sized(840, 56).Text(MENU_PARTY_MONSTER_TEXT_1_ID, color: Kit.Orange);
        _leaving = AddMonster(window.Box("monster_1"), -230);
        _coming = AddMonster(window.Box("monster_2"), 230);
        window.Box("arrow").Pin(0.5f, 1).At(0, -190).ArrowSign(BtnLinks.eKeyDir.Right);
        window.Box("text").Pin(0.5f, 1).At(0, -ButtonsTop + 68).Sized(840, 56).Text(MENU_PARTY_MONSTER_TEXT_2_ID);

        var buttons = new ButtonController[Captions.Length];
        for (var i = 0; i < buttons.Length; i++)
        {
            var box = window.Box("button").Pin(0.5f, 1).At(0, -ButtonsTop - i * ButtonPitch).Sized(560, Kit.ButtonHeight);
            // Only the cancel button sounds like a way back.
            var sound = i == MONSTER_BTN_CANCEL ? ConstantName.SE_CANCEL : ConstantName.SE_CURSOR_CONFIRM;
            buttons[i] = box.Button(i, MONSTER_BTN_GROUP, sound);
            buttons[i].Caption(Captions[i]);
        }
        m_hk_monster = space.Cursor();
        // The buttons are linked as a ring, so the cursor passes from the last to the first and
        // back.
        m_hk_monster.Links.AddRing([.. buttons]);
        m_monster_space = space.Object;
    }

    /// <summary>
    /// Read from the object itself, so there is no separate flag that could disagree with what is
    /// shown.
    /// </summary>
    public bool m_monster_proc => m_monster_space.Active;

    public void Open(int leaving, int coming)
    {
        m_monster_space.Active = true;
        Show(_leaving, leaving);
        Show(_coming, coming);
        // Sets the cursor up anew each time, so that it does not depend on the answer given last
        // time.
        m_hk_monster.Initialize();
    }

    public void Close() => m_monster_space.Active = false;

    /// <summary>One frame while it is open. An answer, one of the MONSTER_BTN_ values, closes it; -1 until then.</summary>
    public int InputProc()
    {
        // Keys and the back button are handled before the events are read, so a press they cause
        // can count in the same call.
        m_hk_monster.KeyProc();
        _back.PressWithCross();
        UIManager.Instance.GetButtonEventAll(out var select, out var pressed, out var group);
        // The back button counts as cancel and gives 3. Otherwise only this window's group counts:
        // button 1 of group 2 gives 1, while a press from another group gives -1 and leaves the
        // window open.
        var answer = pressed == eButtonUniqueType.Menu_Back ? MONSTER_BTN_CANCEL : group == MONSTER_BTN_GROUP ? select : -1;
        if (answer != -1)
            Close();
        // The window is already closed when the caller gets an answer, so m_monster_proc is false
        // by then.
        return answer;
    }

    /// <summary>
    /// Both monsters use the same layout and differ only in their horizontal offset, 230 to the
    /// left or right of the middle.
    /// </summary>
    static (PartyFigure, Label) AddMonster(UiRect box, float x)
    {
        box.Pin(0.5f, 1).At(x, -96).Sized(340, 240).Row();
        return (PartyFigure.AddTo(box.Box("chip").Pin(0.5f, 0).Sized(0, 0).At(0, 66), scale: 5),
            box.Box("name").Pin(0.5f, 0).At(0, 10).Sized(310, 50).Text(""));
    }

    /// <summary>
    /// Expects a real character, as there is no case for an empty place here.
    /// </summary>
    static void Show((PartyFigure Figure, Label Name) monster, int character)
    {
        monster.Figure.Show(character);
        monster.Name.SetFitted(LoadDataManager.Instance.Chara_GetName(character, true), Kit.TextNormal);
    }
}
