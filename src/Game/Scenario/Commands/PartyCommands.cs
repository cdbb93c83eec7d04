/*
 * Changes who is in the party, keeps the temporary groups A, B and C, and runs the window in which
 * the player edits them. Run marks the party as changed and then calls the save manager; the map's
 * characters are not touched, except after EV_PARTY_EDIT_END, when Dress loads the sheets and sets
 * the animations. The editing commands return true, the others false.
 */
using Fernway.Field;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.EventNames;

namespace Fernway.Scenario;

/// <summary>Who belongs to the party, and the groups that it splits into for a while. On the map it shows after the next scene.</summary>
sealed class PartyCommands(StagedScene scene) : ICommands
{
    static SaveDataManager Save => SaveDataManager.Instance;
    static MapScene? Field => UserSceneManager.Instance.GetScene<MapScene>();

    public bool Run(EventSlot slot, EventNames command)
    {
        // Set before the switch and so by each command that comes here, even by a check that
        // changes nothing.
        scene.m_party_changed = true;
        switch (command)
        {
            case EV_PARTY_ADD or EV_PARTY_ADD_OVER:
                Save.Party_Entry(slot.ReadShort(), command == EV_PARTY_ADD_OVER);
                Save.Party_Align();
                break;
            case EV_PARTY_ADD_AT:
                Save.Party_Entry(slot.ReadShort(), slot.ReadShort(), -1);
                Save.Party_Align();
                break;
            case EV_PARTY_SWAP: Save.Party_ChangeNumber(slot.ReadShort(), slot.ReadShort()); break;
            case EV_PARTY_REMOVE_AT: Save.Party_Release(slot.ReadShort()); break;
            case EV_PARTY_REMOVE: Save.Party_ReleaseAtCharaID(slot.ReadShort()); break;
            case EV_PARTY_JOIN: Save.Chara_NewEntry(slot.ReadShort()); break;
            case EV_PARTY_LEAVE: Save.Chara_Release(slot.ReadShort(), removeEquipment: true); break;
            case EV_PARTY_ACTIVE or EV_PARTY_INACTIVE:
                Save.Chara_SetActive(slot.ReadShort(), command == EV_PARTY_ACTIVE);
                break;
            case EV_PARTY_LOCK or EV_PARTY_UNLOCK:
                Save.Chara_SetPartyLock(slot.ReadShort(), command == EV_PARTY_LOCK);
                break;
            case EV_PARTY_LOCK_NOW: Save.Party_NowEntryCharaLock(); break;
            case EV_PARTY_UNLOCK_ALL: Save.Chara_AllPartyLockRelease(); break;
            case EV_PARTY_CHECK:
                // Here the jump operand comes before the character, the reverse of JumpIf's
                // parameters. The local keeps the reading order right; written inline, the two
                // would be swapped.
                var inside = slot.ReadByte();
                slot.JumpIf(Save.Party_SearchID(slot.ReadShort()), inside);
                break;
            case EV_PARTY_CHECK_AT:
                var there = slot.ReadByte();
                // A result of -1 means no match, and the script goes on without a jump.
                slot.JumpIf(Save.Party_CheckEntryChara(slot.ReadShort(), slot.ReadShort()) != -1, there);
                break;
            case EV_PARTY_TEMP_RESET: Save.Party_ResetTemp(); break;
            case EV_PARTY_SET_A or EV_PARTY_SET_B or EV_PARTY_SET_C:
                // The group is found by subtraction: EV_PARTY_SET_A gives 0 and so
                // PARTY_KIND_SH_ID_TEMP_A, and B has to give 1. The A, B and C names must
                // therefore stay consecutive, in step with the party kinds. The copy and edit
                // commands count in the same way.
                foreach (var chara in slot.ReadList())
                    Save.Party_TempInitialize(command - EV_PARTY_SET_A + PARTY_KIND_SH_ID_TEMP_A, chara);
                break;
            case EV_PARTY_COPY_A or EV_PARTY_COPY_B or EV_PARTY_COPY_C:
                Save.Party_TempCopy(command - EV_PARTY_COPY_A + PARTY_KIND_SH_ID_TEMP_A);
                break;
            case EV_PARTY_EDIT:
                Field?.PartyEdit_SetEnable(-1);
                return true;
            case EV_PARTY_EDIT_A or EV_PARTY_EDIT_B or EV_PARTY_EDIT_C:
                Field?.PartyEdit_SetEnable(command - EV_PARTY_EDIT_A + PARTY_KIND_SH_ID_TEMP_A);
                return true;
            case EV_PARTY_EDIT_WAIT or EV_PARTY_EDIT_END:
                // PartyEdit_MainProc is called on each pass and gives true while editing goes on;
                // without a map there is no wait. EV_PARTY_EDIT_WAIT leaves the window in place,
                // and only EV_PARTY_EDIT_END takes it away.
                if (!slot.WaitWhile(Field?.PartyEdit_MainProc() == true) && command == EV_PARTY_EDIT_END)
                {
                    // While Dress waits for the sheets, the command is run again from the top, so
                    // this and PartyEdit_MainProc must bear being called once more after the
                    // window has gone.
                    Field?.PartyEdit_Destroy();
                    Dress(slot);
                }
                return true;
            default: throw ScriptFault.Unhandled(command);
        }
        return false;
    }

    /// <summary>New members are seen as soon as their sheets are loaded, without a staged scene between.</summary>
    static void Dress(EventSlot slot)
    {
        // Called again on each pass of the wait, so it has to cope with a load that is already
        // running.
        UserCacheManager.Instance.PartyXmls_Load();
        if (!slot.WaitWhile(UserCacheManager.Instance.PartyXmls_CheckLoading()))
            CharacterManager.Instance.Player_AllAnimSetting();
    }
}
