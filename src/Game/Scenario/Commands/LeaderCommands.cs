using System.Numerics;

namespace Fernway.Scenario;

/// <summary>What scripts can do with the leader and those who follow him.</summary>
sealed class LeaderCommands : ICommands
{
    /// <summary>From where somebody stands on a chip into its middle: there the way search knows it by.</summary>
    static readonly Vector2 ToCentre = new(0, Util_Game.ChipSize / 2);

    static CharacterManager People => CharacterManager.Instance;

    public bool Run(EventSlot slot, Command command) =>
        People.Leader.Live() is { } leader ? Direct(leader, slot, command) : slot.PassOver(command);

    static bool Direct(MainPlayerController leader, EventSlot slot, Command command)
    {
        switch (command)
        {
            case Command.PLAYER_MOVE or Command.PLAYER_MOVE_FIX:
                leader.Tgt_Register(slot.ReadPlace() + ToCentre);
                break;
            case Command.PLAYER_MOVE_DIR or Command.PLAYER_MOVE_DIR_FIX:
                leader.Tgt_Register(leader.Place + slot.ReadWay() + ToCentre);
                break;
            case Command.PLAYER_MOVE_WAIT: return slot.WaitWhile(leader.OnRoute);
            case Command.PLAYER_ANIM_WAIT: return slot.WaitWhile(leader.Graphic.Ctrl!.PlayCount < slot.ReadShort());
            case Command.PLAYER_PARTY_CALL:
                slot.WaitWhile(!People.Player_PartyCall());
                return true;
            case Command.PLAYER_POS_NPC or Command.PLAYER_PARTY_POS_NPC:
                People.Party_SetPositionToNpc(slot.ReadShort(), command == Command.PLAYER_POS_NPC);
                return true;

            case Command.PLAYER_POS: leader.Move_SetPosition(slot.ReadPlace()); return false;
            case Command.PLAYER_STOP: People.Player_Stop(); return false;
            case Command.PLAYER_DIR: Turn(leader, slot.ReadDirection().GetVector()); return false;
            case Command.PLAYER_DIR_NPC:
                if (People.NPC_Search(slot.ReadShort()) is { } person)
                    Turn(leader, person.Place - leader.Place);
                return false;
            case Command.PLAYER_SHOW or Command.PLAYER_PARTY_SHOW or Command.PLAYER_PARTY_HIDE:
                People.Player_AllSetActive(command != Command.PLAYER_PARTY_HIDE);
                return false;
            case Command.PLAYER_EMO:
                var (feelings, feeling) = (slot.ReadShort(), slot.ReadShort());
                leader.Graphic.SetEmoXml(UserCacheManager.Instance.EmoXml_GetXml(feelings), feeling);
                return false;
            case Command.PLAYER_EMO_END: leader.Graphic.RevertPrevXml(); return false;
        }
        if (command is Command.PLAYER_MOVE_FIX or Command.PLAYER_MOVE_DIR_FIX)
            People.Player_AnimDirectionFixed(slot.ReadDirection());
        return true;
    }

    static void Turn(MainPlayerController leader, Vector2 way) =>
        leader.Graphic.SetAnimationFromDirection(way, eFixActionType.Idle, force: true);
}
