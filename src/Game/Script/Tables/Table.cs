using static Fernway.Script.EventNames;

namespace Fernway.Script;

public sealed partial class LoadDataManager
{
    /// <summary>The event file that holds all tables.</summary>
    public const string TableFile = "ev_data";

    /// <summary>A table: the name of its eventer, the command that loads it, and its layout.</summary>
    public sealed record Table(string Name, EventNames Command, Action<LoadDataManager, TableStream> Visit);

    /// <summary>All tables, in the order in which they are loaded.</summary>
    public static readonly IReadOnlyList<Table> Tables =
    [
        new("EXP", EV_LOAD_EXP, static (t, s) => t.Exp_Load(s)),
        new("GROW", EV_LOAD_GROW, static (t, s) => t.Grow_Load(s)),
        new("CHARA_STATUS", EV_LOAD_STATUS, static (t, s) => t.Chara_Load(s)),
        new("JOB", EV_LOAD_JOB, static (t, s) => t.Job_Load(s)),
        new("WEAPON", EV_LOAD_WEAPON, static (t, s) => t.Equip_Load(s, EQUIP_KIND_WEAPON, WEAPON_ID_SUB, "weapon")),
        new("ARMOR", EV_LOAD_ARMOR, static (t, s) => t.Equip_Load(s, EQUIP_KIND_ARMOR, ARMOR_ID_SUB, "armour")),
        new("RING", EV_LOAD_RING, static (t, s) => t.Equip_Load(s, EQUIP_KIND_RING, RING_ID_SUB, "ring")),
        new("MATERIAL", EV_LOAD_MATERIAL, static (t, s) => t.Mat_Load(s)),
        new("SKILL", EV_LOAD_SKILL, static (t, s) => t.Skill_Load(s)),
        new("PASSIVE", EV_LOAD_PASSIVE, static (t, s) => t.Psv_Load(s)),
        new("ENEMY", EV_LOAD_ENEMY, static (t, s) => t.Load_EnemyData(s)),
        new("NPC_RES", EV_LOAD_NPC_RES, static (t, s) => t.Load_NPC_Res(s)),
        new("EFFECT", EV_LOAD_EFFECT, static (t, s) => t.Eff_Load(s)),
        new("SHOP", EV_LOAD_SHOP, static (t, s) => t.Shop_Load(s)),
        new("TREASURE", EV_LOAD_TREASURE, static (t, s) => t.Load_TreasureData(s)),
        new("MAP_DATA", EV_LOAD_MAP_DATA, static (t, s) => t.Load_MapData(s)),
        new("MAP_TEXT", EV_LOAD_MAP_TEXT, static (t, s) => t.Load_MapTextData(s)),
        new("MAP_EFF", EV_LOAD_MAP_EFF, static (t, s) => t.MapEff_Load(s)),
        new("MAP_ICON", EV_LOAD_MAP_ICON, static (t, s) => t.Load_MapIconData(s)),
        new("ENC_LIST", EV_LOAD_ENC_LIST, static (t, s) => t.Enc_List_Load(s)),
        new("ENCOUNT", EV_LOAD_ENCOUNTER, static (t, s) => t.Enc_Tbl_Load(s)),
        new("ENC_SP", EV_LOAD_ENC_SP, static (t, s) => t.Enc_SP_Load(s)),
        new("WARP", EV_LOAD_WARP, static (t, s) => t.Load_WarpData(s)),
        new("QUEST", EV_LOAD_QUEST, static (t, s) => t.Quest_Load(s)),
        new("ROGUE_LIKE", EV_LOAD_ROGUE_LIKE, static (t, s) => t.Rogue_Load(s)),
        new("IMG_EFF", EV_LOAD_IMG_EFF, static (t, s) => t.ImgEff_Load(s)),
        new("LIGHT", EV_LOAD_LIGHT, static (t, s) => t.Light_Load(s)),
        new("STORY", EV_LOAD_STORY, static (t, s) => t.Story_Load(s)),
        new("MONSTER_ALBUM", EV_LOAD_MONSTER_ALBUM, static (t, s) => t.Monster_Load(s)),
    ];
}
