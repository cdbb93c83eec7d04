/*
 * Tries a long list of authoring mistakes against the real builder steps and compares its messages
 * with file, line and reason. The fixture Slips copies the content folder, works every entry of
 * All and Right into the copy, runs the script and sound steps and keeps their messages. xUnit
 * creates it once for the class, so the theories merely look up their own line in a finished
 * result. Since the entries share one copy, a new one must not spoil the line or the meaning of
 * another. Mistakes that would hide others get a copy of their own.
 */
using System.Runtime.CompilerServices;
using Fernway.ContentBuilder;
using Fernway.ContentBuilder.Audio;
using Fernway.ContentBuilder.Script;

namespace Fernway.Tests;

/// <summary>Slips of authors, and how the builder refuses them. All are made at once in a copy of our content.</summary>
public sealed class SlipTests(SlipTests.Slips slips) : IClassFixture<SlipTests.Slips>
{
    /// <summary>
    /// The file, the slip, and the reason. A slip is a further line, or "BEGINNING => LINE" in the place of the line that begins so. In a
    /// table "KEY=0; ELEMENT=7" changes the row of that key, and is a further row when there is none.
    /// </summary>
    public static TheoryData<string, string, string> All => new()
    {
        // Tables: a number outside its range or kind, a name of another kind, something that nobody has drawn.
        { "tables/ENEMY.tsv", "KEY=0; ELEMENT=7", "ELEMENT: 7 is no element." },
        { "tables/WEAPON.tsv", "KEY=70; CATEGORY=12", "CATEGORY: 12 is not from 0 to 7." },
        { "tables/WEAPON.tsv", "KEY=71; ICON_ID=150", "ICON_ID: 150 is no icon." },
        { "tables/CHARA_STATUS.tsv", "KEY=30; LEVEL=200", "LEVEL: 200 is not from 1 to 99." },
        { "tables/CHARA_STATUS.tsv", "KEY=31; WEAPON=101", "WEAPON: 101 is no weapon." },
        { "tables/QUEST.tsv", "KEY=90; REWARD1.KIND=4; REWARD1.VALUE=99", "REWARD1.VALUE: 99 is no passive." },
        { "tables/QUEST.tsv", "KEY=91; RELEASE_1=-1280", "RELEASE_1: -1280 is not from -1279 to 1279." },
        { "tables/QUEST.tsv", "KEY=92; CLEAR_KIND=7; CLEAR_VALUE_1=Sparkling", "CLEAR_VALUE_1: Sparkling (2) is no enemy with QUEST 1." },
        { "tables/ENCOUNT.tsv", "CTRL=90; ID=90; ENEMY1.ENEMY_ID=Sulkweed; ENEMY1.RATE=100; BG_ID=9", "BG_ID: 9 is no background of battles." },
        { "tables/ENC_LIST.tsv", "MAP=Fire; TABLE=1", "MAP: Fire is no map but of the kind \"element\"." },
        { "tables/ENC_LIST.tsv", "MAP=Taperton; TABLE=99", "TABLE: 99 is no group with a battle that can always happen." },
        { "tables/EFFECT.tsv", "KEY=300; PREFAB=Effects/101_eff_Control; ACTION=40", "ACTION: Effects_101_eff_Control has no animation 40." },

        // Tables: what a row ends up with, doubles.
        { "tables/ENCOUNT.tsv", "CTRL=90; ID=91; ENEMY1.ENEMY_ID=Sulkweed", "No enemy is sure to come: one needs a RATE of 100." },
        { "tables/ENCOUNT.tsv", "CTRL=1; ID=0; ENEMY1.ENEMY_ID=Sulkweed; ENEMY1.RATE=100", "There is another battle 1.0." },
        { "tables/SKILL.tsv", "KEY=*; EFF2.EFF_SUB_ID=999", "EFF2.EFF_SUB_ID: 999 is no effect." },
        { "tables/ARMOR.tsv", "KEY=110; VALUE=5", "Strengthening lowers its VALUE: each VALUE_STR_PLUS is the whole of it." },
        { "tables/MAP_DATA.tsv", "ID=77; BGM_EV_FLAG_1=HAREBELL", "A BGM_EV_FLAG needs its BGM_EV." },
        { "tables/SHOP.tsv", "ID=9; ITEMS=1 110", "ITEMS: 110 is no item with a price (BUY)." },
        { "tables/MAP_DATA.tsv", "ID=2; RES=T01_Taperton", "There is another map 2." },
        { "tables/MAP_DATA.tsv", "ID=78; RES=T01_Taperton", "The BGM is missing: -1 is none." },
        { "tables/SHOP.tsv", "ID=10", "Nothing is on sale: ITEMS is empty." },
        { "tables/SHOP.tsv", "ID=11; ITEMS=1 2 1?HAREBELL", "ITEMS has 1 twice." },
        { "tables/LIGHT.tsv", "ID=9; MAP=EchoCave; RANGE=100", "A map has at most 5 lamps." },
        { "tables/SKILL.tsv", "KEY=33; DERIVE_ID=34", "The DERIVE_ID leads round in a circle, and no DERIVE_FLG ends it." },
        { "tables/SKILL.tsv", "KEY=34; DERIVE_ID=33", "The DERIVE_ID leads round in a circle, and no DERIVE_FLG ends it." },

        // Tables: numbers that count the rows.
        { "tables/MONSTER_ALBUM.tsv", "ID=40; SORT=40; NAME.jp=蛾; NAME.en=Moth", "Its ID is 18: they count the rows." },
        { "tables/STORY.tsv", "ID=40; FLAG=HAREBELL; TITLE.jp=蛾; TITLE.en=Moth; TEXT.jp=蛾; TEXT.en=Moth", "Its ID is 6: they count the rows." },
        { "tables/NPC_RES.tsv", "ID=40; KEY=XmlAnim_4_chara_npc_03", "Its ID is 3: they count the rows." },

        // Tables: what may not be 0, or empty.
        { "tables/EXP.tsv", "KEY=40; NEED=", "NEED: 0 is below 1." },
        { "tables/EFFECT.tsv", "KEY=301; PREFAB=Effects/101_eff_Control; SPEED=0", "SPEED: 0 is not above 0." },
        { "tables/QUEST.tsv", "KEY=93; CLEAR_KIND=1", "CLEAR_KIND 1 needs a flag in CLEAR_VALUE_1." },
        { "tables/QUEST.tsv", "KEY=94; CLEAR_KIND=5", "CLEAR_VALUE_1: 0 is below 1." },
        { "tables/QUEST.tsv", "KEY=95; REWARD1.KIND=2", "REWARD1.VALUE: 0 is below 1." },

        // Tables: what has no room, or no effect.
        { "tables/TREASURE.tsv", "KEY=640; MAP_ID=ShowRoom; X=9; Y=9; ITEM_TYPE=Gold; ITEM_COUNT=5", "There is room for 640 of them." },
        { "tables/QUEST.tsv", "KEY=100; CLEAR_KIND=1; CLEAR_VALUE_1=HAREBELL", "There is room for 100 of them." },
        { "tables/JOB.tsv", "SKILL1.ID=2; SKILL1.LV=9", "It rises by one level with each MAT, and something is learnt above the last." },

        // Tables: no number where one should be.
        { "tables/RING.tsv", "NAME.en=Moon", "KEY: It is missing." },
        { "tables/ENEMY.tsv", "KEY=2; HP=80.5", "HP: 80.5 is no whole number." },
        { "tables/EFFECT.tsv", "KEY=302; PREFAB=Effects/101_eff_Control; SPEED=1,5", "SPEED: \"1,5\" is neither a number nor a known name." },
        { "tables/QUEST.tsv", "KEY=96; CLEAR_KIND=3; CLEAR_VALUE_2=999", "CLEAR_VALUE_2: 999 is no skill or passive + 1000." },

        // Names and flags.
        { "names.tsv", "Moon\t999", "Moon (999) is no icon." },
        { "names.tsv", "# moons", "Nothing in the game is of the kind \"moons\"." },
        { "flags.tsv", "MOON\t10", "There is another flag 10: HAREBELL." },
        { "flags.tsv", "MOON_RISE\t1100", "1100 is a flag that the game uses itself." },

        // Scripts.
        { "scripts/ev_Test.ev", "        EF_ON 1280", "EF_ON, flag: 1280 is not from 1 to 1279." },
        { "scripts/ev_Test.ev", "        EF_ON Sulkweed", "EF_ON, flag: Sulkweed is no flag but of the kind \"enemy\"." },
        { "scripts/ev_Test.ev", "        SE_PLAY 300", "SE_PLAY, se: 300 is no sound." },
        { "scripts/ev_Test.ev", "        PARTY_ADD 27", "PARTY_ADD, chara: 27 is no character." },
        { "scripts/ev_Test.ev", "        MAP_ITEM_GET Friend 27 1", "MAP_ITEM_GET, gift: 27 is no character." },
        { "scripts/ev_Test.ev", "        START_EVENT \"\" \"MOON\" 0", "START_EVENT, eventer: ev_Test has no eventer MOON." },
        { "scripts/ev_Test.ev", "        MAP_CHANGE_LOCATION \"Test_1\" 77", "MAP_CHANGE_LOCATION, location: Test_1 has no location 77." },
        { "scripts/ev_Test.ev", "        BATTLE_ENCOUNTER 1 77", "BATTLE_ENCOUNTER, id: 1 has no battle 77." },
        { "scripts/ev_Test.ev", "        CAM_ZOOM 0 0", "CAM_ZOOM, zoom: 0 is not above 0." },
        { "scripts/ev_Test.ev", "        CAM_ZOOM 1,5 0", "CAM_ZOOM, zoom: \"1,5\" is neither a number nor a known name." },
        { "scripts/ev_Test.ev", "        C_SPEED 1 400", "C_SPEED, speed: 400 is not from -327.67 to 327.67." },
        { "scripts/ev_Test.ev", "        MAP_SHOP 1 # hers", "# is too much: MAP_SHOP takes shop. Notes and commands have their own lines." },
        { "scripts/ev_Test.ev", "        MAP_BGM FINISH", "FINISH is too much: MAP_BGM takes nothing. Notes and commands have their own lines." },
        { "scripts/ev_Test.ev", "        SELECT_PLAIN \"？\"/\"?\" 0 0", "SELECT_PLAIN, count: 0 is not from 1 to 4." },
        { "scripts/ev_Test.ev", "        SELECT_PLAIN \"？\"/\"?\" 5 0 \"1\" \"2\" \"3\" \"4\" \"5\"", "SELECT_PLAIN, count: 5 is not from 1 to 4." },
        { "scripts/ev_Test.ev", "        PARTY_EDIT_B", "After PARTY_EDIT_B stands PARTY_EDIT_END." },
        { "scripts/ev_Test.ev", "        MAP_SAVE 0", "After MAP_SAVE stands MAP_SAVE_WAIT." },
        { "scripts/ev_Test.ev", "        LOAD_SHOP", "There is no command LOAD_SHOP." },
        { "scripts/ev_Test.ev", "# \uFFFD", "this is not UTF-8: save the file in that encoding" },
        { "scripts/ev_T01.ev", "        CHECK_NUMBER 3 yes =>         CHECK_NUMBER 2 yes far", "The question has 3 answers, and here are 2 labels." },
        { "scripts/ev_E01.ev", "        FINISH =>         C_DIR_PLAYER -1", "INIT runs on past its end: a FINISH is missing." },
        { "scripts/ev_D01.ev", "        FINISH => again:  JUMP again", "JUMP, flag: It is missing." },
        { "scripts/ev_battle.ev", "        TALK 1 RightTop \"モフレ\"/\"Mofflet\" \"もふ。%w%F\"/\"Moff.%w%F\"", "TALK, npc: ev_battle has no person 1." },
        { "scripts/ev_battle.ev", "        SYS_MES 1 \"もふ。\"/\"Moff.\"", "SYS_MES has no place in a battle." },
        { "scripts/ev_battle.ev", "        MAP_NAME 0", "MAP_NAME has no place in a battle." },

        // Maps: what lies outside, is there twice, or is not there.
        { "maps/Test_1.map", "location 1 39 4 Down", "39 4 is not on the map of 39 x 16" },
        { "maps/Test_1.map", "location 0 1 1 Down", "there is a location 0 already" },
        { "maps/Test_1.map", "location 3 0 0 Down", "nobody can stand at 0 0" },
        { "maps/Test_1.map", "location 2 5 5 6", "\"6\" is none of Down, Down_Right, Right, Up_Right, Up, Up_Left, Left, Down_Left" },
        { "maps/Test_1.map", "npc 1 5 5 XmlAnim_4_chara_npc_00", "there is a person 1 already" },
        { "maps/Test_1.map", "npc 41 5 5 XmlAnim_4_moon", "there is no sprite sheet or effect \"XmlAnim_4_moon\"" },
        { "maps/Test_1.map", "npc 42 5 5 XmlAnim_4_chara_npc_00 picture 9", "XmlAnim_4_chara_npc_00 has no animation 9" },
        { "maps/Test_1.map", "npc 43 5 5 like Moon", "there is no template \"Moon\"" },
        { "maps/Test_1.map", "npc 44 5 5 like Sheep wanders 30 5 40 3", "30 5 40 3 is no area of the map of 39 x 16" },
        { "maps/Test_1.map", "npc 45 5 5 through", "the sprite sheet or effect is missing" },
        { "maps/Test_1.map", "npc 46 5 5 like Sheep talk MOON", "ev_Test has no eventer MOON." },
        { "maps/Test_1.map", "npc 47 0 0 like Sheep", "nobody can stand at 0 0" },
        { "maps/Test_1.map", "event 3 3 1 1 SOUND by 99", "There is no person 99 on this map." },
        { "maps/Test_1.map", "event 3 3 0 1 SOUND", "0 is not from 1 to 32767" },
        { "maps/Test_1.map", "warp 3 3 1 1 T_Moon 0", "There is no map \"T_Moon\"." },
        { "maps/Test_1.map", "warp 3 4 1 1 Test_1 7", "Test_1 has no location 7." },
        { "maps/Test_1.map", "warp 3 5 1 1 Test_1 0 when 5000", "5000 is not from -1279 to 1279." },
        { "maps/Test_1.map", "warp 3 6 1 1 Test_1 0 when StagePlain", "StagePlain is no flag but of the kind \"stage element\"." },
        { "maps/Test_1.map", "init START", "a map has only one line like this" },
        { "maps/T99_Moon.map", "tiles moon", "there is no tile set \"moon\"" },
        { "maps/people.templates", "Sheep XmlAnim_4_chara_npc_12", "there is a template \"Sheep\" already" },

        // What tables and scripts say about maps.
        { "tables/TREASURE.tsv", "14\t => 14\tShowRoom\t22\t16", "Y: Test_1 has no row 16." },
        { "tables/TREASURE.tsv", "KEY=638; MAP_ID=ShowRoom; X=0; Y=0; ITEM_TYPE=Gold; ITEM_COUNT=5", "The chest stands in something: 0 0 is blocked." },
        { "tables/MAP_ICON.tsv", "Taperton\t0\t0\t40\t1\tここ\tHere", "X: T01_Taperton has no column 40." },
        { "scripts/ev_Test.ev", "        C_POS 1 39 4", "C_POS, x: ev_Test has no column 39." },
        { "scripts/ev_Test.ev", "        C_DIR 77 Down", "C_DIR, npc: ev_Test has no person 77." },

        // Texts in one language, and marks that only one of them has.
        { "scripts/ev_Test.ev", "        TALK 1 0 \"モフレ\"/\"Mofflet\" \"もふ。%w%F\"", "TALK, text: This text is there in one language only: it needs a Japanese and an English one." },
        { "scripts/ev_Test.ev", "        TALK 1 0 \"モフレ\"/\"Mofflet\" \"もふ。%w%F\"/\"Moff.%w\"", "TALK, text: %F is missing in the English text." },
        { "scripts/ev_Test.ev", "        TALK 1 0 \"モフレ\"/\"Mofflet\" \"NAME_A。%w%F\"/\"You.%w%F\"", "TALK, text: NAME_A is missing in the English text." },
        { "texts/ui.tsv", "89\t => 89\tUTIL_GOLD_ID\t【金額】\t【Gold】", "【金額】 is missing in the English text." },
        { "scripts/ev_Test.ev", "        TALK 1 0 \"モフレ\"/\"Mofflet\" \"も%rふ%rも%rふ%w%F\"/\"Moff.%w%F\"", "TALK, text: A balloon shows 3 lines: before the next one stands %w%c." },
        { "scripts/ev_Test.ev", "        TALK 1 0 \"NAME_C\" \"もふ。%w%F\"/\"Moff.%w%F\"", "TALK, name: Behind NAME_ stands A, B, or the number of a character in two digits." },
        { "texts/ui.tsv", "48\t => 48\tUTIL_EQUIP_VALUE_FORMAT_ID\t+【値】\t+【値", "A 【 or 】 stands alone." },
        { "texts/ui.tsv", "18\t => 18\tUTIL_WEAPON_ID\t武器\t", "The English text is missing." },

        // Pictures, effects and sounds.
        { "art/figures.tsv", "moe\tlegs op=kl kl=ab", "a layer is a drawing and its colours, not \"legs op=kl kl=ab\"" },
        { "effects/101_eff.anim", "15 pic fx.moon", "there is no drawing named fx.moon" },
        { "effects/101_eff.anim", "cue 0 1 300", "there is no sound 300" },
        { "effects/moon.anim", "like moon", "moon is itself like this file" },
        { "sounds.tsv", "1\t0\tsoft\t660\t880\t0\t0.02\t0.5", "0 is not from 0.001 to 30" },
        { "sounds.tsv", "300\t0\tsoft\t660\t880\t0.07\t0.02\t0.5", "the game has no sound 300" },
    };

