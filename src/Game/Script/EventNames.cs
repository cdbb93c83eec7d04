namespace Fernway.Script;

/// <summary>
/// Every command that a script can give, with its operands: a letter for the form, a name, and the kind of thing that it takes, unless
/// that is the name (<see cref="TableStream"/> says how kinds are written). Forms: s short, u unsigned short, i int, h hundredths in a
/// short, t text, r text that names a file or an eventer, k block; n a count, and T as many texts; counted lists of S shorts, P texts,
/// K blocks; L shorts up to a -1.
/// </summary>
/// <remarks>
/// For those who write scripts: a line says what the commands below it do, down to the next line. Everywhere,
/// h is written as a fraction (0.5): times are seconds, volumes and alphas go from 0 to 1;
/// k and K are labels; S, P and K begin with their count (2 yes no), L ends with -1 (20 21 -1);
/// flag, of a jump or a start, asks for the flag to be set, -FLAG for it to be clear, 0 for nothing;
/// npc is the ID of a person on the map, or -1 for all of them where the line says so;
/// x and y are a chip, counted from the map's upper left; dx and dy are chips and parts of them, upwards;
/// dir is Down, UpRight and so on, and so is facing, which is kept while walking (-1: the way of the walk);
/// name is who speaks: a text, or NAME_A, NAME_B or NAME_02 for a character, as the player has named them.
/// </remarks>
public enum EventNames : short
{
    // The script itself.
    // Ends the frame. Stands behind every change of map, so that the script does not run on.
    EV_NULL = 0,
    // Ends the eventer. Every way through it has to come to one.
    EV_FINISH = 1,
    // Goes on at the label.
    [Operands("k block, s flag: condition")] EV_JUMP = 2,
    // Goes on at the label, until BACK_BLOCK leads back behind the call.
    [Operands("k block, s flag: condition")] EV_CALL_BLOCK = 3,
    EV_BACK_BLOCK = 4,
    // Goes on at one of the labels: at the first after the first answer of the last SELECT, and so on.
    [Operands("K blocks")] EV_CHECK_NUMBER = 5,
    // Starts another eventer, and goes on beside it. File "" is this script.
    [Operands("r file: script or none, r eventer: file's eventer, s flag: condition")] EV_START_EVENT = 6,
    // Ends this eventer and starts another.
    [Operands("r file: script or none, r eventer: file's eventer, s flag: condition")] EV_CHANGE_EVENT = 7,
    // As START_EVENT, but the last one that was started so has to end first.
    [Operands("r file: script or none, r eventer: file's eventer, s flag: condition")] EV_START_SUB_EVENT = 8,
    // Waits. WAIT_TIME 150 is a second and a half.
    [Operands("s frames")] EV_WAIT = 9,
    [Operands("s hundredths")] EV_WAIT_TIME = 10,
    // Sets or clears a flag, or all from the first to the last. Quests don't notice it: they need STORY_ON.
    [Operands("s flag")] EV_EF_ON = 11,
    [Operands("s flag")] EV_EF_OFF = 12,
    [Operands("s first: flag, s last: flag")] EV_EF_ON_RANGE = 13,
    [Operands("s first: flag, s last: flag")] EV_EF_OFF_RANGE = 14,
    // Goes on at the label when the game is played in English.
    [Operands("k block")] EV_JUMP_LAN_EN = 15,

    // Music.
    // Changes the music. Speeds are volume per second; -1 is the usual one.
    [Operands("s bgm: music")] EV_BGM_PLAY = 100,
    [Operands("s bgm: music, h in_speed: speed, h out_speed: speed")] EV_BGM_PLAY_FADE = 101,
    // In place of the player's own setting.
    [Operands("h volume")] EV_BGM_VOLUME = 102,
    // Music plays on unheard.
    EV_BGM_MUTE_ON = 103,
    EV_BGM_MUTE_OFF = 104,
    // Ends the music, at once or fading. MAP_BGM brings back the map's.
    EV_BGM_STOP = 105,
    [Operands("h out_speed: speed")] EV_BGM_FADE_OUT = 106,
    // Loads music ahead, so that it starts without a pause.
    [Operands("s bgm: music")] EV_BGM_LOAD = 107,
    [Operands("S bgms: music")] EV_BGM_LOAD_LIST = 108,
    // To save memory: how many pieces stay loaded; makes room for so many; drops all.
    [Operands("s count")] EV_BGM_KEEP_MAX = 109,
    [Operands("s count")] EV_BGM_DELETE = 110,
    EV_BGM_DELETE_ALL = 111,

