using System.Collections;

namespace Fernway.Field;

// How a battle begins: a flash, and the field melts into black.
public sealed partial class MapScene
{
    const float FlashTime = 0.15f, MeltTime = 1.25f, MostDisplacement = 0.65f;

    Routine? _transition;

    /// <summary>The party stands before enemies, of whom the cache knows. Whoever shows battles takes over from here.</summary>
    public event Action? BattleWanted;

    /// <summary>The field still melts.</summary>
    public bool Btl_CheckEff() => _transition is { Running: true };

    /// <param name="_eff_skip">Without the flash and the melting.</param>
    /// <param name="_eff_only">Without a battle: the screen stays black for whatever the script does next.</param>
    public void Btl_StartProc(bool _eff_skip, bool _eff_only)
    {
        if (Btl_CheckEff() || BattleWanted == null)
            return;
        m_turn_state = TURN_BTL;
        UserCacheManager.Instance.m_now_encounter_proc = true;
        var people = CharacterManager.Instance;
        people.Player_Stop();
        people.HideEmotion(_hide_keep: false);
        Ui.UI_HideProc(_fade_skip: false, _input_active_skip: false);
        _transition = Run(Btl_Proc(_eff_skip, _eff_only));
    }

    IEnumerator Btl_Proc(bool withoutEffect, bool withoutBattle)
    {
        if (!withoutEffect)
            for (var melting = Melt(); melting.MoveNext();)
                yield return null;
        if (withoutBattle)
        {
            UserCacheManager.Instance.m_now_encounter_proc = false;
            m_turn_state = TURN_MAIN;
            yield break;
        }
        m_turn_state = TURN_LEAVING;
        SaveDataCreate();
        BattleWanted!();
    }

    IEnumerator Melt()
    {
        AudioManager.Instance.SE_Play(ConstantName.SE_ENCOUNTER);
        var (fades, time) = (FadeManager.Instance, Engine.Current.Time);
        fades.FadeOut(FlashTime, _color: Color.White, _max: 0.5f);
        while (fades.CheckNowFadeProc())
            yield return null;
        fades.FadeIn(FlashTime, _max: 0.5f);
        while (fades.CheckNowFadeProc())
            yield return null;
        for (var end = time.Now + FlashTime; time.Now < end;)
            yield return null;

        // A quarter of the size is enough for what is about to melt.
        using var picture = Camera.Main!.Capture((int)Screen.Width / 4, (int)Screen.Height / 4);
        var material = ShaderBinderManager.Instance.GetMaterial(ShaderBinderID.NoiseBlur_Vertical)!;
        var screen = Kit.Screen(Object, "Melting field", order: 3, screen =>
            screen.Box("picture").Fill().Object.Add(new RawImage { Texture = picture, Material = material }));
        fades.FadeOut(MeltTime, _color: Color.Black);
        for (var start = time.Now; time.Now < start + MeltTime;)
        {
            material.Set("_Displacement_Value", (float)(time.Now - start) / MeltTime * MostDisplacement);
            yield return null;
        }
        screen.Object.DestroyNow();
    }
}
