/*
 * Lets scripts test and change what the save data holds: gold, levels, materials, jobs and story
 * flags. Run reads the operands and calls the save manager directly; the tests end in JumpIf,
 * which gets the condition and then the jump operand. Everything is done at once and returns
 * false, except opening the job window, which returns true.
 */
using Fernway.Field;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.EventNames;

namespace Fernway.Scenario;

/// <summary>Gold, levels, things, jobs, and how far the story is.</summary>
sealed class GameCommands(EventManager events) : ICommands
{
    static SaveDataManager Save => SaveDataManager.Instance;

    public bool Run(EventSlot slot, EventNames command)
    {
        switch (command)
        {
            // The amount is read before the jump operand, and both are read whether or not it
            // jumps. Exactly enough counts: 500 gold passes a check for 500.
            case EV_MONEY_CHECK: slot.JumpIf(Save.User_GetGold() >= slot.ReadInt(), slot.ReadByte()); break;
            case EV_MONEY_ADD: Save.User_AddGold(slot.ReadInt()); break;
            case EV_MONEY_SUB: Save.User_AddGold(-slot.ReadInt()); break;
            case EV_LEVEL_SET: Save.Chara_SetLevel(slot.ReadShort(), slot.ReadShort()); break;
            case EV_LEVEL_ADD:
                // Kept in a local because it is needed twice; a second read would take the next
                // operand. Level 5 with an operand of 3 gives 8.
                var chara = slot.ReadShort();
                Save.Chara_SetLevel(chara, Save.Chara_GetLevel(chara) + slot.ReadShort());
                break;
            case EV_MAT_ADD: ReadMaterial(slot).Give(); break;
            case EV_MAT_CHECK:
                var wanted = ReadMaterial(slot);
                slot.JumpIf(wanted.Held >= wanted.Count, slot.ReadByte());
                break;
            case EV_STORY_ON:
                // The flag is set first, so that the quest update and the map's texts already find
                // it on.
                events.Flags[slot.ReadShort()] = true;
                Save.Quest_AllUpdate();
                MapCommands.TellNews();
                break;
            case EV_JOB_UI:
                UserSceneManager.Instance.GetScene<MapScene>()?.Job_RequestProcStart();
                return true;
            case EV_JOB_ON: Save.Job_SetEnable(slot.ReadShort(), true); break;
            case EV_JOB_CHECK: slot.JumpIf(Save.Job_CheckEnable(slot.ReadShort(), false), slot.ReadByte()); break;
            case EV_JOB_CHECK_MAX_LV: slot.JumpIf(Save.Job_CheckMaxLevel(slot.ReadShort()), slot.ReadByte()); break;
            default: throw ScriptFault.Unhandled(command);
        }
        return false;
    }

    /// <summary>
    /// The first pattern matches whatever comes and only names the goods, so that the fault can
    /// quote the id. The id limit itself is excluded.
    /// </summary>
    static Goods ReadMaterial(EventSlot slot) =>
        Goods.Item(slot.ReadShort(), slot.ReadShort()) is var goods
        && goods is { Kind: ITEM_KIND_MATERIAL, Id: < LoadDataManager.MAT_ID_SUB + MATERIAL_SIZE }
            ? goods
            : throw new ScriptFault($"thing {goods.Id} is no material");
}
