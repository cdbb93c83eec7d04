using Fernway.Effects;
using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Frame.ConstNames;

namespace Fernway.Field;

// The way into a battle: a white flash, and the field melts into black.
public sealed partial class MapScene
{
    const int MeltOrder = 20;

    bool m_btl_eff_skip, m_btl_eff_only, m_btl_eff_start;

    /// <summary>The flash and the melt, stepped by <see cref="Btl_Proc"/>.</summary>
    IEnumerator<object?>? _transition;

    /// <summary>The transition has ended, and <see cref="UserCacheManager"/> knows the enemies: the battle scene may come.</summary>
    public event Action? BattleWanted;

    /// <summary>True from a request until the field has melted.</summary>
    public bool Btl_CheckEff() => m_btl_eff_start;

    /// <summary>Stops the field and begins the battle. During a transition that plays alone, it takes its place.</summary>
    /// <param name="effSkip">Without the flash and the melt.</param>
    /// <param name="effOnly">Without a battle: the screen stays black for what the script does next, until that uncovers it or ends.</param>
    public void Btl_StartProc(bool effSkip, bool effOnly)
    {
        if (SetOut(TURN_BTL_INIT))
            (m_btl_eff_skip, m_btl_eff_only, m_btl_eff_start) = (effSkip, effOnly, true);
    }

    void Btl_Proc_Init()
    {
        // The balloon of whoever asked for the battle is still closing.
        if (EventManager.Instance.BalloonIsUp())
            return;
        m_turn_state = TURN_BTL;
        UserCacheManager.Instance.m_now_encounter_proc = true;
        CharacterManager.Instance.HideEmotion(hideKeep: false);
        if (m_btl_eff_skip)
            return;
        _transition = FlashAndMelt();
        _transition.MoveNext();
    }

    void Btl_Proc()
    {
        if (_transition?.MoveNext() == true)
            return;
        EndTransition();
        m_btl_eff_start = false;
        if (m_btl_eff_only)
        {
            StayBlack();
            return;
        }
        m_turn_state = TURN_BTL_AFTER;
        SaveDataCreate();
        BattleWanted?.Invoke();
    }

    /// <summary>Until the script uncovers the screen, or has ended with all that it has started.</summary>
    void StayBlack()
    {
        if (FadeManager.Instance is var fades && (fades.CheckNowFadeProc() || fades.IsCovered && _guide?.Line.Holds(Holding.Picture) == true))
            return;
        m_btl_eff_only = UserCacheManager.Instance.m_now_encounter_proc = false;
        m_turn_state = TURN_INIT;
    }

    /// <summary>Releases the captured picture, also when the melt is cut short.</summary>
    void EndTransition()
    {
        _transition?.Dispose();
        _transition = null;
    }

    IEnumerator<object?> FlashAndMelt()
    {
        AudioManager.Instance.SE_Play(ConstantName.SE_ENCOUNTER);
        var (fades, time) = (FadeManager.Instance, Engine.Current.Time);
        fades.FadeOut(ENC_FLASH_SPEED, color: Color.White, max: ENC_FLASH_MAX_LIMIT);
        while (fades.CheckNowFadeProc())
            yield return null;
        fades.FadeIn(ENC_FLASH_SPEED, max: ENC_FLASH_MAX_LIMIT);
        while (fades.CheckNowFadeProc())
            yield return null;
        for (var end = time.Now + ENC_FLASH_AFTER_WAIT; time.Now < end;)
            yield return null;

        // A quarter of the size is enough for what is about to melt.
        using var picture = Camera.Main!.Capture((int)Screen.Width / 4, (int)Screen.Height / 4);
        var material = ShaderBinderManager.Instance.GetMaterial(ShaderBinderID.NoiseBlur_Vertical)!;
        var screen = Kit.Screen(Object, "Melting field", MeltOrder, screen =>
            screen.Box("picture").Fill().Object.Add(new RawImage { Texture = picture, Material = material }));
        CharacterManager.Instance.ImgEff_SetEnable(false);
        fades.FadeOut(ENC_POST_TIME, color: Color.Black);
        try
        {
            for (var start = time.Now; time.Now < start + ENC_POST_TIME;)
            {
                var share = Util.Map_Clamp((float)(time.Now - start), 0, ENC_POST_TIME, 0, 1);
                material.Set("_Displacement_Value", share * ENC_POST_NOISE_MAX);
                yield return null;
            }
        }
        finally
        {
            screen.Object.Destroy();
            CharacterManager.InstanceOrNull?.ImgEff_SetEnable(true);
        }
    }
}
