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
    const int FirstMaterial = 300;

    static SaveDataManager Save => SaveDataManager.Instance;

    public bool Run(EventSlot slot, EventNames command)
    {
        switch (command)
        {
            case EV_MONEY_CHECK: slot.JumpIf(Save.User_GetGold() >= slot.ReadInt(), slot.ReadByte()); break;
            case EV_MONEY_ADD: Save.User_AddGold(slot.ReadInt()); break;
            case EV_MONEY_SUB: Save.User_AddGold(-slot.ReadInt()); break;
            case EV_LEVEL_SET: Save.Chara_SetLevel(slot.ReadShort(), slot.ReadShort()); break;
            case EV_LEVEL_ADD:
                var chara = slot.ReadShort();
                Save.Chara_SetLevel(chara, Save.Chara_GetLevel(chara) + slot.ReadShort());
                break;
            case EV_MAT_ADD: Save.Item_NewAdd(ITEM_KIND_MATERIAL, ReadMaterial(slot), slot.ReadShort()); break;
            case EV_MAT_CHECK:
                slot.JumpIf(Save.Items.m_mat_sh[ReadMaterial(slot), MAT_SH_COUNT] >= slot.ReadShort(), slot.ReadByte());
                break;
            case EV_STORY_ON:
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

    static int ReadMaterial(EventSlot slot) => slot.ReadShort() - FirstMaterial is var material && (uint)material < MATERIAL_SIZE
        ? material
        : throw new ScriptFault($"thing {material + FirstMaterial} is no material");
}
