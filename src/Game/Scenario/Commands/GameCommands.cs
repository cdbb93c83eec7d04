using static Fernway.Save.SaveDataManager;

namespace Fernway.Scenario;

/// <summary>Gold, levels, things, jobs, and how far the story is.</summary>
sealed class GameCommands(EventManager events) : ICommands
{
    const int FirstMaterial = 300;

    static SaveDataManager Save => SaveDataManager.Instance;

    public bool Run(EventSlot slot, Command command)
    {
        switch (command)
        {
            case Command.MONEY_CHECK: slot.JumpIf(Save.User_GetGold() >= slot.ReadInt(), slot.ReadByte()); break;
            case Command.MONEY_ADD: Save.User_AddGold(slot.ReadInt()); break;
            case Command.MONEY_SUB: Save.User_AddGold(-slot.ReadInt()); break;
            case Command.LEVEL_SET: Save.Chara_SetLevel(slot.ReadShort(), slot.ReadShort()); break;
            case Command.LEVEL_ADD:
                var chara = slot.ReadShort();
                Save.Chara_SetLevel(chara, Save.Chara_GetLevel(chara) + slot.ReadShort());
                break;
            case Command.MAT_ADD: Save.Item_NewAdd(ITEM_KIND_MATERIAL, ReadMaterial(slot), slot.ReadShort()); break;
            case Command.MAT_CHECK:
                slot.JumpIf(Save.Items.m_mat_sh[ReadMaterial(slot), MAT_SH_COUNT] >= slot.ReadShort(), slot.ReadByte());
                break;
            case Command.STORY_ON:
                events.Flags[slot.ReadShort()] = true;
                Save.Quest_AllUpdate();
                MapCommands.TellNews();
                break;
            case Command.JOB_UI:
                UserSceneManager.Instance.GetScene<MapScene>()?.Job_RequestProcStart();
                return true;
            case Command.JOB_ON: Save.Job_SetEnable(slot.ReadShort(), true); break;
            case Command.JOB_CHECK: slot.JumpIf(Save.Job_CheckEnable(slot.ReadShort(), false), slot.ReadByte()); break;
            case Command.JOB_CHECK_MAX_LV: slot.JumpIf(Save.Job_CheckMaxLevel(slot.ReadShort()), slot.ReadByte()); break;
            default: throw ScriptFault.Unhandled(command);
        }
        return false;
    }

    static int ReadMaterial(EventSlot slot) => slot.ReadShort() - FirstMaterial is var material && (uint)material < MATERIAL_SIZE
        ? material
        : throw new ScriptFault($"thing {material + FirstMaterial} is no material");
}
