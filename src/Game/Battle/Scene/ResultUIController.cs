/*
 * Shows the spoils of a won battle and leads the player out of it. The constructor works out the
 * rewards, grants the spoils, builds the screen and starts the fade; from then on MainProc has to
 * be called once a frame to move m_proc_type along. UpdateUIAtRate counts gold and experience up,
 * FindNews fills a queue of messages, and RequestNext shows them one by one until RequestFinish
 * grants the experience and leaves the battle. Begin stamps the start time against which Passed
 * measures a phase.
 */
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>
/// What a victory has brought: gold and things at once, experience when the player goes on. He sees it count up; a tap shows the end of
/// it, the next one tells what was learned, and then leads back to the field.
/// </summary>
public sealed class ResultUIController
{
    const int ScreenOrder = 2;
    const int TowerTop = 50;
    const float FADE_TIME = 0.13f, DATA_ADD_TIME = 1.5f;

    /// <summary>
    /// The phases run in this order. Without news, RequestNext goes from DataAdd straight to Over,
    /// for which MainProc has no case, so further taps start nothing.
    /// </summary>
    enum Proc { FadeIn, DataAdd, Dialog, Over }

    readonly BattleScene _scene;
    readonly Rewards _rewards;
    readonly ResultChara[] m_main, m_sub;
    readonly Queue<string> _news = [];
    UiRect _screen = null!;
    Label m_gold_text = null!;
    Proc m_proc_type;
    bool _counted;
    double _start;

    public ResultUIController(BattleScene scene)
    {
        _scene = scene;
        var (battle, save) = (scene.Rules, scene.Rules.Save);
        AudioManager.Instance.BGM_Stop();
        AudioManager.Instance.BGM_Play(BgmNames.GetFileName(ConstantName.JINGLE_RESULT), -1, -1, true);
        // Worked out once and kept, so that the count, the list of drops and the later grant of
        // experience share one result. It has to precede Build, which lists the drops.
        _rewards = Rewards.Calculate(battle.Data, RewardTerms.Of(battle), battle.Random);
        _rewards.GrantSpoils(battle);

        var party = battle.m_player_datas.Select(static member => member.m_self_id).ToArray();
        // Those who may join the party but did not fight get small panels, which count up the same
        // experience.
        var home = Enumerable.Range(0, CHARA_MAX).Where(id => save.Party_CheckCanEntry(id) && !party.Contains(id)).ToArray();
        // Build fills both arrays, so they need their lengths before it runs.
        m_main = new ResultChara[party.Length];
        m_sub = new ResultChara[home.Length];
        Build(party, home);
        // The gold label is built empty and the count begins only after the fade, so the starting
        // figures are set here.
        UpdateUIAtRate(0);
        Begin(Proc.FadeIn);
        UIManager.Instance.SetEventSystemEnable(true);
    }

    /// <summary>One frame.</summary>
    public void MainProc()
    {
        var click = TouchManager.Instance.CheckTouch(eTouch.Click, false) || GamePadController.PUSH_CIRCLE_ONE()
            || GamePadController.PUSH_CROSS_ONE();
        switch (m_proc_type)
        {
            case Proc.FadeIn:
                _screen.Object.Get<CanvasGroup>()!.Alpha = Passed(FADE_TIME);
                // A tap cuts the fade short. It cannot end the count as well, since one case runs
                // per frame.
                if (click || Passed(FADE_TIME) >= 1)
                    Begin(Proc.DataAdd);
                break;
            // Runs until a tap or the end of the 1.5 seconds forces the rate to 1. _counted then
            // shuts this case, and the next one waits for a fresh tap.
            case Proc.DataAdd when Passed(DATA_ADD_TIME) is var passed && !_counted:
                // A tap may have left the fade unfinished, for instance at alpha 0.5 after 0.065
                // seconds.
                _screen.Object.Get<CanvasGroup>()!.Alpha = 1;
                _counted = click || passed >= 1;
                UpdateUIAtRate(_counted ? 1 : passed);
                break;
            case Proc.DataAdd when click:
                FindNews();
                RequestNext();
                break;
            case Proc.Dialog:
                UIManager.Instance.m_sysmes_ctrl.InputProcess();
                break;
        }
        // Outside the switch, so that the staging of a new level is not cut off when a dialog
        // opens.
        foreach (var member in m_main)
            member.LevelUpStaging();
        foreach (var member in m_sub)
            member.LevelUpStaging();
    }

    void Begin(Proc proc) => (m_proc_type, _start) = (proc, Engine.Current.Time.Now);

    /// <summary>
    /// The share of the phase that has gone by, held between 0 and 1: 0.75 seconds into
    /// DATA_ADD_TIME give 0.5.
    /// </summary>
    float Passed(float time) => Math.Clamp((float)(Engine.Current.Time.Now - _start) / time, 0, 1);

