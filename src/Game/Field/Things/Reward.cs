using Fernway.Save;
using Fernway.Ui;
using static Fernway.Script.LoadDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Field;

/// <summary>What the party gets from a chest or a script.</summary>
public readonly record struct Reward(eTreasureType Type, int Id, int Count, int StrengthLevel = 0)
{
    /// <summary>What of it goes into the inventory.</summary>
    Goods? AsGoods => Type switch
    {
        eTreasureType.Item => Goods.Item(Id, Count),
        eTreasureType.Skill => Goods.Passive(Id),
        _ => null,
    };

    /// <summary>Tells the player when there is no room for it. Then it must not be given.</summary>
    public bool IsRefused()
    {
        if (AsGoods?.Refusal is not { } reason)
            return false;
        UIManager.Instance.SysMes_Register(
            new SysMes(reason) { Scene = SysMes.eSceneType.Field, YesText = GetLocaleText(MAP_TREASURE_CANT_GET_BTN_ID) });
        return true;
    }

    /// <summary>Writes it into the save.</summary>
    /// <returns>The row of equipment that is stronger than usual, which tells how strong; else -1.</returns>
    public int ItemGetProc()
    {
        var save = SaveDataManager.Instance;
        if (AsGoods is { } goods)
        {
            var row = goods.Give();
            if (StrengthLevel == 0 || row == -1)
                return -1;
            save.Item_SetStrengthLevel(goods.Kind, row, StrengthLevel);
            return row;
        }
        switch (Type)
        {
            case eTreasureType.Gold:
                save.User_AddGold(Count);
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