    /// <summary>Lines that look odd and are right, written as slips are.</summary>
    public static TheoryData<string, string> Right => new()
    {
        { "tables/TREASURE.tsv", "rows => rows 641" },
        { "tables/QUEST.tsv", "rows => rows 101" },

        // Blanks behind a line's last word.
        { "tables/ENEMY.tsv", "rows => rows 40 " },
        { "scripts/ev_Test.ev", "eventer SOUND => eventer SOUND " },
        { "maps/Test_1.map", "records => records " },

        // What is hidden, and what is no person, may lie in a wall.
        { "tables/TREASURE.tsv", "KEY=639; MAP_ID=ShowRoom; X=0; Y=0; CLOSE_INVISIBLE=1; ITEM_TYPE=Gold; ITEM_COUNT=5" },
        { "maps/Test_1.map", "npc 48 0 0 XmlAnim_Other_obj_00" },

        // Without an element.
        { "tables/ENEMY.tsv", "KEY=1; ELEMENT=-1" },
        { "tables/CHARA_STATUS.tsv", "KEY=1; ELEMENT=-1" },
        { "tables/MONSTER_ALBUM.tsv", "1\t => 1\t0\tむくれ草\tSulkweed\t-1" },
        { "tables/PASSIVE.tsv", "KEY=14; EFF1.EFF_KIND=43; EFF1.EFF_VALUE=-1" },

        // One of the two battles can happen, however the flag stands.
        { "tables/ENCOUNT.tsv", "CTRL=95; ID=0; RATE=1; FLAG=HAREBELL; ENEMY1.ENEMY_ID=Sulkweed; ENEMY1.RATE=100" },
        { "tables/ENCOUNT.tsv", "CTRL=95; ID=1; RATE=1; SKIP_FLAG=HAREBELL; ENEMY1.ENEMY_ID=Sulkweed; ENEMY1.RATE=100" },
        { "tables/ENC_LIST.tsv", "MAP=ShowRoom; TABLE=95" },
    };

