using System.Runtime.CompilerServices;
using Fernway.ContentBuilder;
using Fernway.ContentBuilder.Audio;
using Fernway.ContentBuilder.Script;

namespace Fernway.Tests;

/// <summary>Slips of authors, and how the builder refuses them. All are made at once in a copy of our content.</summary>
public sealed class SlipTests(SlipTests.Slips slips) : IClassFixture<SlipTests.Slips>
{
    /// <summary>
    /// The file, the slip, and the reason. A slip is a further line, or "BEGINNING => LINE" in the place of the line that begins so.
    /// </summary>
    public static TheoryData<string, string, string> All => new()
    {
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
        { "maps/Test_1.map", "event 3 3 1 1 SOUND by 99", "There is no person 99 on this map." },
        { "maps/Test_1.map", "event 3 3 0 1 SOUND", "0 is not from 1 to 32767" },
        { "maps/Test_1.map", "warp 3 3 1 1 T_Moon 0", "There is no map \"T_Moon\"." },
        { "maps/Test_1.map", "warp 3 4 1 1 Test_1 7", "Test_1 has no location 7." },
        { "maps/Test_1.map", "warp 3 5 1 1 Test_1 0 when 5000", "5000 is not within -1279..1279." },
        { "maps/Test_1.map", "warp 3 6 1 1 Test_1 0 when StagePlain", "StagePlain is no flag but of the kind \"stage element\"." },
        { "maps/Test_1.map", "init INIT", "this stands there already" },
        { "maps/T99_Moon.map", "tiles moon", "there is no tile set \"moon\"" },
        { "maps/people.templates", "Sheep XmlAnim_4_chara_npc_12", "there is a template \"Sheep\" already" },

        // What tables and scripts say about maps.
        { "tables/TREASURE.tsv", "14\t => 14\tShowRoom\t22\t16", "Y: Test_1 has no row 16." },
        { "tables/MAP_ICON.tsv", "Taperton\t0\t0\t40\t1\tここ\tHere", "X: T01_Taperton has no column 40." },
        { "scripts/ev_Test.ev", "        C_POS 1 39 4", "C_POS, x: ev_Test has no column 39." },
        { "scripts/ev_Test.ev", "        C_DIR 77 Down", "C_DIR, npc: ev_Test has no person 77." },

        // Texts in one language, and marks that only one of them has.
        { "scripts/ev_Test.ev", "        TALK 1 0 \"モフレ\"/\"Mofflet\" \"もふ。%w%F\"", "TALK, text: This text is there in one language only: it needs a Japanese and an English one." },
        { "scripts/ev_Test.ev", "        TALK 1 0 \"モフレ\"/\"Mofflet\" \"もふ。%w%F\"/\"Moff.%w\"", "TALK, text: %F is missing in the English text." },
        { "scripts/ev_Test.ev", "        TALK 1 0 \"モフレ\"/\"Mofflet\" \"NAME_A。%w%F\"/\"You.%w%F\"", "TALK, text: NAME_A is missing in the English text." },
        { "texts/ui.tsv", "89\t => 89\tUTIL_GOLD_ID\t【金額】\t【Gold】", "【金額】 is missing in the English text." },
        { "texts/ui.tsv", "18\t => 18\tUTIL_WEAPON_ID\t武器\t", "The English text is missing." },

        // Pictures, effects and sounds.
        { "art/figures.tsv", "moe\tlegs op=kl kl=ab", "a layer is a drawing and its colours, not \"legs op=kl kl=ab\"" },
        { "effects/101_eff.anim", "15 pic fx.moon", "there is no drawing named fx.moon" },
        { "effects/101_eff.anim", "cue 0 1 300", "there is no sound 300" },
        { "effects/moon.anim", "like moon", "moon is itself like this file" },
        { "sounds.tsv", "300\t0\tsoft\t660\t880\t0.07\t0.02\t0.5", "the game has no sound 300" },
    };

    [Theory]
    [MemberData(nameof(All))]
    public void Is_refused_with_file_and_line(string file, string slip, string reason) =>
        Assert.Contains($"{file}({slips.LineOf(file, slip)}): error CONTENT: {reason}", slips.Refusals.Where(line => line.StartsWith(file)));

    public sealed class Slips : IDisposable
    {
        const string Instead = " => ";

        readonly string _content = Directory.CreateTempSubdirectory("slips-").FullName;

        public Slips()
        {
            var ours = Path.Combine(Here(), "../../../content");
            foreach (var file in Directory.EnumerateFiles(ours, "*", SearchOption.AllDirectories))
            {
                var copy = Path.Combine(_content, Path.GetRelativePath(ours, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
            foreach (var slips in All.Select(static row => row.Data).GroupBy(static slip => slip.Item1))
            {
                var file = Path.Combine(_content, slips.Key);
                var lines = File.Exists(file) ? File.ReadAllLines(file).ToList() : [];
                foreach (var (_, slip, _) in slips)
                    if (slip.Split(Instead) is [var beginning, var line])
                        lines[lines.FindIndex(old => old.StartsWith(beginning))] = line;
                    else
                        lines.Add(slip);
                File.WriteAllLines(file, lines);
            }
            var problems = new Problems();
            ScriptStep.Create(_content, problems).Run(_content, Path.Combine(_content, "made"), problems);
            SoundStep.Create(_content, problems).Run(_content, Path.Combine(_content, "made"), problems);
            Refusals = [.. problems.Lines.Select(line => Path.GetRelativePath(_content, line))];
        }

        public IReadOnlyList<string> Refusals { get; }

        public int LineOf(string file, string slip) => Array.LastIndexOf(File.ReadAllLines(Path.Combine(_content, file)), slip.Split(Instead)[^1]) + 1;

        public void Dispose() => Directory.Delete(_content, recursive: true);

        static string Here([CallerFilePath] string file = "") => file;
    }
}
