using System.Collections;
using System.Numerics;
using Fernway.Battle;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Script;
using static Fernway.Script.EventNames;

namespace Fernway.Scenario;

/// <summary>Talk in speech balloons. The script stands still until the player has read it.</summary>
sealed class TalkCommands : ICommands
{
    /// <summary>In place of a chip: the edge of what the player sees, negative ones left and below.</summary>
    const int WIN_POS_CAMERA_OUTLINE_CODE = 9999;

    /// <summary>How much of the view balloons at its edges leave free on either side.</summary>
    const float ViewGuide = 0.05f;

    const int MES_TARGET_TYPE_BTL_PLAYER_ID = 3, MES_TARGET_TYPE_BTL_PLAYER_ORDER = 4, MES_TARGET_TYPE_BTL_ENEMY_ORDER = 5,
        MES_TARGET_TYPE_BTL_ENEMY_ID = 6;

    /// <summary>So many speeches can wait for their turn in a battle; more are dropped.</summary>
    const int MES_HOLD_LENGTH = 30;

    /// <summary>The speeches that wait, and the battle that they belong to.</summary>
    (BattleScene? Battle, int Count) _held;

    static HukidashiManager Balloons => HukidashiManager.Instance;

    public bool Run(EventSlot slot, EventNames command)
    {
        switch (command)
        {
            case >= EV_TALK and <= EV_TALK_PLAYER_FRAME:
                Talk_Entry(slot, command);
                break;
            case EV_TALK_BATTLE or EV_TALK_BATTLE_FRAME:
                Talk_Battle_HoldListRegister(slot, command);
                break;
            case EV_TALK_SHOW or EV_TALK_HIDE:
                Balloons.ChangeAllListShowState(slot.ReadShort(), command == EV_TALK_SHOW);
                break;
            case EV_TALK_SHOW_ALL or EV_TALK_HIDE_ALL:
                Balloons.ChangeAllListShowState(-1, command == EV_TALK_SHOW_ALL);
                break;
            default:
                throw ScriptFault.Unhandled(command);
        }
        return true;
    }

    void Talk_Entry(EventSlot slot, EventNames command)
    {
        var (speaker, anchor) = (slot.ReadShort(), slot.ReadShort());
        var people = CharacterManager.Instance;
        people.Player_Stop();
        people.HideEmotion(true);
        var target = Talk_GetTarget(command, speaker);
        // A speaker who is not on the map is heard from the middle of the view.
        var place = command is EV_TALK_POS or EV_TALK_POS_FRAME
            ? PointOfView(slot.ReadShort(), slot.ReadShort())
            : Camera.Main?.Center ?? Vector2.Zero;
        var frame = command is EV_TALK_FRAME or EV_TALK_POS_FRAME or EV_TALK_PLAYER_FRAME
            ? (eFrameType)slot.ReadShort()
            : eFrameType.Default;
        var speech = new Speech(speaker, slot.ReadEvent_String(), slot.ReadEvent_String())
        {
            Target = target, Place = place, Anchor = anchor, Frame = frame,
        };
        Balloons.RegisterInList(speech, HukidashiManager.eSceneType.Map);
    }

    static SceneObject? Talk_GetTarget(EventNames command, int speaker) => command switch
    {
        EV_TALK or EV_TALK_FRAME => CharacterManager.Instance.NPC_GetCtrl(speaker)?.Object,
        EV_TALK_PLAYER or EV_TALK_PLAYER_FRAME => CharacterManager.Instance.MainPlayer_GetCtrl()?.Object,
        _ => null,
    };

    /// <summary>What a fighter says waits for its turn in the battle's presentation. Outside a battle it is dropped.</summary>
    void Talk_Battle_HoldListRegister(EventSlot slot, EventNames command)
    {
        var (kind, id, notFound, anchor) = (slot.ReadShort(), slot.ReadShort(), slot.ReadShort(), slot.ReadShort());
        var frame = command == EV_TALK_BATTLE_FRAME ? (eFrameType)slot.ReadShort() : eFrameType.Default;
        var speech = new Speech(0, slot.ReadEvent_String(), slot.ReadEvent_String()) { Anchor = anchor, Frame = frame };
        if (UserSceneManager.Instance.GetScene<BattleScene>() is not { } battle)
            return;
        var waiting = _held.Battle == battle ? _held.Count : 0;
        if (waiting == MES_HOLD_LENGTH)
            return;
        _held = (battle, waiting + 1);
        battle.Events.EvtKeep_Register(Talk_Entry_Battle(battle, MES_TARGET_TYPE_BTL_PLAYER_ID + kind, id, notFound == 1, speech));
    }

    /// <summary>The speaker is looked for only now, as fighters may have fallen meanwhile. The battle waits for the reader.</summary>
    IEnumerator Talk_Entry_Battle(BattleScene battle, int targetType, int id, bool orFirstLiving, Speech speech)
    {
        const int firstEnemyBalloon = 100;
        _held.Count--;
        var side = battle.Rules.Side(party: targetType is MES_TARGET_TYPE_BTL_PLAYER_ID or MES_TARGET_TYPE_BTL_PLAYER_ORDER);
        var speaker = targetType switch
        {
            MES_TARGET_TYPE_BTL_PLAYER_ID or MES_TARGET_TYPE_BTL_ENEMY_ID => Array.Find(side, fighter => fighter.m_self_id == id),
            MES_TARGET_TYPE_BTL_PLAYER_ORDER or MES_TARGET_TYPE_BTL_ENEMY_ORDER => side.ElementAtOrDefault(id),
            _ => null,
        };
        if (orFirstLiving)
            speaker ??= Array.Find(side, static fighter => fighter.m_now_alive);
        if (speaker == null)
            yield break;
        Balloons.RegisterInList(speech with
        {
            Speaker = speaker.m_ctrl_index + (speaker.m_self_player ? 0 : firstEnemyBalloon),
            Target = battle.HudOf(speaker).GetMessageWindowGuide(),
        }, HukidashiManager.eSceneType.Battle);
        while (Balloons.AnalyzingIsCheck)
            yield return null;
    }

    static Vector2 PointOfView(int x, int y)
    {
        var place = Util_Game.ConvertGridToMapCoordinate(x, y);
        if (Math.Abs(x) != WIN_POS_CAMERA_OUTLINE_CODE && Math.Abs(y) != WIN_POS_CAMERA_OUTLINE_CODE
            || Camera.Main is not { View: var view })
            return place;
        var margin = view.Width * ViewGuide;
        return new Vector2(At(x, place.X, view.X + margin, view.Right - margin), At(y, place.Y, view.Y, view.Top));

        static float At(int chip, float at, float low, float high) => chip switch
        {
            WIN_POS_CAMERA_OUTLINE_CODE => high,
            -WIN_POS_CAMERA_OUTLINE_CODE => low,
            _ => Math.Clamp(at, low, high),
        };
    }
}