    /// <summary>
    /// The whole message has to match, with the line number at which the fixture put the slip.
    /// Further messages about the same line do no harm. The filter by file does not change the
    /// outcome for a matching message; it keeps the list short that xUnit prints on failure. Some
    /// slips work only together: in SKILL.tsv, 33 leads to 34 and 34 back to 33, and each row is
    /// refused for the circle.
    /// </summary>
    [Theory]
    [MemberData(nameof(All))]
    public void Is_refused_with_file_and_line(string file, string slip, string reason) =>
        Assert.Contains($"{file}({slips.LineOf(file, slip)}): error CONTENT: {reason}", slips.Refusals.Where(line => line.StartsWith(file)));

    /// <summary>
    /// No message may point at the line, whatever its reason. Other lines of the file may well be
    /// refused, as they hold slips. Some entries also support others: the two battles of CTRL=95
    /// are what makes TABLE=95 acceptable in ENC_LIST.tsv, and "rows 641" is in force when the slip
    /// with KEY=640 is told that there is room for 640.
    /// </summary>
    [Theory]
    [MemberData(nameof(Right))]
    public void Is_accepted(string file, string line) =>
        Assert.DoesNotContain(slips.Refusals, refusal => refusal.StartsWith($"{file}({slips.LineOf(file, line)})"));