    void UpdateUIAtRate(float rate)
    {
        // The cast cuts fractions off: 301 gold at rate 0.5 show as 150.
        m_gold_text.Text = GetLocaleText(UTIL_ADD_GOLD_ID).Replace("【金額】", Util.ConvertSeparator_1000((int)(_rewards.Gold * rate)));
        // With |= each panel is updated even when rose is already true; || would leave the later
        // ones behind. However many rise in one frame, the sound is requested once.
        var rose = false;
        foreach (var member in m_main)
            rose |= member.UpdateUI((int)(_rewards.Exp * rate));
        foreach (var member in m_sub)
            rose |= member.UpdateUI((int)(_rewards.Exp * rate));
        if (rose)
            AudioManager.Instance.SE_Play(ConstantName.SE_LEVEL_UP);
    }

    /// <summary>What the new levels have taught: passive slots, skills, passives, for one character after the other.</summary>
    void FindNews()
    {
        // The levels are read from the panels, which have had their update at rate 1 by now;
        // RequestFinish grants the experience only after the messages.
        var data = _scene.Rules.Data;
        foreach (var member in m_main.Concat(m_sub).OrderBy(static x => x.m_id))
        {
            var (id, from, to) = (member.m_id, member.LevelBefore, member.m_level_prev);
            if (to <= from)
                continue;
            for (var slot = 0; slot < 2; slot++)
                if (data.Chara_CheckLearnSlot(id, slot, from, to))
                    Tell(RESULT_RELEASE_SLOT_ID, id, "");
            foreach (var (skill, result) in data.Chara_CheckLearnResultSkill(id, from, to))
                Tell(result == eLearnResult.Learned ? RESULT_SKILL_LEARN_ID : RESULT_SKILL_STR_ID, id, data.Skill_GetName(skill));
            foreach (var (psv, result) in data.Chara_CheckLearnResultPsv(id, from, to))
                Tell(result == eLearnResult.Learned ? RESULT_PSV_LEARN_ID : RESULT_PSV_STR_ID, id, data.Psv_GetName(psv));
        }

        // With an empty what, as for slots, the message is just the sentence with the name.
        void Tell(int text, int id, string what) => _news.Enqueue(
            GetLocaleText(text).Replace("【キャラクター名】", data.Chara_GetName(id, true)) + (what == "" ? "" : $"%r%r<size=44>{what}</size>"));
    }

    /// <summary>
    /// Passes itself to the dialog as its Yes action, so each confirmation brings the next message.
    /// Two messages make two dialogs; the third call finds the queue empty and ends the screen.
    /// </summary>
    void RequestNext()
    {
        if (!_news.TryDequeue(out var news))
        {
            RequestFinish();
            return;
        }
        Begin(Proc.Dialog);
        AudioManager.Instance.SE_Play(ConstantName.SE_SKILL_LEARN);
        UIManager.Instance.m_sysmes_ctrl.Register(new SysMes(news)
        {
            Scene = SysMes.eSceneType.Battle,
            YesText = GetLocaleText(RESULT_CHECK_BUTTON_ID),
            Yes = RequestNext,
            UseBackFilter = true,
            FilterTouchCancel = true,
        });
    }

    void RequestFinish()
    {
        Begin(Proc.Over);
        // Done ahead of both ways out, so that the save has the experience before the scene is
        // left.
        _rewards.GrantExp(_scene.Rules.Save, _scene.Rules.Data);
        var save = _scene.Rules.Save;
        // A boss beaten on level 50 completes the climb. The return keeps the ordinary end of
        // battle from being requested too, and this fade does not depend on the battle speed.
        if (_scene.Rules.Encounter.RogueBoss && save.Rogue_CheckEnable() && save.Rogue_GetLevel() == TowerTop)
        {
            _scene.FadeToBlack(0.5f);
            _scene.GotoRogue(success: true);
            return;
        }
        _scene.FadeToBlack(0.5f * _scene.Speed.GetBtlSpeed());
        _scene.RequestTurnChange(BattleState.TURN_BATTLE_END);
    }

