using System.Collections;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Field;

/// <summary>Tells where the party has come to, and what is new about its quests, as soon as the field is quiet.</summary>
public sealed class MapCaption : Component
{
    const float MAP_TEXT_FADE_IN_TIME = 0.3f, MAP_TEXT_SHOW_TIME = 1.5f, MAP_TEXT_FADE_OUT_TIME = 0.3f;
    const float MAP_TEXT_RECT_COR_SIZE_W = 60, MAP_TEXT_RECT_COR_SIZE_W_2 = 100;
    const float PlateHeight = 72, Top = 90;

    /// <summary>Frames between two looks at whether the field is quiet.</summary>
    const int MAP_TEXT_ROOT_CHECK_COUNT = 16;

    /// <summary>So many looks in a row at which scripts only wait: it is the crickets, and nobody who waits before his scene.</summary>
    const int LooksAtWaiters = 8;

    /// <summary>The name, then up to three pieces of news.</summary>
    readonly Label[] _plates = new Label[4];
    CanvasGroup m_mapTextGroup = null!;
    Routine? m_map_text_proc_routine;
    string? m_map_text_request_name;
    bool m_map_text_come_back_btl;

    /// <param name="comeBackBtl">Only the news. A name that was asked for before and not shown yet is shown all the same.</param>
    public void MapText_RequestProc(int index, bool comeBackBtl)
    {
        MapText_KillRoutine();
        m_map_text_come_back_btl = comeBackBtl && (m_map_text_request_name == null || m_map_text_come_back_btl);
        m_map_text_request_name = LoadDataManager.Instance.Map_GetName(index);
    }

    /// <summary>Shows what was asked for.</summary>
    public void MenuText_ProcCheck()
    {
        if (m_map_text_request_name is not { } name)
            return;
        m_map_text_request_name = null;
        MapText_KillRoutine();
        m_map_text_proc_routine = Run(MapText_MainProc(name));
    }

    public void MapText_KillRoutine()
    {
        m_map_text_proc_routine?.Stop();
        m_mapTextGroup.Object.Active = false;
    }

    /// <summary>Under the menu it is not seen. One that waits for a quiet field comes afterwards.</summary>
    public void SetActive(bool active) => m_mapTextGroup.Get<Canvas>()!.Enabled = active;

    protected override void Created()
    {
        m_mapTextGroup = Kit.Screen(Object, "Caption", FrontOrder.Plate, screen =>
        {
            for (var i = 0; i < _plates.Length; i++)
            {
                var plate = screen.Box($"obj_{i + 1}").Pin(0.5f, 1).DarkWindow();
                _plates[i] = plate.Box("text").Fill().Text("", color: Kit.Paper);
            }
            screen.Object.Active = false;
        }).Object.Get<CanvasGroup>()!;
    }

    IEnumerator MapText_MainProc(string name)
    {
        for (var looks = 0; (looks = FieldIsQuiet() ? looks + 1 : 0) == 0 || EventManager.Instance.CheckNowEvtPlaying() && looks < LooksAtWaiters;)
            for (var frame = 0; frame < MAP_TEXT_ROOT_CHECK_COUNT; frame++)
                yield return null;
        Fill(name);
        m_mapTextGroup.Alpha = 0;
        m_mapTextGroup.Object.Active = true;
        for (var fade = Util.Fade(m_mapTextGroup, 1, MAP_TEXT_FADE_IN_TIME); fade.MoveNext();)
            yield return null;
        var time = Engine.Current.Time;
        for (var end = time.Now + MAP_TEXT_SHOW_TIME; time.Now < end;)
            yield return null;
        for (var fade = Util.Fade(m_mapTextGroup, 0, MAP_TEXT_FADE_OUT_TIME); fade.MoveNext();)
            yield return null;
        m_mapTextGroup.Object.Active = false;
    }

    bool FieldIsQuiet() => !Get<MapScene>()!.LiesInFront(Layer.Way) && EventManager.Instance is var events && !events.CheckNowEvtActing()
        && !events.CheckInputStop() && !FadeManager.Instance.CheckNowFadeProc();

    void Fill(string name)
    {
        var save = SaveDataManager.Instance;
        var used = 0;
        if (!m_map_text_come_back_btl)
            AddPlate(name, MAP_TEXT_RECT_COR_SIZE_W);
        var names = used;
        AddNews(save.Quest_CheckStoryNew(), QUEST_STORY_NEW_ID);
        AddNews(save.Quest_CheckNewRelease(), QUEST_NEW_RELEASE_DIALOG_ID);
        AddNews(save.Quest_CheckNewClear(), QUEST_NEW_CLEAR_DIALOG_ID);
        if (used > names)
            AudioManager.Instance.SE_Play(ConstantName.SE_QUEST_NOTIFICATION);
        for (; used < _plates.Length; used++)
            _plates[used].Object.Parent!.Active = false;

        void AddNews(bool isNew, int text)
        {
            if (isNew)
                AddPlate(GetLocaleText(text), MAP_TEXT_RECT_COR_SIZE_W_2);
        }

        void AddPlate(string text, float margin)
        {
            var label = _plates[used];
            label.Text = text;
            var plate = label.Object.Parent!;
            plate.Rect.Sized(label.Measure(text).X + margin, PlateHeight).At(0, -Top - used * (PlateHeight + Kit.Gap));
            plate.Active = true;
            used++;
        }
    }
}