    /// <summary>
    /// A table whose heading cannot be read must give one message, not a further one for each row
    /// or for other tables that refer to it.
    /// </summary>
    [Theory]
    [InlineData("tables/ENEMY.tsv", "rows => row 20", "A table with keys begins with a line \"rows\" and their number, at most 32767.")]
    [InlineData("tables/MAP_DATA.tsv", "ID\t => IDS\tRES", "This line names the columns, and ID is missing.")]
    public void A_table_without_its_heading_is_all_that_is_told(string file, string slip, string reason)
    {
        // Needs a copy of its own: in the shared one, a broken heading would hide the other slips
        // of that table. It is built and removed for each case.
        using var broken = new Slips([(file, slip)]);
        // Single also demands that the rest of the content gives no message at all. EndsWith
        // leaves out the file and line in front of the reason.
        Assert.EndsWith(reason, Assert.Single(broken.Refusals));
    }

    /// <summary>
    /// The constructor does all the work, and afterwards the object is only read, so tests can
    /// share it in any order. Whoever creates one has to dispose of it to remove the copy; for the
    /// shared one xUnit does so after the last test of the class.
    /// </summary>
    public sealed class Slips : IDisposable
    {
        /// <summary>
        /// The blanks belong to the separator, so the "=" inside a cell such as KEY=0 does not
        /// split a slip. Further blanks stay with the new line: a script command keeps its
        /// indentation of eight.
        /// </summary>
        const string Instead = " => ";