    // Sounds.
    // Plays a sound, at once or later. The script goes on.
    [Operands("s se: sound")] EV_SE_PLAY = 200,
    [Operands("s se: sound, h delay")] EV_SE_PLAY_DELAY = 201,
    // These are as for music.
    [Operands("h volume")] EV_SE_VOLUME = 202,
    EV_SE_MUTE_ON = 203,
    EV_SE_MUTE_OFF = 204,
    [Operands("s se: sound")] EV_SE_LOAD = 205,
    [Operands("S ses: sound")] EV_SE_LOAD_LIST = 206,
    [Operands("s count")] EV_SE_KEEP_MAX = 207,
    [Operands("s count")] EV_SE_DELETE = 208,
    EV_SE_DELETE_ALL = 209,
    // Plays a sound again and again, until SE_STOP_LOOP.
    [Operands("s se: sound")] EV_SE_PLAY_LOOP = 210,
    EV_SE_STOP_LOOP = 211,

    // Talk.
    // A person speaks. anchor: how the balloon hangs (LeftTop, ...: see names.tsv); frame: Plain, Thought or Shout.
    [Operands("s npc, s anchor, t name, t text: speech")] EV_TALK = 300,
    [Operands("s npc, s anchor, s frame, t name, t text: speech")] EV_TALK_FRAME = 301,
    // A voice from a chip. x 9999 or -9999 is the right or left edge of the view, y the upper or lower. balloon: any free number.
    [Operands("s balloon, s anchor, s x: number, s y: number, t name, t text: speech")] EV_TALK_POS = 302,
    [Operands("s balloon, s anchor, s x: number, s y: number, s frame, t name, t text: speech")] EV_TALK_POS_FRAME = 303,
    // The leader speaks. balloon: a number that no person has.
    [Operands("s balloon, s anchor, t name, t text: speech")] EV_TALK_PLAYER = 304,
    [Operands("s balloon, s anchor, s frame, t name, t text: speech")] EV_TALK_PLAYER_FRAME = 305,
    // In battle. kind and id say who: 0 a character, 1 a place in the party, 2 a place among the enemies, 3 an enemy.
    // When there is none, not_found 1 lets the first who stands speak, 0 nobody.
    [Operands("s kind: 0..3, s id: kind's speaker or none, s not_found: 0..1, s anchor, t name, t text: speech")] EV_TALK_BATTLE = 306,
    [Operands("s kind: 0..3, s id: kind's speaker or none, s not_found: 0..1, s anchor, s frame, t name, t text: speech")] EV_TALK_BATTLE_FRAME = 307,
    // Shows or hides the balloon of a person, or all. For those that stay open, as their text ends with %k.
    [Operands("s balloon")] EV_TALK_SHOW = 308,
    EV_TALK_SHOW_ALL = 309,
    [Operands("s balloon")] EV_TALK_HIDE = 310,
    EV_TALK_HIDE_ALL = 311,

    // Tables, which the builder writes: no script gives these.
    EV_LOAD_JOB = 500,
    EV_LOAD_STATUS = 501,
    EV_LOAD_GROW = 502,
    EV_LOAD_EXP = 503,
    EV_LOAD_WEAPON = 504,
    EV_LOAD_ARMOR = 505,
    EV_LOAD_RING = 506,
    EV_LOAD_MATERIAL = 507,
    EV_LOAD_SHOP = 508,
    EV_LOAD_ENEMY = 509,
    EV_LOAD_SKILL = 510,
    EV_LOAD_PASSIVE = 511,
    EV_LOAD_QUEST = 512,
    EV_LOAD_ENCOUNTER = 513,
    EV_LOAD_EFFECT = 514,
    EV_LOAD_MAP_TEXT = 515,
    EV_LOAD_MAP_DATA = 516,
    EV_LOAD_TREASURE = 517,
    EV_LOAD_MAP_EFF = 520,
    EV_LOAD_WARP = 521,
    EV_LOAD_MAP_ICON = 522,
    EV_LOAD_NPC_RES = 523,
    EV_LOAD_ENC_LIST = 524,
    EV_LOAD_ROGUE_LIKE = 525,
    EV_LOAD_ENC_SP = 526,
    EV_LOAD_IMG_EFF = 527,
    EV_LOAD_LIGHT = 528,
    EV_LOAD_STORY = 529,
    EV_LOAD_MONSTER_ALBUM = 530,

