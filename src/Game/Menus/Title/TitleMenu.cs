using System.Numerics;
using Fernway.Ui;
using static Fernway.Menus.TitleScene;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The buttons of the title: a row below the picture, and the review button in a corner. A press tells its command.</summary>
sealed class TitleMenu
{
    const float COPY_RIGHT_ADD_W = 50, COPY_RIGHT_ADD_H = 15;

    /// <summary>
    /// The row stands in the middle if it can, and leaves the lower left corner to the news. Between its buttons there is room for the hand,
    /// which would be lost among the figures above them.
    /// </summary>
    const float ButtonWidth = 194, Pitch = ButtonWidth + 94, LeastLeft = 536;

    readonly CanvasGroup m_main_group;
    BtnConnector m_hk_main = null!;
    ButtonController m_review_btn = null!;

    /// <param name="saved">There is an automatic save, and so something to continue or load.</param>
    public TitleMenu(SceneObject title, bool saved)
    {
        m_main_group = Kit.Screen(title, "Menu", 1, screen => Build(screen, saved)).Object.Get<CanvasGroup>()!;
        Alpha = 0;
        m_hk_main.Initialize();
    }

    /// <summary>How far the menu has appeared. Only a menu that is all there can be used.</summary>
    public float Alpha
    {
        set => (m_main_group.Alpha, m_main_group.Interactable) = (value, value >= 1);
    }

    public bool Shown { set => m_main_group.Object.Active = value; }

    /// <summary>One frame of keys and taps; the command that was chosen, or -1.</summary>
    public int ReadCommand()
    {
        if (GamePadController.PUSH_L1_ONE())
            UIManager.RequestBtnClick(m_review_btn.Object);
        m_hk_main.KeyProc();
        return UIManager.Instance.GetButtonEvent(eButtonActionType.Select, false);
    }

    void Build(UiRect screen, bool saved)
    {
        (int Command, int Caption)[] all =
        [
            (CMD_KIND_CONTINUE, TITLE_CONTINUE_ID), (CMD_KIND_NEW, TITLE_NEW_GAME_ID), (CMD_KIND_LOAD, TITLE_LOAD_GAME_ID),
            (CMD_KIND_OPTION, TITLE_CONFIG_ID), (QuitCommand, TITLE_APP_QUIT_YES_ID),
        ];
        var offered = Array.FindAll(all, entry => saved || entry.Command is not (CMD_KIND_CONTINUE or CMD_KIND_LOAD));
        var left = Math.Max(LeastLeft, (Screen.Width - (offered.Length - 1) * Pitch - ButtonWidth) / 2);
        var buttons = new ButtonController[offered.Length];
        for (var i = 0; i < offered.Length; i++)
        {
            buttons[i] = screen.Box("button").Pin(0, 0).At(left + i * Pitch, Kit.Margin).Sized(ButtonWidth, Kit.ButtonHeight)
                .Button(offered[i].Command);
            buttons[i].Caption(offered[i].Caption, Kit.TextSmall);
        }

        m_review_btn = screen.Box("review").Pin(0, 1).At(Kit.Gap, -Kit.Gap).Sized(170, 66).Button(CMD_KIND_REVIEW);
        m_review_btn.Caption(CONFIG_REVIEW_TITLE_ID, Kit.TextTiny);

        var notice = screen.Box("copy_right_back").Fill(Kit.Shade);
        var text = notice.Box("text").Fill().Text(GetLocaleText(TITLE_COPY_RIGHT_ID), Kit.TextSmall, Kit.Paper);
        notice.Size = text.Measure(text.Text) + new Vector2(COPY_RIGHT_ADD_W, COPY_RIGHT_ADD_H);
        notice.Pin(1, 1).At(-Kit.Gap, -Kit.Gap);

        m_hk_main = screen.Cursor();
        m_hk_main.Links.AddRow(buttons);
    }
}
