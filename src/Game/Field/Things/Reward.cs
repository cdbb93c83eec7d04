using Fernway.Save;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Field;

/// <summary>Something that the party gets. Gold has no id; of equipment and skills there is one.</summary>
public readonly record struct Reward(eTreasureType Type, int Id, int Count, int StrengthLevel = 0)
{
    public bool IsMaterial => Type == eTreasureType.Item && Id >= MAT_ID_SUB;

    /// <summary>Writes it into the save.</summary>
    /// <returns>The row of equipment that is stronger than usual, which tells how strong; else -1.</returns>
    public int ItemGetProc()
    {
        var save = SaveDataManager.Instance;
        switch (Type)
        {
            case eTreasureType.Gold:
                save.User_AddGold(Count);
                break;
            case eTreasureType.Item when IsMaterial:
                save.Item_NewAdd(ITEM_KIND_MATERIAL, Id - MAT_ID_SUB, Count);
                break;
            case eTreasureType.Item:
                var kind = Item_GetKindAtID(Id);
                var row = save.Item_NewAdd(kind, Id, Count);
                if (StrengthLevel == 0 || row == -1)
                    break;
                save.Item_SetStrengthLevel(kind, row, StrengthLevel);
                return row;
            case eTreasureType.Skill:
                save.Item_NewAdd(ITEM_KIND_SKILL, Id, Count);
                break;
            case eTreasureType.Friend:
                save.Chara_NewEntry(Id, save.Rogue_CheckEnable());
                break;
            case eTreasureType.Job:
                save.Job_SetEnable(Id, true);
                break;
        }
        return -1;
    }
}