    // Choices.
    // Asks, beside a picture of the person: the first one of its sheet, or the one given. unused is 0. SELECT_WAIT follows, then CHECK_NUMBER.
    [Operands("t question, s npc, n count: 1..4, s unused, T choices")] EV_SELECT = 700,
    [Operands("t question, s npc, s picture, n count: 1..4, s unused, T choices")] EV_SELECT_PICTURE = 701,
    // Asks without a picture.
    [Operands("t question, n count: 1..4, s unused, T choices")] EV_SELECT_PLAIN = 702,
    // Waits for the answer.
    EV_SELECT_WAIT = 703,

    // System messages.
    // A notice in a window, of one page or several. align: 0 left, 1 centre, 2 right. SYS_MES_WAIT follows.
    [Operands("s align, t text")] EV_SYS_MES = 800,
    [Operands("s align, P pages")] EV_SYS_MES_PAGES = 801,
    EV_SYS_MES_WAIT = 802,

    // Captions.
    // A caption. x, y, w and hgt are parts of the screen, from its lower left; align: 0 left, 1 right, 2 centre. TELOP_WAIT follows.
    [Operands("s align, t text, h x: number, h y: number, h w, h hgt")] EV_TELOP = 900,
    [Operands("s align, t text, h x: number, h y: number, h w, h hgt, u color: colour")] EV_TELOP_COLOR = 901,
    [Operands("s align, t text, h x: number, h y: number, h w, h hgt, u color: colour, h alpha")] EV_TELOP_COLOR_ALPHA = 902,
    EV_TELOP_WAIT = 903,
    // Stands between the two: the caption goes by itself after that time, and not by a tap.
    [Operands("h seconds")] EV_TELOP_HIDE_TIME = 905,

    // Fades.
    // The colour of all fades from now on. Black is the usual one: give it back.
    [Operands("s color: colour")] EV_FAD_COLOR = 1000,
    // Uncovers the screen. The script goes on meanwhile: WAIT_TIME follows. min and max: how far covered it is, from 0 to 1.
    [Operands("h time")] EV_FAD_IN = 1001,
    [Operands("h time, h min, h max")] EV_FAD_IN_RANGE = 1002,
    // Covers the screen, from min to max.
    [Operands("h time")] EV_FAD_OUT = 1003,
    [Operands("h time, h min, h max")] EV_FAD_OUT_RANGE = 1004,
    // How long the next C_EVENT_START takes, in place of 1 second.
    [Operands("h time")] EV_FAD_SET_B_TIME = 1005,

    // Camera.
    // 3.5 is as near as maps are always seen, more is nearer. The script goes on meanwhile, as with all moves of the camera.
    [Operands("h zoom: factor, h time")] EV_CAM_ZOOM = 1100,
    // The camera follows its target, or stands still.
    EV_CAM_TRACK_ON = 1101,
    EV_CAM_TRACK_OFF = 1102,
    // Whom it follows: kind 0 the leader (0 0), 1 the person id. Nothing gives it back but CAM_TRACK_CHARA 0 0 and CAM_TRACK_ON.
    [Operands("s kind: 0..1, s id: kind's followed")] EV_CAM_TRACK_CHARA = 1103,
    // How far behind it follows; 0.15 is usual.
    [Operands("h seconds")] EV_CAM_TRACK_LATE = 1104,
    // Glides to a chip, evenly or slowing down, and stays there: CAM_TRACK_ON calls it back.
    [Operands("s x, s y, h time")] EV_CAM_MOVE_POSITION = 1105,
    [Operands("s x, s y, h time")] EV_CAM_MOVE_POSITION_2 = 1106,

