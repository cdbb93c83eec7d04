/*
 * Runs the opening and folding of a button fan as timed routines. A press or a call to Open starts
 * the one, a hide request the other; each goes through three phases in turn while the guide window
 * slides on a routine of its own. ProcRoutine and CanOutProc gate both ways: a request is dropped,
 * not queued, while a move runs or when the fan is already as wanted. Started has to come first,
 * since it folds the buttons and notes where the guide window rests.
 */
using System.Collections;
using System.Numerics;
using Fernway.Ui;

namespace Fernway.Battle;

/// <summary>The settings of the option fan. Its times are multiplied by the battle's speed factor.</summary>
public sealed record ButtonBtlOptSetting
{
    public Vector2 MinScale { get; init; } = new(0.7f);
    public float CenterInTime { get; init; } = 0.05f;
    public float ScaleBigTime { get; init; } = 0.05f;
    public float EdgeInTime { get; init; } = 0.05f;
    public float CenterOutTime { get; init; } = 0.05f;
    public float ScaleMinTime { get; init; } = 0.05f;
    public float ObstacleGuideInTime { get; init; } = 0.1f;
    public float ObstacleGuideOutTime { get; init; } = 0.1f;
}

/// <summary>
/// A button that spreads a fan of further buttons. Folded, they lie small behind it on a line through a corner; open, they stand from the
/// centre to an edge, and a guide window that is in their way has moved aside. Its own press reaches no screen.
/// </summary>
public sealed class ButtonBtlOptAnimation : ButtonController
{
    static readonly Vector2 InitScale = Vector2.One;

    Routine? ProcRoutine, _guideRoutine;
    Vector2 ObstacleGuideInitPosition, ObstacleGuideTargetPosition;
    /// <summary>
    /// True only while this button itself has turned the event system off, so input that was
    /// already off is not turned on here.
    /// </summary>
    bool _holdsEventSystem;

    public ButtonBtlOptSetting AnimData { get; init; } = new();
    public required BattleSpeed Speed { get; init; }

    /// <summary>The guides and the buttons are siblings of this button.</summary>
    public required UiRect CenterGuide { get; init; }
    public required UiRect EdgeGuide { get; init; }
    public required UiRect CornerGuide { get; init; }
    public required Button[] Buttons { get; init; }
    public required UiRect ObstacleGuideWindow { get; init; }

    /// <summary>The fan is open and may be closed.</summary>
    public bool CanOutProc { get; private set; }

    Vector2 Center => CenterGuide.AnchoredPosition;

    public bool CheckRoutine() => ProcRoutine is { Running: true };

    /// <summary>Opens the fan without a sound, if it is folded.</summary>
    public void Open()
    {
        if (CanOutProc || CheckRoutine())
            return;
        // The speed factor is read once, so a change of speed during the move does not alter the
        // phases that are left.
        ProcRoutine = Run(Opening(Speed.GetBtlSpeed()));
        MoveGuideWindow(hide: true);
    }

    public void RequestButtonProcHide()
    {
        if (!CanOutProc || CheckRoutine())
            return;
        ProcRoutine = Run(Closing(Speed.GetBtlSpeed()));
        MoveGuideWindow(hide: false);
    }

    protected override void Press()
    {
        // Checked before the sound, so a press during a move is silent as well.
        if (CheckRoutine())
            return;
        PlaySE();
        Open();
    }

    protected override void Started()
    {
        base.Started();
        for (var i = 0; i < Buttons.Length; i++)
        {
            (Buttons[i].Object.Scale, Buttons[i].Object.Rect.AnchoredPosition) = (AnimData.MinScale, Folded(i));
            Buttons[i].Interactable = false;
        }
        Object.BringToFront();
        var rest = ObstacleGuideInitPosition = ObstacleGuideWindow.AnchoredPosition;
        // With a rest at -10 and a height of 100 the target is -10 + 1.5 * 110 = 155.
        ObstacleGuideTargetPosition = rest with { Y = rest.Y + 1.5f * (ObstacleGuideWindow.Size.Y - rest.Y) };
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        // If the button goes while the fan opens, the end of Opening may not be reached, and input
        // would stay off.
        ReleaseEventSystem();
    }

