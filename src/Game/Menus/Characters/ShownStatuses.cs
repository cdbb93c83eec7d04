using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The ten statuses that the menus show of a character, in their order, each with the interface text that names it.</summary>
static class ShownStatuses
{
    public static readonly IReadOnlyList<(int Name, int Type)> All =
    [
        (UTIL_HP_ID, STATUS_HP), (UTIL_SP_ID, STATUS_SP), (UTIL_PHYSICAL_ID, STATUS_STAMINA), (UTIL_ATTACK_ID, STATUS_AT),
        (UTIL_GUARD_ID, STATUS_DF), (UTIL_SPEED_ID, STATUS_SPEED), (UTIL_CRITICAL_ID, STATUS_CR),
        (UTIL_CRITICAL_DAMAGE_ID, STATUS_CR_AT), (UTIL_SPLIT_ID, STATUS_SPLIT), (UTIL_AVOID_ID, STATUS_AVOID),
    ];
}
