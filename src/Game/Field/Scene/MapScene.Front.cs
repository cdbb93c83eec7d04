using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Field;

/// <summary>What can lie in front of the field, the nearest to the player first.</summary>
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

// The one answer to what lies in front of the field. The player's keys, the buttons, enemies, warps and the scripts' commands ask for it.
public sealed partial class MapScene
{
    /// <summary>The windows that the field steps each frame.</summary>
    public List<IFieldDialog> Dialogs { get; } = [];

    /// <summary>Anything that takes the player's keys from the field.</summary>
    public bool WindowIsOpen => LiesInFront(Layer.Boarding);

    /// <summary>From the request for another place until the party stands there and its map is in view.</summary>
    public bool IsOnItsWay => IsLoading || m_load_after_fade_out || m_turn_state >= TURN_BTL_INIT;

    /// <summary>The map is being built, or the loading screen is still up.</summary>
    public bool IsLoading => m_load_proc || LoadingManager.Instance.CheckCanvasExist();

    /// <summary>The field's buttons make room. A script can put them away, and some questions leave them in view.</summary>
    public bool HidesButtons => m_turn_state >= TURN_BTL_INIT
        || EventManager.Instance is var events && (events.ButtonsAreAway || events.BalloonIsUp())
        || Shows(Layer.Words, script: null) || Shows(Layer.Dialog, script: null) || Shows(Layer.Boarding, script: null)
        || Shows(Layer.Question, script: null) && UIManager.Instance.m_sysmes_ctrl.HidesField;

    /// <summary>
    /// On the way no script runs. Only the init event works behind the covered screen, and who plays the transition alone goes on with it.
    /// </summary>
    bool Rests(EventSlot slot) => IsOnItsWay && slot.Entry != MapEntry.Init
        && !(m_btl_eff_only && EventManager.Instance.HolderOf(Holding.Way) is { } holder && slot.ComesFrom(holder));

    /// <summary>Does anything lie in front, as far back as this layer?</summary>
    /// <param name="script">Who asks. What it says itself, or has staged, is not in its own way. Null for the player.</param>
    public bool LiesInFront(Layer last, EventSlot? script = null)
    {
        for (var layer = Layer.Words; layer <= last; layer++)
            if (Shows(layer, script))
                return true;
        return false;
    }

    bool Shows(Layer layer, EventSlot? script)
    {
        var (ui, events) = (UIManager.Instance, EventManager.Instance);
        return layer switch
        {
            Layer.Words => events.MessagePlayEventer != script?.Number && (events.TextIsBeingRead() || m_save_proc || m_party_proc
                || ui.SysMes_CheckEnabled() && ui.SysMes_CheckEvtEnabled() || ui.Select_CheckEnabled() || ui.InputField_CheckEnabled()),
            Layer.Question => ui.SysMes_CheckEnabled() && !ui.SysMes_CheckEvtEnabled(),
            Layer.Dialog => Dialogs.Exists(static dialog => dialog.CheckEnable()),
            Layer.Menu => InMenu,
            Layer.Boarding => Riding.m_rider_eff_enable,
            Layer.Caption => ui.Telop_CheckEnabled(),
            Layer.Scene => events.m_chara_event_now_proc && events.HolderOf(Holding.Scene) is { Active: true } stager
                && script?.ComesFrom(stager) != true,
            _ => script == null ? IsOnItsWay : Rests(script),
        };
    }

    /// <summary>One frame of keys and taps, for what lies in front of all others.</summary>
    void StepFront(EventManager events)
    {
        var ui = UIManager.Instance;
        // A press that closes something is none for the field.
        m_ui_proc_canceled |= WindowIsOpen;
        Riding.Rider_EffProc();
        // The name entry and the screens that scripts open ask questions of their own.
        var asksItself = m_save_proc || m_party_proc || ui.InputField_CheckEnabled();
        if (ui.SysMes_CheckEnabled() && (ui.SysMes_CheckEvtEnabled() || !asksItself))
            ui.SysMes_InputProcess();
        else if (ui.Select_CheckEnabled())
            Answer(events, ui.Select_InputProcess());
        else if (asksItself)
            ui.InputField_InputProc();
        else if (Shows(Layer.Dialog, script: null))
            Dialogs.ForEach(static dialog => dialog.InputProc());
        else
            StepTexts(events, ui);
    }

    static void Answer(EventManager events, int chosen)
    {
        if (chosen >= 0)
            events.m_jump_number = chosen;
    }

    /// <summary>Balloons can stay up when all is said, and then leave the taps to a caption.</summary>
    void StepTexts(EventManager events, UIManager ui)
    {
        var reads = events.TextIsBeingRead();
        events.UI_Proc(true);
        if (!reads && ui.Telop_CheckEnabled())
            m_ui_proc_canceled |= ui.Telop_Proc();
    }
}
