using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Field;

/// <summary>How far back somebody looks who wants to open something: at all that lies in front of this, and at this.</summary>
public enum Layer
{
    /// <summary>What a script says or asks: a text being read, a notice, a choice, the name entry, the save slots, the party editor.</summary>
    Words,

    /// <summary>A notice or question that no script has opened.</summary>
    Question,

    /// <summary>One of <see cref="MapScene.Dialogs"/>: the shop, the jobs, a reward, the large map.</summary>
    Dialog,
    Menu,
    Boarding,
    Caption,

    /// <summary>A staged scene, from its first curtain to its last.</summary>
    Scene,

    /// <summary>The party is on its way: into a battle, to another map, or to the title.</summary>
    Way,
}

// All that can lie in front of the field. The player's keys, the buttons, enemies, warps and the scripts' commands ask for it.
public sealed partial class MapScene
{
    /// <summary>One thing that can lie in front.</summary>
    /// <param name="Step">One frame of keys and taps.</param>
    sealed record Window(Layer Layer, Func<bool> IsOpen, Action Step)
    {
        /// <summary>Without, it always hides the field's buttons.</summary>
        public Func<bool>? HidesButtons { get; init; }

        /// <summary>Without, it always takes the keys from what lies behind it.</summary>
        public Func<bool>? TakesKeys { get; init; }

        /// <summary>A screen that the player has left stands until its script takes it away. That one may open more over it.</summary>
        public bool IsLeft => Layer == Layer.Words && TakesKeys?.Invoke() == false;
    }

    /// <summary>The nearest to the player first, as <see cref="FrontOrder"/> has their canvases. The first that is open is stepped.</summary>
    Window[] _front = [];

    /// <summary>The player has closed something in this frame. Whoever has opened it goes on first, or he would take the next one for his.</summary>
    bool _closing;

    /// <summary>The windows that enter themselves. The field steps them.</summary>
    public List<IFieldDialog> Dialogs { get; } = [];

    bool DialogIsOpen => Dialogs.Exists(static dialog => dialog.CheckEnable());

    /// <summary>Anything that takes the player's keys from the field, be it a question that still fades out.</summary>
    public bool WindowIsOpen => LiesInFront(Layer.Boarding) || UIManager.Instance.Select_CheckEnabled();

    /// <summary>From the request for another place until the party stands there and its map is in view.</summary>
    public bool IsOnItsWay => IsLoading || m_load_after_fade_out || m_turn_state >= TURN_BTL_INIT;

    /// <summary>The map is being built, or the loading screen is still up.</summary>
    public bool IsLoading => m_load_proc || LoadingManager.Instance.CheckCanvasExist();

    /// <summary>Nothing but the scripts decides whether the map is seen.</summary>
    public bool IsInView => !IsOnItsWay && !WindowIsOpen;

    /// <summary>The field's buttons make room.</summary>
    public bool HidesButtons
    {
        get
        {
            var events = EventManager.Instance;
            if (m_turn_state >= TURN_BTL_INIT || events.IsHeld(Holding.Buttons) || events.BalloonIsUp())
                return true;
            foreach (var window in _front)
                if (window.IsOpen() && window.HidesButtons?.Invoke() != false)
                    return true;
            return false;
        }
    }

    Window[] Front()
    {
        var (ui, events) = (UIManager.Instance, EventManager.Instance);
        return
        [
            // It asks questions of its own.
            new(Layer.Menu, () => InMenu, Turn) { HidesButtons = static () => false },
            new(Layer.Boarding, () => Riding.m_rider_eff_enable, () => Riding.Rider_EffProc()),
            new(Layer.Words, () => ui.SysMes_CheckEnabled() && ui.SysMes_CheckEvtEnabled(), () => ui.SysMes_InputProcess()),
            new(Layer.Question, ui.SysMes_CheckEnabled, () => ui.SysMes_InputProcess()) { HidesButtons = () => ui.m_sysmes_ctrl.HidesField },
            new(Layer.Dialog, Treasure_CheckProc, () => m_treasure_ctrl!.InputProc()),
            new(Layer.Words, () => ui.Get<SelectController>() is { IsOpen: true }, Answer),
            new(Layer.Words, ui.InputField_CheckEnabled, () => ui.InputField_InputProc()),
            new(Layer.Dialog, () => DialogIsOpen, () => Dialogs.ForEach(static dialog => dialog.InputProc())),
            new(Layer.Words, events.TextIsBeingRead, () => events.UI_Proc(true)),
            new(Layer.Caption, ui.Telop_CheckEnabled, () => m_ui_proc_canceled |= ui.Telop_Proc())
            {
                HidesButtons = static () => false, TakesKeys = () => ui.Caption.WaitsForTap,
            },
            new(Layer.Words, () => _party != ScreenState.Closed, () => StoryScreens!.StepParty()) { TakesKeys = PartyEdit_MainProc },
            new(Layer.Words, () => _saves != ScreenState.Closed, () => StoryScreens!.StepSaves()) { TakesKeys = Save_MainProc },
        ];

        void Answer()
        {
            if (ui.Select_InputProcess() is var chosen and >= 0)
                events.m_jump_number = chosen;
        }
    }

    /// <summary>
    /// On the way no script runs. Only the new map's own work behind the covered screen, and who plays the transition alone goes on with it.
    /// </summary>
    bool Rests(EventSlot slot) => IsOnItsWay && !(m_load_after_fade_out && slot.Line == EventManager.Instance.MapLine)
        && !(m_btl_eff_only && slot.Line == _guide?.Line);

    /// <summary>Does anything lie in front, as far back as this layer?</summary>
    /// <param name="script">Who asks; null for the player. Its own scene is not in its way, nor a screen over which it may speak.</param>
    public bool LiesInFront(Layer last, EventSlot? script = null)
    {
        var events = EventManager.Instance;
        foreach (var window in _front)
            if (window.Layer <= last && window.IsOpen() && !(window.IsLeft && script != null && script.Line == _screenLine))
                return true;
        return _closing && script != null && script != events.MessagePlayEventer
            || last >= Layer.Scene && events.OtherSceneRuns(script, stages: last == Layer.Scene)
            || last >= Layer.Way && (script == null ? IsOnItsWay : Rests(script));
    }

    /// <summary>One frame of keys and taps, for what lies in front of all others.</summary>
    void StepFront(EventManager events)
    {
        _closing = false;
        // A press that closes something is none for the field. The menu sees to that itself.
        m_ui_proc_canceled |= WindowIsOpen && !InMenu;
        foreach (var window in _front)
            if (window.IsOpen() && window.TakesKeys?.Invoke() != false)
            {
                window.Step();
                _closing = !window.IsOpen();
                return;
            }
        // Balloons can stay up when all is said.
        events.UI_Proc(true);
    }
}