    IEnumerator Opening(float speed)
    {
        _holdsEventSystem = UIManager.Instance.GetEventSystemEnable();
        if (_holdsEventSystem)
            UIManager.Instance.SetEventSystemEnable(false);
        // This button lies in front of the first fan button, which opens to the same place, so it
        // has to let taps through until the fan is folded again.
        SelfButtonSetRaycastActive(false);
        yield return Run(Phase(AnimData.CenterInTime * speed, _ => Center, AnimData.MinScale));
        yield return Run(Phase(AnimData.ScaleBigTime * speed, _ => Center, InitScale));
        // Of three buttons the first stays at the centre, the second stops halfway and the third
        // reaches the edge.
        yield return Run(Phase(AnimData.EdgeInTime * speed, i => Vector2.Lerp(Center, EdgeGuide.AnchoredPosition, Share(i)), InitScale));
        SetOpen(true);
        ReleaseEventSystem();
    }

    IEnumerator Closing(float speed)
    {
        // Comes first, so the fan's buttons take no further press while they fold; the event
        // system stays as it is.
        SetOpen(false);
        yield return Run(Phase(AnimData.CenterOutTime * speed, _ => Center, InitScale));
        yield return Run(Phase(AnimData.ScaleMinTime * speed, _ => Center, AnimData.MinScale));
        yield return Run(Phase(AnimData.CenterOutTime * speed, Folded, AnimData.MinScale));
        SelfButtonSetRaycastActive(true);
    }

    /// <summary>Takes every button from where it is to a place and a scale.</summary>
    IEnumerator Phase(float seconds, Func<int, Vector2> placeOf, Vector2 scale)
    {
        // Taken when the phase is created, which is after the one before has ended, so each phase
        // starts where the last one left the buttons.
        var before = Array.ConvertAll(Buttons, static button => (button.Object.Rect.AnchoredPosition, button.Object.Scale));
        return TimedStep.Follow(seconds, progress =>
        {
            for (var i = 0; i < Buttons.Length; i++)
            {
                Buttons[i].Object.Rect.AnchoredPosition = Vector2.Lerp(before[i].AnchoredPosition, placeOf(i), progress);
                Buttons[i].Object.Scale = Vector2.Lerp(before[i].Scale, scale, progress);
            }
        });
    }

    void MoveGuideWindow(bool hide)
    {
        var (from, to) = (ObstacleGuideWindow.AnchoredPosition, hide ? ObstacleGuideTargetPosition : ObstacleGuideInitPosition);
        // Two routines must not move the window at once; the new one goes on from wherever the
        // window is now.
        _guideRoutine?.Stop();
        _guideRoutine = Run(TimedStep.Follow((hide ? AnimData.ObstacleGuideOutTime : AnimData.ObstacleGuideInTime) * Speed.GetBtlSpeed(),
            progress => ObstacleGuideWindow.AnchoredPosition = Vector2.Lerp(from, to, progress)));
    }

    void SetOpen(bool open)
    {
        CanOutProc = open;
        foreach (var button in Buttons)
            button.Interactable = open;
    }

    void SelfButtonSetRaycastActive(bool active) => Get<Button>()!.Interactable = Get<Graphic>()!.TakesHits = active;

    void ReleaseEventSystem()
    {
        if (_holdsEventSystem)
            UIManager.InstanceOrNull?.SetEventSystemEnable(true);
        _holdsEventSystem = false;
    }

    /// <summary>
    /// The factor runs from 0 to 2 and Lerp does not clamp it: of three buttons the first lies at
    /// the corner, the second at the centre, the third as far beyond it.
    /// </summary>
    Vector2 Folded(int i) => Vector2.Lerp(CornerGuide.AnchoredPosition, Center, 2 * Share(i));

    /// <summary>
    /// Runs from 0 for the first button to 1 for the last, and needs at least two buttons, as it
    /// divides by their number less one.
    /// </summary>
    float Share(int i) => (float)i / (Buttons.Length - 1);
}