    // People of the map.
    // The player can walk again, before the eventer and all that it has started end. Who has never taken the controls, not even by a scene, frees
    // them for all others.
    EV_C_INPUT_ENABLE = 1200,
    // The leader stops and the map's buttons go, until C_INPUT_ENABLE or the end of the last script that belongs to it.
    EV_C_INPUT_DISABLE = 1201,
    // Begins a scene: the screen goes dark, party and people are hidden. C_EVENT_INIT_WAIT follows, then whom to show and where.
    EV_C_EVENT_INIT = 1202,
    EV_C_EVENT_INIT_WAIT = 1203,
    // The curtain rises on them. C_EVENT_START_WAIT follows.
    EV_C_EVENT_START = 1204,
    EV_C_EVENT_START_WAIT = 1205,
    // The curtain falls. C_EVENT_AFTER_WAIT follows, then C_EVENT_END.
    EV_C_EVENT_AFTER = 1206,
    EV_C_EVENT_AFTER_WAIT = 1207,
    // Ends the scene: all are back where they were, and the screen clears. C_EVENT_END_WAIT follows.
    EV_C_EVENT_END = 1208,
    EV_C_EVENT_END_WAIT = 1209,
    // Ends the scene without a curtain.
    EV_C_EVENT_END_NOW = 1210,
    // Shows or hides a person (or all).
    [Operands("s npc")] EV_C_SHOW = 1211,
    [Operands("L npcs: npc")] EV_C_SHOW_LIST = 1212,
    [Operands("s npc")] EV_C_HIDE = 1213,
    [Operands("L npcs: npc")] EV_C_HIDE_LIST = 1214,
    // Shows or hides only the picture of a person (or all), who goes on standing in the way and being spoken to.
    [Operands("s npc")] EV_C_IMAGE_ON = 1215,
    [Operands("L npcs: npc")] EV_C_IMAGE_ON_LIST = 1216,
    [Operands("s npc")] EV_C_IMAGE_OFF = 1217,
    [Operands("L npcs: npc")] EV_C_IMAGE_OFF_LIST = 1218,
    // Puts a person on a chip, or where another one stands.
    [Operands("s npc, s x, s y")] EV_C_POS = 1219,
    [Operands("s npc, s other: npc")] EV_C_POS_NPC = 1220,
    // Sends a person to a chip, or so many chips in a direction. C_MOVE_WAIT waits until they are there.
    [Operands("s npc, s x, s y")] EV_C_MOVE = 1221,
    [Operands("s npc, s dir: direction, s length")] EV_C_MOVE_DIR = 1222,
    [Operands("s npc, s x, s y, s facing: direction or none")] EV_C_MOVE_FIX = 1223,
    [Operands("s npc, s dir: direction, s length, s facing: direction or none")] EV_C_MOVE_DIR_FIX = 1224,
    [Operands("s npc")] EV_C_MOVE_WAIT = 1225,
    // Turns a person in a direction, to another person, or to the leader.
    [Operands("s npc, s dir: direction")] EV_C_DIR = 1226,
    [Operands("s npc, s other: npc")] EV_C_DIR_NPC = 1227,
    [Operands("s npc")] EV_C_DIR_PLAYER = 1228,
    // Stops a person (or all).
    [Operands("s npc")] EV_C_STOP = 1229,
    // Lets a person (or all) walk about as the map says, or not.
    [Operands("s npc")] EV_C_AUTO_ON = 1230,
    [Operands("s npc")] EV_C_AUTO_OFF = 1231,
    // How fast a person walks; 1 is usual.
    [Operands("s npc, h speed: factor")] EV_C_SPEED = 1232,
    // A person (or all) blocks the way and is blocked, or not.
    [Operands("s npc")] EV_C_COLL_ON = 1233,
    [Operands("s npc")] EV_C_COLL_OFF = 1234,
    // How fast a person's animation runs; 1 is usual.
    [Operands("s npc, h speed")] EV_C_ANIM_SPEED = 1235,
    // Draws a person beside where they stand.
    [Operands("s npc, h dx, h dy")] EV_C_SHIFT = 1236,
    // Makes a person until the scene ends. npc: a free ID; res: a row of NPC_RES, from 0; action: the animation. C_CREATE_WAIT follows.
    [Operands("s npc, s res: row of NPC_RES, s x, s y, s action: res's animation")] EV_C_CREATE = 1237,
    EV_C_CREATE_WAIT = 1238,
    // Shows a mood, until C_EMO_END. emotion: a sheet of moods (MoodBracken, ...); anim: Think, Happy, ...
    [Operands("s npc, s emotion: sheet of moods, s anim: feeling")] EV_C_EMO = 1239,
    [Operands("s npc")] EV_C_EMO_END = 1240,
    // Waits until a person's animation has run so many times.
    [Operands("s npc, s count")] EV_C_ANIM_WAIT = 1241,
    // Whom the map's weather and veils go with: the leader, person 100, or another. Scenes do it by themselves.
    EV_C_TRACK_PLAYER = 1242,
    EV_C_TRACK_MAIN_NPC = 1243,
    [Operands("s npc")] EV_C_TRACK_NPC = 1244,
    // Within a scene: the player cannot walk after its end either, until C_INPUT_ENABLE.
    EV_C_INPUT_DISABLE_KEEP = 1245,

