using System.Numerics;
using Fernway.Frame;
using Fernway.Script;
using static Fernway.Ui.LocaleFontNames;

namespace Fernway.Ui;

/// <summary>
/// What all screens are made of. A screen is told from the outside in: a box gets its place, then what it shows, then the boxes
/// within it.
/// </summary>
public static partial class Kit
{
    public const float TextTiny = 24;
    public const float TextSmall = 28;
    public const float TextNormal = 36;
    public const float TextBig = 52;

    /// <summary>Between neighbours, and between a frame and what it holds.</summary>
    public const float Gap = 16;
    public const float Margin = 36;
    public const float ButtonHeight = 96;

    public static readonly Color Ink = GetLocaleFont_Color(UTIL_UTIL_COLOR_ID);
    public static readonly Color Paper = new Color32(246, 234, 208);
    public static readonly Color Orange = GetLocaleFont_Color(UTIL_ORANGE_COLOR_ID);
    public static readonly Color Green = GetLocaleFont_Color(UTIL_GREEN_COLOR_ID);
    public static readonly Color Red = GetLocaleFont_Color(MENU_RED_COLOR_ID);
    public static readonly Color Blue = GetLocaleFont_Color(MENU_BLUE_COLOR_ID);

    /// <summary>Of the thin lines that divide a window.</summary>
    public static readonly Color Rule = new Color32(224, 189, 135);

    /// <summary>Darkens what lies behind a dialog.</summary>
    public static readonly Color Shade = new(0.11f, 0.1f, 0.17f, 0.6f);

    /// <summary>A place on paper that is not filled yet.</summary>
    public static readonly Color Vacant = Ink.WithAlpha(0.06f);

    /// <summary>The same for a dialog in the middle of a talk, whose speakers stay in sight.</summary>
    public static readonly Color LightShade = Shade.WithAlpha(0.4f);

    /// <summary>The dark lower edge of a button: its face lies above it, and a press sinks it by as much.</summary>
    const float ButtonFoot = 9;

    static readonly Color ChosenLight = new(1, 0.72f, 0.1f, 0.24f);
    static readonly Vector2 Middle = new(0.5f);
    static readonly ButtonDownSetting Press = new(DownDistance: ButtonFoot);

    /// <summary>A canvas over everything that has a lower order. Its group fades it.</summary>
    public static UiRect Screen(SceneObject? parent, string name, int order, Action<UiRect> build)
    {
        var screen = SceneObject.Make(parent, name, made =>
        {
            made.Add(new Canvas { Order = order });
            made.Add<CanvasGroup>();
            made.Rect.Sized(Engine2D.Screen.Width, Engine2D.Screen.Height);
            build(made.Rect);
        });
        return screen.Rect;
    }

    public static UiRect Box(this UiRect parent, string name) => parent.Object.Add(name).Rect;

    public static UiRect Window(this UiRect box) => box.Frame("window");
    public static UiRect DarkWindow(this UiRect box) => box.Frame("window_dark");
    public static UiRect Row(this UiRect box) => box.Frame("row");

    /// <summary>Marks the chosen row or card, on which it lies: a strong frame around a warm light.</summary>
    public static UiRect Highlight(this UiRect box)
    {
        box.Box("light").Fill(9, 9, 9, 9).Fill(ChosenLight);
        box.Frame("highlight").Object.Add<ImageFlashEntry>();
        return box;
    }

    /// <summary>A piece of the skin, stretched over the box.</summary>
    public static UiRect Frame(this UiRect box, string piece)
    {
        box.Object.Add(new Image { Sprite = Skin.Current[piece], Kind = ImageKind.Sliced });
        return box;
    }

    /// <summary>A piece of the skin at its own size.</summary>
    public static UiRect Sign(this UiRect box, string piece)
    {
        var image = box.Object.Add(new Image { Sprite = Skin.Current[piece] });
        image.SetNativeSize();
        return box;
    }

    /// <summary>An element's icon; what has no element shows none.</summary>
    public static void ShowElement(this Image icon, eElement element)
    {
        icon.Sprite = Skin.Current.GetElementIcon(element);
        icon.Enabled = icon.Sprite != null;
    }

    public static UiRect Fill(this UiRect box, Color color)
    {
        box.Object.Add(new Image { Color = color });
        return box;
    }

