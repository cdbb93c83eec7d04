/*
 * Runs the title as a chain of states, from loading through the wait for a touch and the menu to
 * the fade out. Created starts the loads and builds the view, the terms, the news and the touch
 * notice; Step then handles one state per frame. Wait sets a state together with the time that it
 * or its first input has to wait for. The menu is made only after the touch, and StepMenu in the
 * other half of the class serves it. The scene ends by raising Left, whose listener has to do the
 * actual change.
 */
using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Frame.AssetNames;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The title: an evening over Fernway, its music, and after a touch the ways into the game.</summary>
public sealed partial class TitleScene : BaseScene
{
    const int TURN_LOAD_WAIT = 0, TURN_FADE_IN_WAIT = 1, TURN_TOUCH_SCREEN = 2, TURN_MAIN_FADE_IN_WAIT = 3, TURN_MAIN = 4,
        TURN_LOAD_FADE_OUT_WAIT = 5, TURN_MAP_LOAD_AFTER = 99;

    const float FADE_IN_TIME = 1.5f, TOUCH_SCREEN_WAIT_TIME = 0.6f, MAIN_FADE_IN_TIME = 0.3f, LOAD_FADE_OUT_TIME = 1;
    const float TOUCH_SCREEN_FLASH_SPEED = 0.9f, TOUCH_SCREEN_ADD_SIZE = 50;

    AssetLoad<Texture> _picture = null!;
    AssetLoad<KeyframeData> _effect = null!;
    TitleView _view = null!;
    CanvasGroup m_touch_screen = null!;
    double m_end_time;

    /// <summary>The player wants to play: a new game (true), or the one that is loaded.</summary>
    public event Action<bool>? Left;

    public override eUserSceneKind SelfKind => eUserSceneKind.Title;

    protected override void Created()
    {
        base.Created();
        AudioManager.Instance.BGM_Play(BgmNames.GetFileName(0), -1, -1, false);
        var assets = Engine.Current.Assets;
        _picture = assets.Load<Texture>(Texture_Names.GetFileName(78));
        _effect = assets.Load<KeyframeData>(EffTitle_Names.GetFileName((int)LocaleManager.Language));
        UserCacheManager.Instance.PartyUtilXml_Load();
        _view = new TitleView(Object);
        // The command is read when the player agrees, not here, so the latest choice is the one
        // repeated.
        _consent = new ConsentWindow(Object, OverlayOrder, () => Main_RequestChangeMap(m_cmd_select, eulaCancel: true));
        m_brenk_news = Object.Add<NewsView>();
        m_brenk_news.Create(LocaleManager.Language == eLocaleLanguage.JP ? "ja" : "en");
        m_brenk_news.Show();
        Kit.Screen(Object, "Main", 0, screen =>
        {
            var text = GetLocaleText(TITLE_TOUCH_SCREEN_ID);
            var notice = screen.Box("touch").DarkWindow();
            m_touch_screen = notice.Object.Add(new CanvasGroup { Alpha = 0 });
            var label = notice.Box("text").Fill().Text(text, color: Kit.Paper);
            notice.Size = label.Measure(text) + new Vector2(TOUCH_SCREEN_ADD_SIZE);
            notice.Pin(0.5f, 0).At(0, 40);
        });
    }

    protected override void Destroyed()
    {
        // Drops the effects that TitleView made under TYPE_TITLE. The manager itself may already
        // be gone when the scene is torn down, hence InstanceOrNull.
        SpriteEffectManager.InstanceOrNull?.DataClear(SpriteEffectManager.TYPE_TITLE);
        base.Destroyed();
    }

    protected override void Step()
    {
        if (IsNowSceneChange())
            return;
        var time = Engine.Current.Time;
        switch (m_turn_state)
        {
            // The picture, the effect and the party data are loaded side by side, and the fade in
            // waits for the last of them.
            case TURN_LOAD_WAIT when _picture.Done && _effect.Done && !UserCacheManager.Instance.PartyUtilXml_CheckLoading():
                // One cleared game in any slot is enough to light the lamp.
                var cleared = Enumerable.Range(0, SaveDataManager.SLOT_LENGTH).Any(Save.Slot_GetGameClear);
                _view.Show(_picture.Result, _effect.Result, lampLit: cleared);
                FadeManager.Instance.FadeIn(FADE_IN_TIME);
                Wait(FADE_IN_TIME, TURN_FADE_IN_WAIT);
                break;
            case TURN_FADE_IN_WAIT when time.Real >= m_end_time:
                // The next state begins at once and the notice flashes, but a touch counts only
                // when these 0.6 seconds are over.
                Wait(TOUCH_SCREEN_WAIT_TIME, TURN_TOUCH_SCREEN);
                break;
            case TURN_TOUCH_SCREEN:
                // At 0.9 per second the notice takes about 1.1 seconds to appear and as long to
                // vanish.
                m_touch_screen.Alpha = Util.PingPong(time.Now * TOUCH_SCREEN_FLASH_SPEED, 1);
                WaitForTouch();
                break;
            case TURN_MAIN_FADE_IN_WAIT:
                // The rest falls from 1 to 0 within 0.3 seconds: with 0.15 seconds to go, alpha is
                // 0.5. At 0 the alpha is 1, which also makes the menu usable.
                var left = Util.Remaining(m_end_time, time.Real, MAIN_FADE_IN_TIME);
                _menu!.Alpha = 1 - left;
                if (left > 0)
                    break;
                // Presses from before the menu was ready must not count as its first command.
                UIManager.Instance.ResetButtonData();
                m_turn_state = TURN_MAIN;
                break;
            case TURN_MAIN:
                StepMenu();
                break;
            case TURN_LOAD_FADE_OUT_WAIT when time.Real >= m_end_time:
                // No case handles this state, so Left is raised once and not again in the next
                // frame.
                m_turn_state = TURN_MAP_LOAD_AFTER;
                UIManager.Instance.SetEventSystemEnable(true);
                m_brenk_news.RequestDestroy();
                Left?.Invoke(m_cmd_select == CMD_KIND_NEW);
                break;
        }
    }

    void Wait(float seconds, int next) => (m_end_time, m_turn_state) = (Engine.Current.Time.Real + seconds, next);

    void WaitForTouch()
    {
        // An open question, such as the one about quitting, takes the frame, so its answer is not
        // also taken for the touch.
        if (MenuMessage.Step())
            return;
        if (GamePadController.PUSH_CROSS_ONE())
            AskToQuit();
        else if (Engine.Current.Time.Real >= m_end_time && IsTouched())
        {
            AudioManager.Instance.SE_Play(ConstantName.SE_CHANGE);
            m_touch_screen.Object.Active = false;
            // Whether a save exists is asked at this moment, and it decides if the menu offers to
            // continue and to load.
            _menu = new TitleMenu(Object, AutoSaveExists);
            Wait(MAIN_FADE_IN_TIME, TURN_MAIN_FADE_IN_WAIT);
        }
    }

    static bool IsTouched() =>
        GamePadController.PUSH_CIRCLE_ONE() || TouchManager.Instance.CheckTouch(eTouch.Click, uiTouchCancel: false);
}
