using System.Collections;
using System.Numerics;

namespace Fernway.Scenario;

/// <summary>Talk in speech balloons. The script stands still until the player has read it.</summary>
sealed class TalkCommands(EventManager events) : ICommands
{
    /// <summary>In place of a chip: the edge of what the player sees, negative ones left and below.</summary>
    const int WIN_POS_CAMERA_OUTLINE_CODE = 9999;

    /// <summary>How much of the view balloons at its edges leave free on either side.</summary>
    const float ViewGuide = 0.05f;

    readonly SkippedCommands _others = new();

    static HukidashiManager Balloons => HukidashiManager.Instance;

    public bool Run(EventSlot slot, Command command)
    {
        switch (command)
        {
            // What another script says is read first.
            case >= Command.TALK and <= Command.TALK_PLAYER_FRAME when Balloons.AnalyzingIsCheck && events.MessagePlayEventer != slot.Number:
                return slot.WaitWhile(true);
            case >= Command.TALK and <= Command.TALK_PLAYER_FRAME:
                CharacterManager.Instance.Player_Stop();
                CharacterManager.Instance.HideEmotion(true);
                events.MessagePlayEventer = slot.Number;
                Balloons.RegisterInList(ReadSpeech(slot, command), HukidashiManager.eSceneType.Map);
                break;
            case Command.TALK_BATTLE or Command.TALK_BATTLE_FRAME:
                if (ReadBattleSpeech(slot, command) is { } speech)
                    UserSceneManager.Instance.GetScene<BattleScene>()!.Events.EvtKeep_Register(Say(speech));
                break;
            case Command.TALK_SHOW or Command.TALK_HIDE:
                Balloons.ChangeAllListShowState(slot.ReadShort(), command == Command.TALK_SHOW);
                break;
            case Command.TALK_SHOW_ALL or Command.TALK_HIDE_ALL:
                Balloons.ChangeAllListShowState(-1, command == Command.TALK_SHOW_ALL);
                break;
            default:
                _others.Run(slot, command);
                break;
        }
        return true;
    }

    static Speech ReadSpeech(EventSlot slot, Command command)
    {
        var (speaker, anchor) = (slot.ReadShort(), slot.ReadShort());
        var people = CharacterManager.Instance;
        var target = command switch
        {
            Command.TALK or Command.TALK_FRAME => people.NPC_Search(speaker)?.Object,
            Command.TALK_PLAYER or Command.TALK_PLAYER_FRAME => people.Leader?.Object,
            _ => null,
        };
        // Whoever is missing is heard all the same.
        var place = command is Command.TALK_POS or Command.TALK_POS_FRAME
            ? PointOfView(slot.ReadShort(), slot.ReadShort())
            : Camera.Main?.Center ?? Vector2.Zero;
        var frame = command is Command.TALK_FRAME or Command.TALK_POS_FRAME or Command.TALK_PLAYER_FRAME
            ? (eFrameType)slot.ReadShort()
            : eFrameType.Default;
        return new Speech(speaker, slot.ReadText(), slot.ReadText()) { Target = target, Place = place, Anchor = anchor, Frame = frame };
    }

    /// <summary>What a fighter says. Null when he is not there, and nobody is to speak for him.</summary>
    static Speech? ReadBattleSpeech(EventSlot slot, Command command)
    {
        const int ByCharacter = 0, ByPlace = 1, ByEnemyPlace = 2, ByEnemy = 3, Enemies = 100;
        var (kind, id, notFound, anchor) = (slot.ReadShort(), slot.ReadShort(), slot.ReadShort(), slot.ReadShort());
        var frame = command == Command.TALK_BATTLE_FRAME ? (eFrameType)slot.ReadShort() : eFrameType.Default;
        var (name, text) = (slot.ReadText(), slot.ReadText());
        if (UserSceneManager.Instance.GetScene<BattleScene>() is not { } battle)
            return null;
        var side = battle.Rules.Side(party: kind is ByCharacter or ByPlace);
        var speaker = kind switch
        {
            ByCharacter or ByEnemy => Array.Find(side, fighter => fighter.m_self_id == id),
            ByPlace or ByEnemyPlace => side.ElementAtOrDefault(id),
            _ => null,
        };
        if (notFound == 1)
            speaker ??= Array.Find(side, static fighter => fighter.m_now_alive);
        return speaker == null ? null : new Speech(speaker.m_ctrl_index + (speaker.m_self_player ? 0 : Enemies), name, text)
        {
            Target = battle.HudOf(speaker).MessageWindowGuide, Anchor = anchor, Frame = frame,
        };
    }

    /// <summary>The battle goes on when it is read.</summary>
    static IEnumerator Say(Speech speech)
    {
        Balloons.RegisterInList(speech, HukidashiManager.eSceneType.Battle);
        while (Balloons.AnalyzingIsCheck)
            yield return null;
    }

    static Vector2 PointOfView(int x, int y)
    {
        var place = Util_Game.ConvertGridToMapCoordinate(x, y);
        if (Math.Abs(x) != WIN_POS_CAMERA_OUTLINE_CODE && Math.Abs(y) != WIN_POS_CAMERA_OUTLINE_CODE || Camera.Main is not { View: var view })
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
