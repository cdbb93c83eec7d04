using Fernway.Ui;

namespace Fernway.Menus;

/// <summary>The places of the buttons around a <see cref="CharaSheet"/>, which are the same on every screen about characters.</summary>
static class CharaButtons
{
    const float Width = 360;

    /// <summary>Wide enough for the hand, which must not lie on the button before the one that it means.</summary>
    const float Between = 100;

    /// <summary>At the upper right, across from the way back.</summary>
    public static ButtonController CornerButton(this UiRect screen, eButtonUniqueType id, int caption) =>
        Add(screen.Box("change_btn").Pin(1, 1).At(-CharaWindow.Side, -24).Sized(260, Kit.HeaderHeight), id, caption);

    /// <summary>One of a row of buttons in the middle of the lower edge.</summary>
    public static ButtonController FootButton(this UiRect screen, eButtonUniqueType id, int caption, int place = 0, int count = 1)
    {
        var x = (place - (count - 1) / 2f) * (Width + Between);
        return Add(screen.Box("button").Pin(0.5f, 0).At(x, 28).Sized(Width, Kit.ButtonHeight), id, caption);
    }

    /// <summary>The arrows to the previous and the next character, on both sides of a strip of faces.</summary>
    public static (ButtonController Previous, ButtonController Next) AddArrows(this UiRect strip, bool shown)
    {
        const float Beside = 84;
        var space = strip.Box("arrow_space").Fill();
        space.Object.Active = shown;
        return (space.Box("arrow_left").Pin(0, 0.5f).At(-Beside, 0).Arrow(eButtonUniqueType.Menu_Common_Prev, BtnLinks.eKeyDir.Left),
            space.Box("arrow_right").Pin(1, 0.5f).At(Beside, 0).Arrow(eButtonUniqueType.Menu_Common_Next, BtnLinks.eKeyDir.Right));
    }

    static ButtonController Add(UiRect box, eButtonUniqueType id, int caption)
    {
        var button = box.Button(id);
        button.Caption(caption);
        return button;
    }
}
