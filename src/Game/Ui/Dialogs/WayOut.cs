using Fernway.Frame;
using Fernway.Save;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Ui;

/// <summary>
/// The door out of a running game: to the title, into another game, or out of the program. After a save that failed, and where something
/// was played that would be lost, it asks first, over whatever is on the screen. All scenes stand still until the player has decided.
/// </summary>
public sealed class WayOut : Component
{
    /// <summary>Over fades and the loading screen.</summary>
    const int Layer = 300;

    SysMesController _question = null!;
    bool _tapsWereOn;

    /// <param name="closes">The program ends in the middle of a game. Then it asks in the newest one, too.</param>
    public static void Take(Action way, bool closes = false)
    {
        var save = SaveDataManager.Instance;
        if (save.IsUnsaved || (closes || !save.OwnsAutoSlot) && save.IsPlayedOn)
            Engine.Current.Tree.Persistent.GetOrAdd<WayOut>().Ask(way);
        else
            way();
    }

    protected override void Created() => _question = Object.Add("WayOut").Add(new SysMesController { Layer = Layer });

    protected override void Step()
    {
        if (_question.IsOpen)
            _question.InputProcess();
    }

    void Ask(Action way)
    {
        // A load has switched them off, and switches them on again when it ends, be it behind the question.
        if (!_question.IsOpen)
            _tapsWereOn = UIManager.Instance.GetEventSystemEnable() || LoadingManager.Instance.IsNowLoadingProc();
        Toast.Hide();
        UserSceneManager.Instance.StandsStill = true;
        // The keys that answer are not for a name that is being written.
        UIManager.ClearSelectedObject();
        UIManager.Instance.SetEventSystemEnable(true);
        var failed = SaveDataManager.Instance.IsUnsaved ? $"{GetLocaleText(SAVE_ERROR_ID)}\n\n" : "";
        _question.Register(new SysMes(failed + GetLocaleText(SAVE_ERROR_LEAVE_ID))
        {
            Scene = SysMes.eSceneType.Field,
            YesText = GetLocaleText(SAVE_ERROR_LEAVE_YES_ID),
            Yes = () =>
            {
                Stay();
                SaveDataManager.Instance.LetGo();
                way();
            },
            NoText = GetLocaleText(CONFIG_TITLE_BACK_NO_ID),
            No = Stay,
            FadeCancel = true,
            WaitCancel = true,
            UseBackFilter = true,
            FilterTouchCancel = true,
            UseBackBtn = true,
            StartsOnNo = true,
        });
    }

    void Stay()
    {
        UserSceneManager.Instance.StandsStill = false;
        UIManager.Instance.SetEventSystemEnable(_tapsWereOn && !LoadingManager.Instance.IsNowLoadingProc());
    }
}
