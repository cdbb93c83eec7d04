namespace Fernway.Script;

public sealed partial class LoadDataManager
{
    /// <summary>The event file that holds all tables.</summary>
    public const string TableFile = "ev_data";

    /// <summary>A table: the name of its eventer, the command that loads it, and its layout.</summary>
    public sealed record Table(string Name, Command Command, Action<LoadDataManager, TableStream> Visit);

    /// <summary>All tables, in the order in which they are loaded.</summary>
    public static readonly IReadOnlyList<Table> Tables =
    [
        new("EXP", Command.LOAD_EXP, static (t, s) => t.Exp_Load(s)),
        new("GROW", Command.LOAD_GROW, static (t, s) => t.Grow_Load(s)),
        new("CHARA_STATUS", Command.LOAD_STATUS, static (t, s) => t.Chara_Load(s)),
        new("JOB", Command.LOAD_JOB, static (t, s) => t.Job_Load(s)),
        new("WEAPON", Command.LOAD_WEAPON, static (t, s) => t.Equip_Load(s, EQUIP_KIND_WEAPON, WEAPON_ID_SUB)),
        new("ARMOR", Command.LOAD_ARMOR, static (t, s) => t.Equip_Load(s, EQUIP_KIND_ARMOR, ARMOR_ID_SUB)),
        new("RING", Command.LOAD_RING, static (t, s) => t.Equip_Load(s, EQUIP_KIND_RING, RING_ID_SUB)),
        new("MATERIAL", Command.LOAD_MATERIAL, static (t, s) => t.Mat_Load(s)),
        new("SKILL", Command.LOAD_SKILL, static (t, s) => t.Skill_Load(s)),
        new("PASSIVE", Command.LOAD_PASSIVE, static (t, s) => t.Psv_Load(s)),
        new("ENEMY", Command.LOAD_ENEMY, static (t, s) => t.Load_EnemyData(s)),
        new("NPC_RES", Command.LOAD_NPC_RES, static (t, s) => t.Load_NPC_Res(s)),
        new("EFFECT", Command.LOAD_EFFECT, static (t, s) => t.Eff_Load(s)),
        new("SHOP", Command.LOAD_SHOP, static (t, s) => t.Shop_Load(s)),
        new("TREASURE", Command.LOAD_TREASURE, static (t, s) => t.Load_TreasureData(s)),
        new("MAP_DATA", Command.LOAD_MAP_DATA, static (t, s) => t.Load_MapData(s)),
        new("MAP_TEXT", Command.LOAD_MAP_TEXT, static (t, s) => t.Load_MapTextData(s)),
        new("MAP_EFF", Command.LOAD_MAP_EFF, static (t, s) => t.MapEff_Load(s)),
        new("MAP_ICON", Command.LOAD_MAP_ICON, static (t, s) => t.Load_MapIconData(s)),
        new("ENC_LIST", Command.LOAD_ENC_LIST, static (t, s) => t.Enc_List_Load(s)),
        new("ENCOUNT", Command.LOAD_ENCOUNTER, static (t, s) => t.Enc_Tbl_Load(s)),
        new("ENC_SP", Command.LOAD_ENC_SP, static (t, s) => t.Enc_SP_Load(s)),
        new("WARP", Command.LOAD_WARP, static (t, s) => t.Load_WarpData(s)),
        new("QUEST", Command.LOAD_QUEST, static (t, s) => t.Quest_Load(s)),
        new("ROGUE_LIKE", Command.LOAD_ROGUE_LIKE, static (t, s) => t.Rogue_Load(s)),
        new("IMG_EFF", Command.LOAD_IMG_EFF, static (t, s) => t.ImgEff_Load(s)),
        new("LIGHT", Command.LOAD_LIGHT, static (t, s) => t.Light_Load(s)),
        new("STORY", Command.LOAD_STORY, static (t, s) => t.Story_Load(s)),
        new("MONSTER_ALBUM", Command.LOAD_MONSTER_ALBUM, static (t, s) => t.Monster_Load(s)),
    ];
}
