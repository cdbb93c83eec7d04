/*
 * Runs the battle script commands that show effects or let time pass, and hands every other
 * command on to the rules. Play and Wait are iterators: Run registers them with the scene's
 * Events, and BattleScene.Step runs no state while EvtKeep_Push returns true. EV_BATTLE_WAIT goes
 * to the scene's TurnPresentation instead.
 */
using System.Collections;
using System.Numerics;
using Fernway.Effects;
using Fernway.Script;
using static Fernway.Script.EventNames;

namespace Fernway.Battle;

/// <summary>What a script can show in a battle, besides talk. What it does to the fighters is the rules' work.</summary>
sealed class BattleShowCommands(BattleScene scene, BattleCommands rules) : ICommands
{
    public bool Run(EventSlot slot, EventNames command)
    {
        switch (command)
        {
            case EV_BATTLE_TARGET_EFF:
                // ToArray fixes the choice now, while Play looks up the places only once the
                // effect is loaded.
                var targets = rules.Battle_SelectTarget(slot.ReadShort(), slot.ReadShort()).ToArray();
                var effect = slot.ReadShort();
                // The first one is seen alone, the others together.
                if (targets.Length > 0)
                    scene.Events.EvtKeep_Register(Play(effect, targets[..1]));
                if (targets.Length > 1)
                    scene.Events.EvtKeep_Register(Play(effect, targets[1..]));
                return false;
            case EV_BATTLE_CENTER_EFF:
                scene.Events.EvtKeep_Register(Play(slot.ReadShort(), []));
                return true;
            case EV_BATTLE_TALK_WAIT:
                scene.Events.EvtKeep_Register(Wait(slot.GetReadEvent_FloatToShort()));
                return true;
            case EV_BATTLE_WAIT:
                scene.Show.SetWaitEvent(slot.GetReadEvent_FloatToShort());
                return true;
            default:
                return rules.Run(slot, command);
        }
    }

    /// <summary>An effect on fighters, or without any in the middle of the screen.</summary>
    IEnumerator Play(int effect, BaseData[] targets)
    {
        while (!scene.Show.LoadEffect_Prev(effect))
            yield return null;
        Vector3[] places = targets.Length == 0
            ? [scene.View.Middle]
            : [.. targets.Select(target => scene.HudOf(target).GetEffectCreatePosition())];
        EffectViewCtrl? last = null;
        foreach (var place in places)
        {
            last = scene.Show.Effect_Create(effect, place, delay: 0);
            last?.PlayWaiting();
        }
        // Only the effect created last is watched. If Effect_Create gave null for it, the
        // comparison with false fails and Play ends at once.
        while (last?.PlayEndCheck() == false)
            yield return null;
    }

    /// <summary>
    /// At fast speed each frame counts double, so 2 seconds pass in 1. The speed is read anew in
    /// each frame, and zero or less ends without a wait.
    /// </summary>
    IEnumerator Wait(float seconds)
    {
        for (; seconds > 0; seconds -= Engine.Current.Time.Delta * (scene.Speed.m_btl_speed + 1))
            yield return null;
    }
}
