using System.Collections;
using System.Numerics;
using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Scenario;

/// <summary>
/// All speech balloons. Several can be up at a time, one for each speaker; the newest one is written into, the others keep what they
/// say.
/// </summary>
public sealed class HukidashiManager : ManagerSingleton<HukidashiManager>, IMessageWindows
{
    public enum eSceneType { Map, Battle }

    public const int MES_LIMIT_LINE = 3;
    const float SCALE_MAP = 0.005f, SCALE_BTL = 0.0125f, TAP_FLASH_TIME = 2;

    readonly List<HukidashiController> m_list = [];
    readonly TalkInput _input = new();
    Canvas m_self_canvas = null!;

    /// <summary>Carries the balloons over the picture, where no darkness dims them, to where the camera shows their places.</summary>
    SceneObject _places = null!;
    Camera? _camera;
    MessageTyper m_message_typer = null!;
    HukidashiController? _written;
    Routine? m_routine;
    bool m_all_process_finish_checker;

    public bool CheckRegistered { get; private set; }
    public bool AnalyzingIsCheck { get; private set; }

    protected override void Initialize()
    {
        m_self_canvas = Object.Add("Balloons").Add(new Canvas { Order = FrontOrder.Balloon, Enabled = false });
        _places = m_self_canvas.Object.Add("Places");
        m_message_typer = Object.Add<MessageTyper>();
        m_message_typer.PrintCompleted = TextAnalysisEnd;
        m_message_typer.TapWaitImageSetActive = enable => _written?.SetTapWaitEnable(enable);
    }

    public void RegisterInList(Speech speech, eSceneType scene)
    {
        _camera = Camera.Main;
        m_self_canvas.Enabled = true;

        StopWriting();
        var balloon = m_list.Find(b => b.GetActive && b.m_target_id == speech.Speaker)
            ?? m_list.Find(static b => !b.GetActive) ?? NewBalloon();
        (CheckRegistered, AnalyzingIsCheck, m_all_process_finish_checker) = (true, true, false);
        m_routine = Run(Register(balloon, speech, scene));
    }

    /// <summary>What the same speaker said before goes first.</summary>
    IEnumerator Register(HukidashiController balloon, Speech speech, eSceneType scene)
    {
        if (balloon.GetActive)
            yield return balloon.RequestStagingDown();

        var inBattle = scene == eSceneType.Battle;
        balloon.Object.Scale = new Vector2(inBattle ? SCALE_BTL : SCALE_MAP);
        balloon.SetFontSize(scene);
        var text = Util_Game.ConvertCharacterName(speech.Text);
        if (LocaleManager.Language == eLocaleLanguage.EN)
            text = EnglishLineFeedConverter_2.Convert(text, balloon.Measure);
        speech = speech with { Name = Util_Game.ConvertCharacterName(speech.Name), Text = text };
        balloon.VariousSetting(speech, inBattle ? null : _camera.Live()?.View);
        yield return balloon.Open();

        _written = balloon;
        m_message_typer.TypeText(balloon.GetMessage, text, MES_LIMIT_LINE);
    }

    HukidashiController NewBalloon()
    {
        var balloon = _places.Add($"Balloon {m_list.Count + 1}").Add<HukidashiController>();
        m_list.Add(balloon);
        return balloon;
    }

    public void Talk_MainProc(bool uiTouchCancel) => _input.Step(this, uiTouchCancel);
    public void RequestNextMessage() => m_message_typer.ReleaseWaiting();
    public void SetFastMode(bool active) => m_message_typer.SetFastMode(active);
    public bool CheckNowWaiting() => m_message_typer.CheckNowWaiting();

    /// <summary>A text is finished. All balloons close when it says so, and when a script ends.</summary>
    public void TextAnalysisEnd(bool clear)
    {
        AnalyzingIsCheck = false;
        if (!clear || !CheckRegistered)
            return;
        StopWriting();
        m_all_process_finish_checker = true;
        foreach (var balloon in m_list)
            balloon.RequestStagingDown();
    }

    /// <summary>All balloons are gone at once: the scene changes.</summary>
    public void RemoveForciblyAll()
    {
        StopWriting();
        foreach (var balloon in m_list)
            balloon.Reset();
        CheckRegistered = AnalyzingIsCheck = m_all_process_finish_checker = m_self_canvas.Enabled = false;
    }

    /// <summary>Hides or shows a speaker's balloon, or all below 0. They stay open.</summary>
    public void ChangeAllListShowState(int index, bool show)
    {
        foreach (var balloon in m_list)
            if (index < 0 || balloon.m_target_id == index)
                balloon.Shows = show;
    }

    void StopWriting()
    {
        m_routine?.Stop();
        m_message_typer.StopTyping();
        _written?.SetTapWaitEnable(false);
        _written = null;
    }

    protected override void LateStep()
    {
        if (!CheckRegistered)
            return;
        if (_camera.Live() is not { } camera)
        {
            // The scene has changed, and the speakers went with it.
            RemoveForciblyAll();
            return;
        }
        _places.WorldPosition = new Vector3(camera.ToScreen(Vector2.Zero), 0);
        _places.Scale = new Vector2(camera.PixelsPerUnit);
        _written?.SetTapWaitAlpha(Util.PingPong(TAP_FLASH_TIME * Engine.Current.Time.Now, 1));
        var moving = false;
        foreach (var balloon in m_list)
        {
            balloon.UpdatePosition();
            moving |= balloon.CheckStaging;
        }
        if (m_all_process_finish_checker && !moving)
            CheckRegistered = m_all_process_finish_checker = m_self_canvas.Enabled = false;
    }
}