    // Map.
    // Leads to another map (its RES), at the first location or the given one. NULL follows, then FINISH.
    [Operands("r map")] EV_MAP_CHANGE = 2200,
    [Operands("r map, s location: map's location")] EV_MAP_CHANGE_LOCATION = 2201,
    // Opens a shop, by its ID.
    [Operands("s shop")] EV_MAP_SHOP = 2202,
    // Puts an effect on the map, which waits for MAP_EFF_PLAY. slot: 0 to 29; it goes when it has played, and with the scene.
    [Operands("s slot, s effect, s x, s y")] EV_MAP_EFF = 2203,
    // The same, but it outlives the scene.
    [Operands("s slot, s effect, s x, s y")] EV_MAP_EFF_KEEP = 2204,
    // The same, but its last picture stays when it has played.
    [Operands("s slot, s effect, s x, s y")] EV_MAP_EFF_STAY = 2205,
    // Starts the effect of a slot; stops it for a while; lets it go on.
    [Operands("s slot")] EV_MAP_EFF_PLAY = 2206,
    [Operands("s slot")] EV_MAP_EFF_PAUSE = 2207,
    [Operands("s slot")] EV_MAP_EFF_RESUME = 2208,
    // Glides it to a chip. The script goes on meanwhile.
    [Operands("s slot, h time, s x, s y")] EV_MAP_EFF_MOVE = 2209,
    // Waits until it has played. One that loops never has.
    [Operands("s slot")] EV_MAP_EFF_WAIT = 2210,
    // Changes to another of its animations, from 0.
    [Operands("s slot, s action")] EV_MAP_EFF_ACTION = 2211,
    // Moves it at once.
    [Operands("s slot, h dx, h dy")] EV_MAP_EFF_SHIFT = 2212,
    // Shows or hides the effects that the map itself has (EFFS in MAP_DATA).
    EV_MAP_EFF_ALL_SHOW = 2213,
    EV_MAP_EFF_ALL_HIDE = 2214,
    // Plays the map's own music.
    EV_MAP_BGM = 2215,
    // Leads to the title. Nothing is saved.
    EV_MAP_TITLE = 2216,
    // Opens the saves. back_kind 2: closing them leads to the title. MAP_SAVE_WAIT follows.
    [Operands("u back_kind: 0..2")] EV_MAP_SAVE = 2217,
    EV_MAP_SAVE_WAIT = 2218,
    // How dark the map is behind them.
    [Operands("h alpha")] EV_MAP_SAVE_FILTER = 2219,
    // Looks whether quests have moved on; STORY_ON does it by itself.
    EV_MAP_QUEST_UPDATE = 2220,
    // Shows what is new in the menu.
    EV_MAP_TEXT = 2221,
    // Asks for a review of the game, unless there was one. MAP_REVIEW_WAIT follows.
    EV_MAP_REVIEW = 2222,
    EV_MAP_REVIEW_WAIT = 2223,
    // Goes on at the label when it cannot be asked any more.
    [Operands("k used")] EV_MAP_REVIEW_CHECK = 2224,
    // What the effect lies over. layer: 0 with the people, 1 above them, 2 on the ground; higher orders lie above lower ones.
    [Operands("s slot, s layer, s order")] EV_MAP_EFF_LAYER = 2225,
    // Leads to the next floor of the tower. NULL follows.
    EV_MAP_ROGUE_NEXT = 2226,
    // Gives something and shows it, or says that there is no room. type: Gold, Item, Passive, Friend, Job or Nothing; gift: its key.
    // MAP_ITEM_GET_WAIT follows.
    [Operands("s type: type of gift, s gift: type's gift, i count")] EV_MAP_ITEM_GET = 2227,
    EV_MAP_ITEM_GET_WAIT = 2228,
    // Lets the player name a character. MAP_NAME_WAIT follows.
    [Operands("s chara: character")] EV_MAP_NAME = 2229,
    EV_MAP_NAME_WAIT = 2230,
    // How far a lamp of LIGHT shines on a dark map: another RANGE, or the table's again.
    [Operands("s light, i range100")] EV_MAP_LIGHT = 2231,
    [Operands("s light")] EV_MAP_LIGHT_RESET = 2232,
    // Leads to a chip of another map, on Bobkin's back. NULL follows.
    [Operands("r map, s x: map's column, s y: map's row")] EV_MAP_CHANGE_SEA = 2233,
    // The dark of a dark map, with its lamps.
    EV_MAP_SHADOW_ON = 2234,
    EV_MAP_SHADOW_OFF = 2235,
    // Begins a climb of the tower, on its first floor. NULL follows.
    EV_MAP_ROGUE_START = 2236,
    // The effect goes with the camera. at_camera 1: from the middle of the view, 0: from where it is.
    [Operands("s slot, s at_camera: 0..1")] EV_MAP_EFF_TRACK = 2237,
    [Operands("s slot")] EV_MAP_EFF_TRACK_END = 2238,
    // Lets all effects of the map begin anew.
    EV_MAP_EFF_ROOT_RESET = 2239,
    // The next save goes on where a finished game begins, and not here.
    EV_MAP_SAVE_CLEAR_OVERWRITE = 2240,

