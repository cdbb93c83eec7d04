using System.Numerics;
using Fernway.Frame;
using static Fernway.Ui.BtnLinks;

namespace Fernway.Ui;

// Buttons other than the plain one, their groups, and the marks that go with them.
public static partial class Kit
{
    public const float ArrowSize = 48;
    const float TabSink = 12;

    static readonly ButtonArrowSetting ArrowBob = new(MoveDistance: 8, MoveFrontTime: 0.4f, MoveBackTime: 0.4f);

    /// <summary>Short, because arrows are pressed many times in a row.</summary>
    static readonly ButtonExtendSetting ArrowPress = new(ExtendScale: 1.3f, ExtendTime: 0.04f, ReduceTime: 0.04f);

    /// <summary>Makes one radio group of the tabs, hold buttons and choices below the box.</summary>
    public static UiRect Group(this UiRect box)
    {
        box.Object.GetOrAdd<ButtonGroupEntry>();
        return box;
    }

    /// <summary>A tab, to stand on the upper edge of a window. Pressing one closes the others beside it.</summary>
    public static ButtonTabAnimation Tab(this UiRect box, int number, bool open = false, int sound = ConstantName.SE_CURSOR_MOVE)
    {
        box.Object.Parent!.Rect.Group();
        box.Frame("tab").Object.Add<Button>();
        // A closed tab sinks behind the edge of its window, where taps are the window's.
        box.Object.Add(new BtnFilterRectSmall { NewSize = box.Size - new Vector2(0, TabSink), MarginVec = new(0, TabSink / 2) });
        return box.Object.Add(new ButtonTabAnimation
        {
            ActionType = eButtonActionType.Unique,
            UniqueType = eButtonUniqueType.Menu_Common_Tab_0 + number,
            SeName = sound,
            IsInitPush = open,
            AnimData = new ButtonTabSetting(ShowDistance: -TabSink),
            OpenSprite = Skin.Current["tab_open"],
            ClosedSprite = Skin.Current["tab"],
        });
    }

    /// <summary>A small button with a sign on it, which shrinks when pressed.</summary>
    public static ButtonSmallAnimation SignButton(this UiRect box, string sign, int index, int group)
    {
        box.MovePivot(Middle);
        box.Frame("button").Object.Add<Button>();
        box.Box("sign").At(0, 4).Sign(sign);
        return box.Object.Add(new ButtonSmallAnimation
        {
            ActionType = eButtonActionType.Select, SelectIndex = index, GroupIndex = group, SeName = ConstantName.SE_CURSOR_CONFIRM,
        });
    }

    /// <summary>A button for a step that cannot be taken back: a frame flashes up and closes on it like a seal.</summary>
    public static ButtonFlashAnimation SealButton(this UiRect box, eButtonUniqueType id)
    {
        box.Frame("button").Object.Add<Button>();
        return box.Object.Add(new ButtonFlashAnimation
        {
            ActionType = eButtonActionType.Unique,
            UniqueType = id,
            SeName = ConstantName.SE_CURSOR_CONFIRM,
            TargetImage = box.Box("flash").Fill(-9, -9, -9, -9).Frame("highlight").Object.Get<Image>()!,
        });
    }

    /// <summary>A member of a group with a wheel at its left end, which turns while it is the chosen one.</summary>
    public static ButtonRotateAnimation WheelButton(this UiRect box, int index, int group)
    {
        box.Frame("button").Object.Add<Button>();
        var wheel = box.Box("wheel").Sign("wheel").Pin(0, 0.5f).At(22, 4);
        wheel.MovePivot(Middle);
        return box.Object.Add(new ButtonRotateAnimation
        {
            ActionType = eButtonActionType.Select,
            SelectIndex = index,
            GroupIndex = group,
            SeName = ConstantName.SE_CURSOR_CONFIRM,
            AnimData = new ButtonRotateSetting(ExtendRate: 1.04f),
            RotateTargets = [wheel],
        });
    }

    /// <summary>The box is as wide as a row of <see cref="LocaleRectNames"/> says for the language of the run.</summary>
    public static UiRect WideByLanguage(this UiRect box, int id)
    {
        box.Object.Add(new LocaleRectTransform { m_size_w_id = id }).UpdateLocale();
        return box;
    }

    /// <summary>An arrow in the middle of the box that nods the way it points, and grows when pressed.</summary>
    public static ButtonExtendAnimation Arrow(this UiRect box, eButtonUniqueType id, eKeyDir way, int sound = ConstantName.SE_CURSOR_MOVE)
    {
        var arrow = box.ArrowPicture(way);
        arrow.Box("reach").Object.Add(new BtnRectBig { Margin = 12 });
        arrow.Object.Add<Button>();
        return arrow.Object.Add(new ButtonExtendAnimation
        {
            ActionType = eButtonActionType.Unique,
            UniqueType = id,
            SeName = sound,
            AnimData = ArrowPress,
        });
    }

    /// <summary>The same arrow as a mere sign.</summary>
    public static UiRect ArrowSign(this UiRect box, eKeyDir way)
    {
        box.Sized(ArrowSize, ArrowSize).ArrowPicture(way).Object.Add<ImageArrowTarget>();
        return box;
    }

    /// <summary>A frame that marks one of several boxes of the same size beside it, and glides from one to the next.</summary>
    public static ImageSelectAnimation Marker(this UiRect box, params UiRect[] targets)
    {
        box.Highlight().LieAround(targets[0]);
        return box.Object.Add(new ImageSelectAnimation
        {
            m_targetRects = targets,
            m_correctAnchor = box.AnchoredPosition - targets[0].AnchoredPosition,
        });
    }

    static UiRect ArrowPicture(this UiRect box, eKeyDir way)
    {
        var (piece, x, y) = way switch
        {
            eKeyDir.Up => ("arrow_up", 0.5f, 1),
            eKeyDir.Down => ("arrow_down", 0.5f, 0),
            eKeyDir.Left => ("arrow_left", 0, 0.5f),
            _ => ("arrow_right", 1f, 0.5f),
        };
        box.Object.Add(new ButtonArrowAnimation { AnimData = ArrowBob });
        var arrow = box.Box("arrow").Sign(piece).Sized(ArrowSize, ArrowSize);
        arrow.Pivot = new Vector2(x, y);
        arrow.AnchoredPosition = (arrow.Pivot - Middle) * (ArrowSize - ArrowBob.MoveDistance);
        return arrow;
    }
}
