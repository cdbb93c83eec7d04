using System.Numerics;

namespace Fernway.Ui;

/// <summary>A question with two to four answers below each other, and a picture of who asks.</summary>
public sealed class SelectController : Dialog
{
    const int MostAnswers = 4;
    const float FADE_IN_TIME = 0.2f, FADE_OUT_TIME = 0.1f;
    const float QUES_SPACE_MARGIN_W = 100, QUES_SPACE_MARGIN_H = 75, QUES_CHARA_SCALE = 4;
    const float SEL_BTN_MARGIN_W = 150, SEL_BTN_MARGIN_H = 54, SE_BTN_MIN_W = 300;

    readonly (ButtonDownAnimation Button, Label Text)[] m_btns = new (ButtonDownAnimation, Label)[MostAnswers];
    UiRect _question = null!;
    Label _text = null!;
    RawImage _picture = null!;
    BtnConnector m_hk = null!;

    protected override int Order => 30;

    protected override void Build(UiRect screen)
    {
        _picture = screen.Box("ques_chara").Object.Add<RawImage>();
        _question = screen.Box("ques_space").Window();
        _text = _question.Box("ques_text").Text("");
        m_hk = screen.Cursor();
        for (var i = 0; i < MostAnswers; i++)
        {
            var button = screen.Box($"btn_{i}").Button(i);
            m_btns[i] = (button, button.Caption(""));
        }
        m_hk.Links.AddColumn([.. m_btns.Select(answer => answer.Button)]);
        m_hk.Cursor.Object.BringToFront();
    }

    /// <param name="_tex_rect">The part of the picture to show, in texture coordinates.</param>
    public void Register(string _ques_text, Texture? _tex, Rect _tex_rect, params string[] _sel_texts)
    {
        IFieldUi.Current?.UI_HideProc();
        IFieldUi.Current?.Player_Stop();
        Open(FADE_IN_TIME, 0);

        var (y, gap) = _sel_texts.Length switch
        {
            3 => (350, 90),
            4 => (400, 70),
            _ => (300, 110),
        };
        _text.Text = SysMesController.WithLines(_ques_text);
        _question.Size = _text.Measure(_text.Text) + new Vector2(QUES_SPACE_MARGIN_W, QUES_SPACE_MARGIN_H);
        _question.At(0, y);
        ShowPicture(_tex, _tex_rect);
        PlaceAnswers(_sel_texts, y - _question.Size.Y / 2 - gap, gap);
        m_hk.Initialize();
    }

    /// <summary>One frame of keys and taps: the number of the chosen answer, -1 until there is one.</summary>
    public int InputProcess()
    {
        if (!TakesInput)
            return -1;
        m_hk.KeyProc();
        if (GamePadController.GetNowKey_Android_Back())
            Toast.Show(LocaleTextNames.GetLocaleText(LocaleTextNames.UTIL_ANDROID_NON_BACKKEY_ID));
        var chosen = UIManager.Instance.GetButtonEvent(eButtonActionType.Select, false);
        if (chosen is < 0 or >= MostAnswers || !m_btns[chosen].Button.Object.Active)
            return -1;
        IFieldUi.Current?.UI_ShowProc();
        Close(FADE_OUT_TIME);
        return chosen;
    }

    void ShowPicture(Texture? texture, Rect part)
    {
        _picture.Object.Active = texture != null;
        if (texture == null)
            return;
        (_picture.Texture, _picture.Uv) = (texture, part);
        var rect = _picture.Object.Rect;
        rect.Size = part.Size * texture.Size * QUES_CHARA_SCALE;
        rect.Pin(0.5f, 0).AnchorMin = rect.AnchorMax = new Vector2(0.5f);
        rect.At(0, _question.AnchoredPosition.Y + _question.Size.Y / 2);
    }

    /// <summary>All as wide as the widest.</summary>
    void PlaceAnswers(string[] texts, float top, float gap)
    {
        var width = SE_BTN_MIN_W;
        for (var i = 0; i < MostAnswers; i++)
        {
            var (button, label) = m_btns[i];
            button.Object.Active = i < texts.Length;
            if (i >= texts.Length)
                continue;
            label.Text = texts[i];
            var size = label.Measure(texts[i]);
            width = Math.Max(width, size.X + SEL_BTN_MARGIN_W);
            button.KillRoutine();
            button.Object.Rect.Pivot = new Vector2(0.5f, 1);
            button.Object.Rect.Sized(0, size.Y + SEL_BTN_MARGIN_H).At(0, top);
            button.Reset();
            top -= button.Object.Rect.Size.Y + gap;
        }
        foreach (var (button, _) in m_btns)
            button.Object.Rect.SizeDelta = button.Object.Rect.SizeDelta with { X = width };
    }
}