    // Party. Its last member stays, whatever a command says.
    // Adds a character who has joined (PARTY_JOIN) to the party, if there is room; OVER: else in place of the last one.
    [Operands("s chara: character")] EV_PARTY_ADD = 3000,
    [Operands("s chara: character")] EV_PARTY_ADD_OVER = 3001,
    // Puts a character at a place, from 0. The hero always leads.
    [Operands("s pos, s chara: character")] EV_PARTY_ADD_AT = 3002,
    [Operands("s pos, s pos2: pos")] EV_PARTY_SWAP = 3003,
    // Takes out of the party whoever is at a place, or a character.
    [Operands("s pos")] EV_PARTY_REMOVE_AT = 3004,
    [Operands("s chara: character")] EV_PARTY_REMOVE = 3005,
    // A character joins, with equipment and level of CHARA_STATUS: the player can put them into the party from now on.
    [Operands("s chara: character")] EV_PARTY_JOIN = 3006,
    // Undoes it. Their equipment stays behind.
    [Operands("s chara: character")] EV_PARTY_LEAVE = 3007,
    // A character who has joined can be put into the party, or not for a while.
    [Operands("s chara: character")] EV_PARTY_ACTIVE = 3008,
    [Operands("s chara: character")] EV_PARTY_INACTIVE = 3009,
    // The player cannot take a character out of the party. NOW: none of those who are in it.
    [Operands("s chara: character")] EV_PARTY_LOCK = 3010,
    EV_PARTY_LOCK_NOW = 3011,
    [Operands("s chara: character")] EV_PARTY_UNLOCK = 3012,
    EV_PARTY_UNLOCK_ALL = 3013,
    // Goes on at the label when the character is in the party, or at that place of it.
    [Operands("k inside, s chara: character")] EV_PARTY_CHECK = 3014,
    [Operands("k inside, s chara: character, s pos")] EV_PARTY_CHECK_AT = 3015,
    // Opens the party, or one of three groups that it splits into for a while. PARTY_EDIT_END follows.
    EV_PARTY_EDIT = 3016,
    EV_PARTY_EDIT_A = 3017,
    EV_PARTY_EDIT_B = 3018,
    EV_PARTY_EDIT_C = 3019,
    // Waits for the player and closes it; WAIT only waits.
    EV_PARTY_EDIT_END = 3020,
    EV_PARTY_EDIT_WAIT = 3021,
    // Forgets the groups, and who was locked.
    EV_PARTY_TEMP_RESET = 3022,
    // Puts characters into a group, where they are locked.
    [Operands("L charas: character")] EV_PARTY_SET_A = 3023,
    [Operands("L charas: character")] EV_PARTY_SET_B = 3024,
    [Operands("L charas: character")] EV_PARTY_SET_C = 3025,
    // The group becomes the party.
    EV_PARTY_COPY_A = 3026,
    EV_PARTY_COPY_B = 3027,
    EV_PARTY_COPY_C = 3028,