    /// <summary>
    /// The callback works on its parameter, because _screen is assigned only when Kit.Screen
    /// returns. It also sets m_gold_text and the panels, which the constructor's first
    /// UpdateUIAtRate needs.
    /// </summary>
    void Build(int[] party, int[] home) => _screen = Kit.Screen(_scene.Object, "Result", ScreenOrder, screen =>
    {
        screen.Object.Get<CanvasGroup>()!.Alpha = 0;
        screen.Box("back").Fill().Fill(Kit.Shade);
        var window = screen.Box("window").Window();
        Line(window, "title", 28, 90).Text(BATTLE_WIN_TEXT_ID, 72, Kit.Orange);

        var gold = window.Box("gold").Sized(520, 64);
        gold.Pin(1, 1).At(-56, -40);
        gold.Row();
        gold.Box("name").Fill(left: 24).Text(HELP_GOLD_TITLE_ID, Kit.TextSmall, alignment: new(0, 0.5f));
        m_gold_text = gold.Box("text").Fill(right: 24).Text("", 40, alignment: new(1, 0.5f));
        if (_scene.Rules.Encounter.GoldSpecial)
        {
            var damage = window.Box("total_dmg").Sized(560, 64);
            damage.Pin(0, 1).At(56, -40);
            damage.Text(GetLocaleText(RESULT_TOTAL_DMG_ID).Replace("【数値】", Util.ConvertSeparator_1000(_scene.Rules.Encounter.GoldDamage)),
                Kit.TextSmall, alignment: new(0, 0.5f));
        }

        var space = Line(window, "chara_space", 140, ResultChara.Height);
        // Centres the row: three members stand at -1, 0 and 1 times Pitch, two at -0.5 and 0.5.
        for (var i = 0; i < party.Length; i++)
            m_main[i] = new ResultChara(space, (i - (party.Length - 1) / 2f) * ResultChara.Pitch, party[i], small: false);
        var sub = Line(window, "sub_chara_space", 150 + ResultChara.Height, ResultChara.SmallHeight);
        // The pitch shrinks when many are at home, to keep them within the line: twenty get at
        // most 75 each.
        for (var i = 0; i < home.Length; i++)
            m_sub[i] = new ResultChara(sub, (i - (home.Length - 1) / 2f) * Math.Min(ResultChara.SmallPitch, 1500f / home.Length), home[i], small: true);

        // With nobody at home, the list of items moves up by the height of the small panels.
        var top = home.Length > 0 ? 190 + ResultChara.Height + ResultChara.SmallHeight : 190 + ResultChara.Height;
        Line(window, "item_title", top, 48).Text(RESULT_ITEM_TITLE_ID, Kit.TextNormal, Kit.Green);
        // The window's height follows from how far down the drops reach, so it is set last.
        window.Sized(1640, ItemUISetting(window, top + 56) + 48);
    });

    /// <summary>What was found, in two columns; answers how far down they reach.</summary>
    float ItemUISetting(UiRect window, float top)
    {
        const float Width = 720, Height = 60;
        if (_rewards.Drops.Count == 0)
            Line(window, "item_none", top, Height).Text(UTIL_NOT_LIST_ID);
        for (var i = 0; i < _rewards.Drops.Count; i++)
        {
            var (name, icon) = ItemOf(_rewards.Drops[i]);
            var row = window.Box("item").Sized(Width, Height);
            // The columns lie at -372 and 372, and the last of an odd number goes in the middle. i
            // / 2 is a whole division, so drops 2 and 3 share the second row.
            row.Pin(0.5f, 1).At(i == _rewards.Drops.Count - 1 && i % 2 == 0 ? 0 : (i % 2 - 0.5f) * (Width + 24), -top - i / 2 * (Height + 6));
            row.Row();
            var picture = row.Box("icon").Sized(48, 48);
            picture.Pin(0, 0.5f).At(16, 0);
            picture.Object.Add(new Image { Sprite = ItemIcons.Current[icon] });
            row.Box("name").Fill(left: 80).Text(name, Kit.TextSmall, alignment: new(0, 0.5f));
            row.Box("count").Fill(right: 24).Text(
                GetLocaleText(UTIL_ITEM_COUNT_ID).Replace("【個数】", $"{_rewards.Drops[i].Count}"), Kit.TextSmall, alignment: new(1, 0.5f));
        }
        // An empty list still takes one row, for its notice; five drops take three, 198 high.
        return top + Math.Max(1, (_rewards.Drops.Count + 1) / 2) * (Height + 6);
    }

    (string Name, int Icon) ItemOf(Drop drop)
    {
        var data = _scene.Rules.Data;
        // Drops of this kind carry the id of a passive raised by DROP_PSV_ADD, which has to come
        // off before either lookup.
        return drop.Kind == ITEM_KIND_SKILL
            ? (data.Psv_GetName(drop.Id - Drop.DROP_PSV_ADD), data.m_psv_i[drop.Id - Drop.DROP_PSV_ADD, PSV_I_ICON_ID])
            : (data.Item_GetName(drop.Id), data.Item_GetIcon(drop.Id));
    }

    static UiRect Line(UiRect window, string name, float down, float height)
    {
        var line = window.Box(name).Sized(1540, height);
        // Offsets count upwards from the pinned top edge, hence the minus.
        return line.Pin(0.5f, 1).At(0, -down);
    }
}
