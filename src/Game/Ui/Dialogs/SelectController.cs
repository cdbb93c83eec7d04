/*
 * Puts a question to the player and gives back the number of the chosen answer. Build makes four
 * buttons once, and each Register reuses them: it halts the party in the field if there is one,
 * opens the dialog, then sizes and places everything for the given texts. After that InputProcess
 * is called each frame until it returns something other than -1, at which point the dialog is
 * already fading out.
 */
using System.Numerics;
using Fernway.Script;

namespace Fernway.Ui;

/// <summary>A question with two to four answers below each other, and beside it a picture of the asker.</summary>
public sealed class SelectController : Dialog
{
    const int MostAnswers = 4;
    const float FADE_IN_TIME = 0.2f, FADE_OUI_TIME = 0.1f;
    const float QUES_SPACE_MARGIN_W = 100, QUES_SPACE_MARGIN_H = 75, QUES_CHARA_SCALE = 4;
    const float SEL_BTN_MARGIN_W = 150, SEL_BTN_MARGIN_H = 54, SE_BTN_MIN_W = 300;
    const float SEL_SPACING_2 = 110, SEL_SPACING_3 = 90, SEL_SPACING_4 = 70;
    const float QUES_SPACE_Y_2 = 300, QUES_SPACE_Y_3 = 350, QUES_SPACE_Y_4 = 400;
    const float PictureMargin = 24;

    /// <summary>
    /// The index is the answer's number, and also the number its button reports when pressed.
    /// </summary>
    readonly (ButtonDownAnimation Button, Label Text)[] m_btns = new (ButtonDownAnimation, Label)[MostAnswers];
    UiRect _question = null!, _pictureFrame = null!, _firstAnswer = null!;
    Label _text = null!;
    RawImage _picture = null!;
    BtnConnector m_hk = null!;

    protected override int Order => FrontOrder.Question;

    /// <param name="part">The part of the picture to show, in texture coordinates.</param>
    public void Register(string question, Texture? picture, Rect part, params string[] answers)
    {
        IFieldUi.Current?.Player_Stop();
        Open(FADE_IN_TIME, 0);

        // More answers move the question higher and the buttons closer together. Any count other
        // than three or four gets the layout for two.
        var (y, gap) = answers.Length switch
        {
            3 => (QUES_SPACE_Y_3, SEL_SPACING_3),
            4 => (QUES_SPACE_Y_4, SEL_SPACING_4),
            _ => (QUES_SPACE_Y_2, SEL_SPACING_2),
        };
        _text.Text = SysMesController.WithLines(question);
        // The size and place of the question must be set first, since both the picture and the
        // answers are placed by them.
        _question.Size = _text.Measure(_text.Text) + new Vector2(QUES_SPACE_MARGIN_W, QUES_SPACE_MARGIN_H);
        _question.At(0, y);
        ShowPicture(picture, part);
        // One gap below the lower edge of the question. For two answers and a question 175 high
        // this is 300 - 87.5 - 110 = 102.5.
        _firstAnswer.At(0, y - _question.Size.Y / 2 - gap);
        PlaceAnswers(answers, gap);
        m_hk.Initialize();
    }

    /// <summary>One frame of keys and taps: the number of the chosen answer, -1 until there is one.</summary>
    public int InputProcess()
    {
        // Gives -1 during the fade-in, and again after an answer, so a choice is reported once.
        if (!TakesInput)
            return -1;
        m_hk.KeyProc();
        if (GamePadController.GetNowKey_Android_Back())
            Toast.Show(LocaleTextNames.GetLocaleText(LocaleTextNames.UTIL_ANDROID_NON_BACKKEY_ID));
        var chosen = UIManager.Instance.GetButtonEvent(eButtonActionType.Select, false);
        // Rejects numbers outside the four buttons and those of buttons hidden for this question.
        if (chosen is < 0 or >= MostAnswers || !m_btns[chosen].Button.Object.Active)
            return -1;
        Close(FADE_OUI_TIME);
        return chosen;
    }

    protected override void Build(UiRect screen)
    {
        screen.Box("back_filter").Fill().Fill(Kit.LightShade);
        _pictureFrame = screen.Box("ques_chara").Window();
        _picture = _pictureFrame.Box("picture").Object.Add<RawImage>();
        _question = screen.Box("ques_space").Window();
        _text = _question.Box("ques_text").Text("");
        // An empty box that only marks where the column of answers begins.
        _firstAnswer = screen.Box("btn_center");
        for (var i = 0; i < MostAnswers; i++)
        {
            var button = screen.Box($"btn_{i}").Pin(0.5f, 1).Button(i);
            m_btns[i] = (button, button.Caption(""));
        }
        m_hk = screen.Cursor();
        m_hk.Links.AddColumn([.. m_btns.Select(answer => answer.Button)]);
    }

    /// <summary>In a frame left of the question, but never beyond the edges of the screen.</summary>
    void ShowPicture(Texture? texture, Rect part)
    {
        _pictureFrame.Object.Active = texture != null;
        (_picture.Texture, _picture.Uv) = (texture, part);
        if (texture == null)
            return;
        // Half the width and height of a 64 by 64 texture gives 32 by 32, shown four times as
        // large at 128 by 128. The frame adds 24 on each side, making 176, and is never smaller
        // than the question is high.
        var size = _picture.Object.Rect.Size = part.Size * texture.Size * QUES_CHARA_SCALE;
        size = _pictureFrame.Size = Vector2.Max(size + new Vector2(2 * PictureMargin), new Vector2(_question.Size.Y));
        // How far the frame's centre may lie from the middle of the screen with a gap left at the
        // edge. A wide question would push the picture out on the left, so it is held at that
        // limit.
        var room = (Screen.Size - size) / 2 - new Vector2(Kit.Gap);
        var x = -(_question.Size.X + size.X) / 2 - Kit.Gap;
        _pictureFrame.At(Math.Max(x, -room.X), Math.Min(_question.AnchoredPosition.Y, room.Y));
    }

    /// <summary>All as wide as the widest.</summary>
    void PlaceAnswers(string[] texts, float gap)
    {
        // Texts 100 and 220 wide give 220 + 150 = 370 for all buttons; short texts still get 300.
        var width = texts.Take(MostAnswers).Select(text => _text.Measure(text).X + SEL_BTN_MARGIN_W).Append(SE_BTN_MIN_W).Max();
        for (var i = 0; i < MostAnswers; i++)
        {
            var (button, label) = m_btns[i];
            // Buttons beyond the given texts are hidden and emptied, so nothing remains from an
            // earlier question with more answers.
            button.Object.Active = i < texts.Length;
            label.Text = i < texts.Length ? texts[i] : "";
            button.Object.Rect.Sized(width, label.Measure(label.Text).Y + SEL_BTN_MARGIN_H);
        }
        var boxes = m_btns.Select(answer => answer.Button.Object.Rect);
        UtilLayout.DoVerticalLayout(boxes, _firstAnswer.Object.WorldPosition, gap, UtilLayout.eVerticalAnchor.Top);
        foreach (var (button, _) in m_btns)
            button.Reset();
    }
}