        /// <summary>
        /// Line numbers from 1, as messages give them. They stay valid while more slips are worked
        /// in, because lines are replaced or added at the end, and none is inserted or removed.
        /// </summary>
        readonly Dictionary<(string File, string Slip), int> _lines = [];
        readonly string _content = Directory.CreateTempSubdirectory("slips-").FullName;

        /// <summary>
        /// xUnit accepts a fixture with one public constructor, which is why the other is internal.
        /// The reasons of All are dropped here, as the tests bring them along. Right comes after
        /// All, so within a file its lines are worked in last.
        /// </summary>
        public Slips()
            : this([.. All.Select(static row => (row.Data.Item1, row.Data.Item2)), .. Right.Select(static row => row.Data)])
        {
        }

        /// <summary>
        /// The order matters: copy the content, change the files, then run the steps, since these
        /// have to see all slips at once.
        /// </summary>
        internal Slips(IEnumerable<(string File, string Slip)> all)
        {
            // Here() ends in the name of this source file, so the first ".." removes that name,
            // the second the project folder and the third "tests", which leads to the content
            // folder beside it. The sources must therefore be present when the tests run.
            var ours = Path.Combine(Here(), "../../../content");
            foreach (var file in Directory.EnumerateFiles(ours, "*", SearchOption.AllDirectories))
            {
                // Keeps the subfolders, because slips name their file by its path within the
                // content, such as "maps/Test_1.map".
                var copy = Path.Combine(_content, Path.GetRelativePath(ours, file));
                // File.Copy does not create folders. Creating one that exists already does
                // nothing, so this may run for every file.
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
            // Each file is read and written once for all its slips. GroupBy keeps their order, so
            // a slip searches the lines as the earlier ones left them.
            foreach (var slips in all.GroupBy(static slip => slip.File))
            {
                var file = Path.Combine(_content, slips.Key);
                var lines = File.Exists(file) ? File.ReadAllLines(file).ToList() : [];
                foreach (var (_, slip) in slips)
                {
                    // There are three forms. With the separator, the first line with that
                    // beginning is replaced; if none begins so, FindIndex gives -1 and the new
                    // line is added at the end. In a table, a slip without a tab is a list of
                    // cells and goes through Row: "KEY=40; NEED=" gives KEY 40 and an empty NEED.
                    // A value may hold no further "=", and a column named twice makes ToDictionary
                    // throw. Anything else is added as it stands, also a table row written with
                    // tabs, like the one for MAP_ICON.tsv.
                    var (at, line) = slip.Split(Instead) is [var beginning, var other] ? (lines.FindIndex(old => old.StartsWith(beginning)), other)
                        : slips.Key.StartsWith("tables") && !slip.Contains('\t') ? Row(lines, slip.Split("; ").ToDictionary(static cell => cell.Split('=')[0], static cell => cell.Split('=')[1]))
                        : (-1, slip);
                    // A negative index means that there is no line to replace.
                    if (at < 0)
                        lines.Add(line);
                    else
                        lines[at] = line;
                    // An added line is the last one, so the new count is its number; a replaced
                    // one has its index plus 1. In a file of 20 lines an added slip gets 21, and
                    // one that replaces index 3 gets 4. This has to come after the change, or the
                    // count would be one short.
                    _lines[(slips.Key, slip)] = at < 0 ? lines.Count : at + 1;
                }
                File.WriteAllLines(file, lines);
            }
            // One list takes the messages of both steps, as a slip is looked up without regard to
            // the step that found it.
            var problems = new Problems();
            // Create and Run both receive the list, so a message from either counts. The results
            // go to "made" inside the copy and vanish with it.
            ScriptStep.Create(_content, problems).Run(_content, Path.Combine(_content, "made"), problems);
            SoundStep.Create(_content, problems).Run(_content, Path.Combine(_content, "made"), problems);
            // A message begins with the full path of its file, so the whole line can be treated as
            // a path: the temporary folder falls away and "names.tsv(5): error CONTENT: ..."
            // remains. The tests can then expect the same text on every run.
            Refusals = [.. problems.Lines.Select(line => Path.GetRelativePath(_content, line))];
        }

        /// <summary>
        /// Set once at the end of the constructor, in the order in which Problems lists the
        /// messages.
        /// </summary>
        public IReadOnlyList<string> Refusals { get; }

        /// <summary>
        /// Takes file and slip exactly as they stand in the data, and throws for a pair that was
        /// not given to the constructor.
        /// </summary>
        public int LineOf(string file, string slip) => _lines[(file, slip)];

        /// <summary>
        /// Takes the results in "made" along with the copy.
        /// </summary>
        public void Dispose() => Directory.Delete(_content, recursive: true);

        /// <summary>The row with that key, or a new one, with these cells.</summary>
        static (int At, string Line) Row(List<string> lines, Dictionary<string, string> cells)
        {
            // The heading is the first line with a cell equal to the first name in the slip, which
            // passes over a "rows" line above it. So a slip has to begin with a real column, and a
            // name found in no line ends in an exception.
            var columns = lines.Find(line => line.Split('\t').Contains(cells.Keys.First()))!.Split('\t');
            // The tab keeps KEY=1 from finding row 10. KEY alone looks for an old row: a slip that
            // begins with ID gives a further one, which is how "ID=2" in MAP_DATA.tsv becomes a
            // second map 2.
            var at = cells.TryGetValue("KEY", out var key) ? lines.FindIndex(line => line.StartsWith(key + '\t')) : -1;
            // A new row has no old cells, so the columns that the slip does not name stay empty.
            var old = at < 0 ? [] : lines[at].Split('\t');
            // Follows the order of the heading, not of the slip: a cell comes from the slip, else
            // from the old row, else it is empty. With columns KEY, NEED, BTL_COUNT and the row 2,
            // 25, the slip "KEY=2; BTL_COUNT=3" gives 2, 25, 3. An empty value in the slip counts
            // too and clears the old cell.
            return (at, string.Join('\t', columns.Select((column, i) => cells.GetValueOrDefault(column, old.ElementAtOrDefault(i) ?? ""))));
        }

        /// <summary>
        /// The compiler fills in the path of the calling source file when the parameter is left
        /// out, so it must be called without an argument.
        /// </summary>
        static string Here([CallerFilePath] string file = "") => file;
    }
}