    // Battles.
    // Begins a battle of ENCOUNT (its CTRL and ID). FINISH follows: the story goes on in START, after a victory.
    [Operands("u control: group of battles, u id: control's battle")] EV_BATTLE_ENCOUNTER = 3100,
    // Within a battle: changes fighters. ev_battle.ev has an example of each kind.
    // target and id: 0 a character, 1 a place in the party, 2 a place among the enemies, 3 an enemy (its key and a 1); id -1: that side.
    // kind, set to value in mode 0 and raised by it in mode 1: 0 HP, 10 HP in percent, 11 most HP, 1 SP, 2 attack, 3 defence, 4 speed,
    //   5 resistance, 6 evasion, 7 critical rate, 8 critical power, 9 SP recovery
    // others: 12 element (mode), 13 cures, 51 revives with value percent, 52 summons so, 53 effect value after mode hundredths,
    //   54 value more actions, 50 next action (mode 0 attack, 1 guard, 2 skill value),
    //   100 to 102 its targets (mode 0 character, 1 place in the party, 2 place among the enemies)
    [Operands("s target: 0..3, s id: target's fighter or none, s kind: value of fighters, s mode: kind's mode, i value: kind's change")] EV_BATTLE_DATA = 3101,
    // Within a battle: ends it.
    EV_BATTLE_WIN = 3102,
    EV_BATTLE_LOSE = 3103,
    // Does nothing.
    EV_BATTLE_NULL = 3104,
    // BATTLE_ENCOUNTER in single steps: choose it; show how it breaks in; wait for that; begin. FINISH follows.
    [Operands("u control: group of battles, u id: control's battle")] EV_BATTLE_SET = 3105,
    EV_BATTLE_EFF = 3106,
    EV_BATTLE_EFF_WAIT = 3107,
    EV_BATTLE_START = 3108,
    // Within a battle: a pause in what the turn shows.
    [Operands("h seconds")] EV_BATTLE_WAIT = 3109,
    // Begins the battle with the boss of this tower floor. FINISH follows.
    EV_BATTLE_ROGUE_BOSS = 3110,
    // That boss is beaten, and the stairs are free.
    EV_BATTLE_ROGUE_BOSS_DEAD = 3111,
    // Stands before the battle: sets or clears flags when it is won.
    [Operands("s flag")] EV_BATTLE_WIN_FLAG_ON = 3112,
    [Operands("s flag")] EV_BATTLE_WIN_FLAG_OFF = 3113,
    [Operands("L flags: flag")] EV_BATTLE_WIN_FLAG_ON_LIST = 3114,
    [Operands("L flags: flag")] EV_BATTLE_WIN_FLAG_OFF_LIST = 3115,
    // Within a battle: goes on at the label when a fighter lives (check 1000), or has at least that much health in percent (1001).
    [Operands("s target: 0..3, s id: target's fighter or none, s check: 1000..1001, i threshold, k passed")] EV_BATTLE_CHECK = 3116,
    // Within a battle: an effect on fighters, or in the middle.
    [Operands("s target: 0..3, s id: target's fighter or none, s effect")] EV_BATTLE_TARGET_EFF = 3117,
    [Operands("s effect")] EV_BATTLE_CENTER_EFF = 3118,
    // Within a battle: a pause between two speeches.
    [Operands("s hundredths")] EV_BATTLE_TALK_WAIT = 3119,

    // Gold, levels, items, story.
    // Goes on at the label when the party has that much.
    [Operands("i gold, k enough")] EV_MONEY_CHECK = 3500,
    // Gives or takes without a word; MAP_ITEM_GET shows it.
    [Operands("i gold")] EV_MONEY_ADD = 3501,
    [Operands("i gold")] EV_MONEY_SUB = 3502,
    // Sets or changes a level, up to 99.
    [Operands("s chara: character, s level")] EV_LEVEL_SET = 3503,
    [Operands("s chara: character, s delta")] EV_LEVEL_ADD = 3504,
    // Gives treasure (things of MATERIAL, 300 and up) without a word; a count below 0 takes it.
    [Operands("s item: material, s count: number")] EV_MAT_ADD = 3505,
    // Goes on at the label when the party has that many.
    [Operands("s item: material, s count, k enough")] EV_MAT_CHECK = 3506,
    // Sets a flag, and tells the quests and the player what that has changed.
    [Operands("s flag")] EV_STORY_ON = 3507,