    /// <summary>
    /// Keeps taps away from everything behind the box. A box that fills the screen is the back of a window: it keeps the keys away
    /// too, and ends the presses behind it (<see cref="WindowCover"/>).
    /// </summary>
    public static UiRect Cover(this UiRect box)
    {
        if (box.Size.X >= Engine2D.Screen.Width && box.Size.Y >= Engine2D.Screen.Height)
            box.Object.Add<WindowCover>();
        else
            box.Object.Add<TouchArea>();
        return box;
    }

    /// <summary>Whether a window has opened over the box.</summary>
    public static bool IsCovered(this UiRect box) => Pointer.IsCovered(box.Object);

    public static Label Text(this UiRect box, string text, float size = TextNormal, Color? color = null, Vector2? alignment = null) =>
        box.Object.Add(new Label { Text = text, Size = size, Color = color ?? Ink, Alignment = alignment ?? Middle });

    /// <summary>An interface text by number, in the language of the run.</summary>
    public static Label Text(this UiRect box, int text, float size = TextNormal, Color? color = null, Vector2? alignment = null)
    {
        var label = box.Text("", size, color, alignment);
        box.Object.Add(new LocaleText { m_textID = text });
        return label;
    }

    /// <summary>Readable over any picture.</summary>
    public static Label Outlined(this Label label, float width = 3)
    {
        label.Effects.Add(new CircleOutline { m_EffectColor = Ink, m_EffectDistance = width });
        return label;
    }

    /// <summary>Letters like lamp light, bright at the top, with a dark line around them: for the words of a great moment.</summary>
    public static Label Gradient(this Label label, float outline = 3)
    {
        label.Effects.Add(new TextGradation(new Color32(255, 250, 214), new Color32(240, 160, 48)));
        return label.Outlined(outline);
    }

    /// <summary>A button that the screen asks for by its id.</summary>
    public static ButtonDownAnimation Button(this UiRect box, eButtonUniqueType id, int sound = ConstantName.SE_CURSOR_CONFIRM) =>
        box.Button(new ButtonDownAnimation { ActionType = eButtonActionType.Unique, UniqueType = id, SeName = sound });

    /// <summary>One of several buttons that the screen tells apart by index.</summary>
    public static ButtonDownAnimation Button(this UiRect box, int index, int group = 0, int sound = ConstantName.SE_CURSOR_CONFIRM) =>
        box.Button(new ButtonDownAnimation
        {
            ActionType = eButtonActionType.Select,
            SelectIndex = index,
            GroupIndex = group,
            SeName = sound,
        });

    /// <summary>The way back, which the cancel key takes, too.</summary>
    public static ButtonDownAnimation BackButton(this UiRect box)
    {
        box.Sized(84, 84).Box("sign").Sign("back");
        box.Box("reach").Object.Add(new BtnRectBig { Margin = 20 });
        return box.Button(eButtonUniqueType.Menu_Back, ConstantName.SE_CANCEL);
    }

    /// <summary>The text on a button, which has its face a little above its middle.</summary>
    public static Label Caption(this ButtonController button, int text, float size = TextNormal) => button.CaptionBox().Text(text, size);
    public static Label Caption(this ButtonController button, string text, float size = TextNormal) => button.CaptionBox().Text(text, size);

    /// <summary>A gauge that fills from the left; <see cref="Image.Filled"/> says how far.</summary>
    public static Image Gauge(this UiRect box, string fill)
    {
        box.Frame("gauge");
        return box.Box("fill").Fill(6, 6, 6, 6).Object.Add(new Image { Sprite = Skin.Current[fill], Kind = ImageKind.Filled });
    }

    /// <summary>A value from 0 to 100 to be set by hand.</summary>
    public static Slider Slider(this UiRect box)
    {
        var fill = box.Gauge("gauge_exp");
        var handle = box.Box("handle").Sized(36, 60).Frame("button");
        box.Object.Get<Image>()!.TakesHits = handle.Object.Get<Image>()!.TakesHits = true;
        return box.Object.Add(new Slider { Handle = handle, Fill = fill, Max = 100 });
    }

    static ButtonDownAnimation Button(this UiRect box, ButtonDownAnimation controller)
    {
        controller.AnimData = Press;
        box.Frame("button").Object.Add<Button>();
        return box.Object.Add(controller);
    }

    static UiRect CaptionBox(this ButtonController button)
    {
        var box = button.Object.Rect.Box("caption").Fill();
        box.Object.Add(new FixedRectCorrect { m_anchorPosY = ButtonFoot / 2, m_sizeDeltaH = -ButtonFoot });
        return box;
    }
}
