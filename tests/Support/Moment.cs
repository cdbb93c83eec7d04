/*
 * Holds the points between the chapters of the story as records, and turns one of them into the
 * state of a running game. Each named moment after the first is built by Then from the one before,
 * so they must stay in this order: static fields are set from top to bottom. Prepare writes a
 * moment through the instances of SaveDataManager and EventManager, which must be there.
 */
using Fernway.Effects;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using static Fernway.Tests.Deed;

namespace Fernway.Tests;

/// <summary>The story's flags that tell how far one has come.</summary>
public enum Deed
{
    /// <summary>
    /// These numbers are places in the flags of EventManager, so another number sets another flag.
    /// </summary>
    Started = 2, HarebellJoined = 10, FirstWin = 11, Errand = 12, MoffletJoined = 13, EchoBeaten = 14, OilBrought = 15, PloddleJoined = 16,
    BobkinJoined = 17, DragonAwake = 19, StoryDone = 450, RideLand = 462, RideSea = 463, RideSky = 464,
}

/// <summary>
/// Between two chapters: where the party stands, who is in it, what it has done and carries. One chapter leads there, the next one
/// begins there.
/// </summary>
public sealed record Moment(string Map, int X, int Y, int[] Party, Deed[] Deeds, int[] Materials)
{
    public const string Meadow = "D00_A_草原_入口", Village = "T01_Taperton", Cave = "D01_EchoCave", World = "F00_Fernway",
        TowerFoot = "T02_TowerFoot", Crag = "D02_DrowsyCrag";

    const int Bracken = 0, Harebell = 1, Mofflet = 2, Ploddle = 8, Bobkin = 13;
    const int SoftFern = 0, LampOil = 5, StarShard = 97;

    public static readonly Moment
        Friends = new(Meadow, 6, 14, [Bracken, Harebell], [Started, FirstWin, HarebellJoined], []),
        OnErrand = Friends.Then(Village, 20, 16, [Errand, MoffletJoined], [Mofflet], [SoftFern, SoftFern, SoftFern]),
        WithOil = OnErrand.Then(Cave, 24, 12, [EchoBeaten], [], [SoftFern, SoftFern, SoftFern, LampOil]),
        GateOpen = WithOil.Then(World, 169, 115, [OilBrought], [], WithOil.Materials),
        AtTheTower = GateOpen.Then(TowerFoot, 12, 14, [PloddleJoined, BobkinJoined, RideLand, RideSea], [Ploddle, Bobkin], [LampOil]),
        WithShard = AtTheTower.Then(TowerFoot, 12, 9, [], [], [LampOil, StarShard]),
        OnTheCrag = WithShard.Then(Crag, 11, 62, [DragonAwake, RideSky], [], WithShard.Materials);

    /// <summary>
    /// Party and deeds grow, but materials are replaced: GateOpen carries ferns and oil, AtTheTower
    /// only the oil that it names.
    /// </summary>
    Moment Then(string map, int x, int y, Deed[] deeds, int[] joined, int[] carries) =>
        new(map, x, y, [.. Party, .. joined], [.. Deeds, .. deeds], carries);

    /// <summary>The game as it would have been saved now.</summary>
    public void Prepare()
    {
        var save = SaveDataManager.Instance;
        save.Private_FirstPlayCheck();
        // Clearing comes before flags, party and materials are entered, so that nothing of an
        // earlier state mixes with them.
        save.Private_AllInitialize(keepTimeAndMaterials: false);
        save.Private_FirstPlaySetting();
        foreach (var deed in Deeds)
            EventManager.Instance.Flags[(int)deed] = true;
        foreach (var id in Party)
        {
            save.Chara_NewEntry(id);
            save.Party_Entry(id, overwrite: false);
        }
        // Each entry is one piece, so an id that stands three times in the list gives three.
        foreach (var material in Materials)
            save.Item_NewAdd(SaveDataManager.ITEM_KIND_MATERIAL, material, 1);
        // X and Y count cells of the map's grid and have to be converted; the party looks down in
        // every moment.
        save.User_SetMainPlayerData(Map, Util_Game.ConvertGridToMapCoordinate(X, Y), (int)ePlayDir.Down);
    }
}
