/*
 * Numbers the buttons so that a press, carried in sButtonData, can name the one it came from; a
 * name without a number takes the one before it plus one, so a name put in mid-run shifts those
 * behind it up to the next written number.
 */
namespace Fernway.Ui;

/// <summary>The buttons that there is one of, in blocks by screen.</summary>
public enum eButtonUniqueType
{
    /// <summary>
    /// Lies outside the blocks and is what sButtonData starts with; 0, the enum's default, has no
    /// name.
    /// </summary>
    None = -1,

    Map_PadChange = 1000, Map_GotoMenu, Map_FrontCheck, Map_Minimap,

    Shop_Buy = 1500, Shop_Sell,

    Menu_Back = 2000, Menu_Top_Chara, Menu_Top_Item, Menu_Top_Party, Menu_Top_Quest, Menu_Top_TitleBack, Menu_Top_System,
    Menu_Top_Shop, Menu_Top_NULL, Menu_Top_Sys_Config, Menu_Top_Sys_Save, Menu_Top_Sys_Load, Menu_Top_EffectRestart,
    Menu_Top_Monster, Menu_Char_Change = 2030, Menu_Char_Equip, Menu_Char_Strength, Menu_Char_ChangeEquip, Menu_Char_Auto,
    Menu_Char_Next, Menu_Char_Prev, Menu_Char_Equip_Strength, Menu_Char_Equip_Change, Menu_Char_Skill, Menu_Char_Psv,
    Menu_Item_Use = 2100, Menu_Item_Dump, Menu_Item_Strength, Menu_Item_Equip, Menu_Quest_Get = 2150,

    Menu_Common_Next = 3000, Menu_Common_Prev, Menu_Common_Change, Menu_Common_Next_1, Menu_Common_Prev_1, Menu_Common_Next_2,
    /// <summary>
    /// ButtonTabAnimation stacks tabs by their number, lower in front, so the order from 3100 to
    /// 3104 matters.
    /// </summary>
    Menu_Common_Prev_2, Menu_Common_Tab_0 = 3100, Menu_Common_Tab_1, Menu_Common_Tab_2, Menu_Common_Tab_3, Menu_Common_Tab_4,
    Menu_Common_Yes = 3150, Menu_Common_No, Menu_Common_Sort, Menu_Common_Rot_0 = 3200, Menu_Common_Rot_1, Menu_Common_Rot_2,
    Menu_Common_Slot_0 = 3250, Menu_Common_Slot_1, Menu_Common_Slot_2, Menu_Common_Slot_3, Menu_Common_Slot_4,
    Menu_Common_Slot_5, Menu_Common_Slot_6, Menu_Common_Slot_7, Menu_Common_Slot_8, Menu_Common_Slot_9,

    Battle_Command_Attack = 4000, Battle_Command_Skill, Battle_Command_Guard, Battle_Option_Config = 4010, Battle_Option_Speed,
    Battle_Option_Auto, Battle_Option_Escape, Battle_Option_Parent = 4020, Battle_Situation = 4030,

    Title_Eula_Check = 5000,

    Save_NewGame_Load = 6000, Save_NewGame_Try,

    Battle_Player_0 = 8000, Battle_Player_1, Battle_Player_2, Battle_Player_3,

    /// <summary>
    /// Runs without a gap from 9000 to 9009, so Battle_Enemy_3 is Battle_Enemy_0 + 3.
    /// </summary>
    Battle_Enemy_0 = 9000, Battle_Enemy_1, Battle_Enemy_2, Battle_Enemy_3, Battle_Enemy_4, Battle_Enemy_5, Battle_Enemy_6,
    Battle_Enemy_7, Battle_Enemy_8, Battle_Enemy_9,

    /// <summary>
    /// Battle_ItemScroll is 9998 here, apart from the battle block at 4000.
    /// </summary>
    Debug_On = 9997, Battle_ItemScroll, Test_Battle,
}
