using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Field;

/// <summary>Of equipment and passive skills the party carries only so many. Everything else finds room.</summary>
public static class FullPocket
{
    /// <summary>Tells the player when there is no room for something, which must not be given then.</summary>
    /// <returns>Whether there is none.</returns>
    public static bool Refuses(Reward reward)
    {
        var kind = reward.Type switch
        {
            LoadDataManager.eTreasureType.Item => Item_GetKindAtID(reward.Id),
            LoadDataManager.eTreasureType.Skill => ITEM_KIND_SKILL,
            _ => ITEM_KIND_MATERIAL,
        };
        if (SaveDataManager.Instance.Item_CheckEquipFreeSpace(kind, 1, kind == ITEM_KIND_SKILL ? reward.Id : -1))
            return false;
        UIManager.Instance.SysMes_Register(
            new SysMes(GetLocaleText(MAP_TREASURE_CANT_GET_TEXT_ID).Replace("【アイテム】", GetLocaleText(UTIL_WEAPON_ID + kind)))
            {
                Scene = SysMes.eSceneType.Field,
                YesText = GetLocaleText(MAP_TREASURE_CANT_GET_BTN_ID),
            });
        return true;
    }
}
