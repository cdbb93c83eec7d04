/*
 * Shows the title picture with its music and then a flashing notice that asks for a touch. Created
 * starts the music and the loading and builds both images unseen; Step waits for the picture,
 * fades it in, and afterwards sets the notice's alpha in each frame. The state only moves forward,
 * from 0 to 2, and stays at 2.
 */
using System.Numerics;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The title: its picture, its music, and the wish to be touched.</summary>
public sealed class TitleScene : BaseScene
{
    const int TURN_LOAD_WAIT = 0, TURN_FADE_IN_WAIT = 1, TURN_TOUCH_SCREEN = 2;

    const float FADE_IN_TIME = 1.5f, TOUCH_SCREEN_FLASH_SPEED = 0.9f, TOUCH_SCREEN_ADD_SIZE = 50;

    AssetLoad<Texture> _picture = null!;
    RawImage m_bg = null!;
    CanvasGroup m_touch_screen = null!;
    double m_end_time;

    public override eUserSceneKind SelfKind => eUserSceneKind.Title;

    protected override void Created()
    {
        base.Created();
        AudioManager.Instance.BGM_Play(BgmNames.GetFileName(0), -1, -1, false);
        _picture = Engine.Current.Assets.Load<Texture>(Texture_Names.GetFileName(78));
        Kit.Screen(Object, "Title", 0, screen =>
        {
            // Disabled until the texture has come, so that no empty image is drawn.
            m_bg = screen.Box("bg").Fill().Object.Add(new RawImage { Enabled = false });
            var notice = screen.Box("touch").Sized(400, 80);
            notice.Pin(0.5f, 0).At(0, 40);
            notice.DarkWindow();
            m_touch_screen = notice.Object.Add(new CanvasGroup { Alpha = 0 });
            var text = notice.Box("text").Fill().Text(TITLE_TOUCH_SCREEN_ID, color: Kit.Paper);
            notice.Size = text.Measure(GetLocaleText(TITLE_TOUCH_SCREEN_ID)) + new Vector2(TOUCH_SCREEN_ADD_SIZE);
        });
    }

    protected override void Step()
    {
        // During a change of scene the states stand still.
        if (IsNowSceneChange())
            return;
        var time = Engine.Current.Time;
        switch (m_turn_state)
        {
            case TURN_LOAD_WAIT when _picture.Done:
                (m_bg.Texture, m_bg.Enabled) = (_picture.Result, true);
                FadeManager.Instance.FadeIn(FADE_IN_TIME);
                // The fade runs by itself; this only notes when it will be over, 1.5 seconds from
                // now in real time.
                m_end_time = time.Real + FADE_IN_TIME;
                m_turn_state = TURN_FADE_IN_WAIT;
                break;
            case TURN_FADE_IN_WAIT when time.Real >= m_end_time:
                m_turn_state = TURN_TOUCH_SCREEN;
                break;
            case TURN_TOUCH_SCREEN:
                // Swings between 0 and 1, at 0.9 per second about 1.1 seconds each way.
                m_touch_screen.Alpha = Util.PingPong(time.Now * TOUCH_SCREEN_FLASH_SPEED, 1);
                break;
        }
    }
}