    // The leader.
    // Sends the leader to a chip, or so many chips in a direction. PLAYER_MOVE_WAIT follows.
    [Operands("s x, s y")] EV_PLAYER_MOVE = 4500,
    [Operands("s dir: direction, s length")] EV_PLAYER_MOVE_DIR = 4501,
    [Operands("s x, s y, s facing: direction or none")] EV_PLAYER_MOVE_FIX = 4502,
    [Operands("s dir: direction, s length, s facing: direction or none")] EV_PLAYER_MOVE_DIR_FIX = 4503,
    // Puts the leader on a chip, or onto a person; PARTY: all of the party.
    [Operands("s x, s y")] EV_PLAYER_POS = 4504,
    [Operands("s npc")] EV_PLAYER_POS_NPC = 4505,
    [Operands("s npc")] EV_PLAYER_PARTY_POS_NPC = 4506,
    // Stops the leader.
    EV_PLAYER_STOP = 4507,
    // Waits until the leader is there.
    EV_PLAYER_MOVE_WAIT = 4508,
    // Turns the leader in a direction, or to a person.
    [Operands("s dir: direction")] EV_PLAYER_DIR = 4509,
    [Operands("s npc")] EV_PLAYER_DIR_NPC = 4510,
    // Shows the leader and the followers.
    EV_PLAYER_SHOW = 4511,
    // As C_EMO, C_EMO_END and C_ANIM_WAIT.
    [Operands("s emotion: sheet of moods, s anim: feeling")] EV_PLAYER_EMO = 4512,
    EV_PLAYER_EMO_END = 4513,
    [Operands("s count")] EV_PLAYER_ANIM_WAIT = 4514,
    // The followers walk up to the leader, until all stand on one chip.
    EV_PLAYER_PARTY_CALL = 4515,
    // Shows or hides the whole party.
    EV_PLAYER_PARTY_SHOW = 4516,
    EV_PLAYER_PARTY_HIDE = 4517,

    // Jobs.
    // Opens the jobs.
    EV_JOB_UI = 5000,
    // Lets the heroes take a job.
    [Operands("s job")] EV_JOB_ON = 5001,
    // Goes on at the label when they can, or when they have learnt all of it.
    [Operands("s job, k enabled")] EV_JOB_CHECK = 5002,
    [Operands("s job, k max")] EV_JOB_CHECK_MAX_LV = 5003,
}

public static class CommandPlaces
{
    /// <summary>
    /// Whether only the field steps what the command opens or waits for: questions, notices, captions, names, staged scenes. In a battle
    /// it would stay for good.
    /// </summary>
    public static bool NeedsField(this EventNames command) => (CommandFamily)command is >= CommandFamily.Select and < CommandFamily.Fade
        || command is >= EventNames.EV_C_EVENT_INIT and <= EventNames.EV_C_EVENT_END_NOW
            or EventNames.EV_MAP_NAME or EventNames.EV_MAP_NAME_WAIT or EventNames.EV_MAP_REVIEW or EventNames.EV_MAP_REVIEW_WAIT;
}

[AttributeUsage(AttributeTargets.Field)]
public sealed class OperandsAttribute(string forms) : Attribute
{
    public readonly record struct Operand(char Form, string Name, string Kind)
    {
        /// <summary>Words and labels are of no kind; but a speech has to fit into a balloon.</summary>
        public bool HasKind => !"tTPkK".Contains(Form);
    }

    static readonly Dictionary<EventNames, Operand[]> Known = typeof(EventNames).GetFields()
        .Where(static field => field.IsDefined(typeof(OperandsAttribute), false))
        .ToDictionary(static field => (EventNames)field.GetValue(null)!,
            static field => ((OperandsAttribute)field.GetCustomAttributes(typeof(OperandsAttribute), false)[0]).Split());

    /// <summary>The operands of a command in the order of the stream.</summary>
    public static IReadOnlyList<Operand> Of(EventNames command) => Known.GetValueOrDefault(command, []);

    Operand[] Split() => [.. forms.Split(", ").Select(static operand => operand[2..].Split(": ") is [var name, .. var kind]
        ? new Operand(operand[0], name, kind.Length > 0 ? kind[0] : name) : default)];
}
