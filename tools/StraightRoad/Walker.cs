/*
 * Plays one game along a fixed route and notes a Stretch at each landmark, which the caller
 * averages over many seeds. Play drives the traveller, Climb handles one attempt at the tower, and
 * Shop spends gold between the roads. Note works with differences: it compares the traveller's
 * running totals with those remembered at the last note, then remembers the new ones. Save and
 * Tables reach the current game through its Instance properties.
 */
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LoadDataManager;

namespace Fernway.StraightRoad;

/// <summary>How one part of one game went. The level is the hero's.</summary>
sealed record Stretch(string Name, int Battles, int Level, int Gold, bool FirstTry);

/// <summary>
/// A player in a hurry: takes the shortest way on foot, fights on auto battle and buys the gear that the gold allows, but opens no
/// chest and collects no quest's reward.
/// </summary>
sealed class Walker(int seed) : IDisposable
{
    const int Maple = 1, Mofflet = 4, Ploddle = 1, Bobkin = 2, Thimbles = 1, Pedlars = 2, WardensFloor = 5, MostClimbs = 10;

    readonly Traveller _traveller = new(seed: seed);
    /// <summary>
    /// The first two hold the traveller's totals at the last note; the third is all gold paid in
    /// shops.
    /// </summary>
    int _battles, _defeats, _spent;

    public List<Stretch> Stretches { get; } = [];

    static SaveDataManager Save => SaveDataManager.Instance;
    static LoadDataManager Tables => LoadDataManager.Instance;

    public void Dispose() => _traveller.Dispose();

    public void Play()
    {
        _traveller.Walk(Road.ThroughTheMeadow);
        Note("Sunny Meadow");
        _traveller.TalkTo(Maple);
        _traveller.TalkTo(Mofflet, 0, 1); // Come along; the party stays as it is.
        Shop(Thimbles);
        _traveller.Walk(Road.ToMasterEcho);
        Note("Echo Cave and Master Echo");
        _traveller.Walk(Road.OutOfTheCave);
        Note("back to the village");
        _traveller.TalkTo(Maple);
        Shop(Thimbles);
        _traveller.Walk(Road.ThroughTheEastGate);
        _traveller.TalkTo(Ploddle, 1); // Plait ferns.
        _traveller.TalkTo(Bobkin);
        _traveller.Walk(Road.OverTheSea);
        _traveller.Press(Keys.Enter);
        _traveller.Walk(Road.ToTheTower);
        Note("island and sea");
        // Climbs until the flag is set, ten times at most. Only the first climb is noted, so the
        // counters are set anew after the loop to keep the battles of later climbs out of the next
        // stretch.
        for (var climb = 0; climb < MostClimbs && !EventManager.Instance.Flags[(int)Deed.DragonAwake]; climb++)
            Climb(first: climb == 0);
        (_battles, _defeats) = (_traveller.Battles, _traveller.Defeats);
        _traveller.HasReached(Moment.WithShard with { Materials = [] });
        Shop(Pedlars);
        _traveller.Walk(Road.OffTowerFoot);
        _traveller.Press(Road.CallTheDragon);
        _traveller.Walk(Road.OverTheCrag);
        _traveller.Press(Keys.X);
        _traveller.Walk([.. Road.IntoTheCrag, .. Road.UpTheCrag]);
        Note("Drowsy Crag");
        _traveller.Walk(Road.ToKingYawn);
        Note("King Yawn");
    }

    /// <summary>Straight to the stairs on every floor. A defeat ends the climb at the tower's foot.</summary>
    void Climb(bool first)
    {
        _traveller.LookAt(12, 7);
        var level = 1;
        while (Save.Rogue_CheckEnable() && Save.Rogue_GetLevel() < WardensFloor)
        {
            // Kept from before the walk, because a defeat on the way ends the climb and the note
            // then uses this level.
            level = Save.Chara_GetLevel(0);
            var floor = Save.Rogue_GetLevel();
            _traveller.WalkTo(ROGUE_NPC_ID_EXIT);
            // Still in the tower on the same floor means that the stairs did not work; without
            // this check the loop could go on for ever. A defeat leaves the tower and ends the
            // loop instead.
            if (Save.Rogue_CheckEnable() && Save.Rogue_GetLevel() == floor)
                throw new InvalidOperationException($"The stairs of floor {floor} lead nowhere.");
        }
        // The loop ends either on the warden's floor or outside the tower; only the first counts
        // as reached.
        var reached = Save.Rogue_CheckEnable();
        if (first)
            Note("tower, first climb to 5F", reached ? Save.Chara_GetLevel(0) : level, reached);
        if (!reached)
            return;
        // Read before the fight, so the note shows the level with which the party met the warden.
        level = Save.Chara_GetLevel(0);
        _traveller.TalkTo(ROGUE_NPC_ID_BOSS);
        if (first)
            Note("5F and its warden", level, EventManager.Instance.Flags[(int)Deed.DragonAwake]);
    }

    /// <summary>Buys and puts on, again and again, the piece that adds most for its price.</summary>
    void Shop(int shop)
    {
        // Offers is evaluated anew in each round, so it sees the gold that is left and the gear
        // just put on. The loop ends when no offer remains or none is better than what is worn.
        while (Offers(shop).MaxBy(offer => offer.Gain) is { Gain: > 0 } best)
        {
            var price = Tables.Item_GetBuyPrice(best.Item);
            Save.User_AddGold(-price);
            // Remembered so that Note can report gold earned rather than gold in hand.
            _spent += price;
            Save.Chara_SetEquip(best.Member, CHARA_KIND_SH_WEAPON + best.Kind, Save.Item_NewAdd(best.Kind, best.Item));
        }
    }

    sealed record Offer(int Member, int Kind, int Item, float Gain);

    /// <summary>
    /// Lists what each party member can afford and wear. Gain is the added value per coin: going
    /// from 10 to 16 for 120 gold gives 0.05 and wins over going from 10 to 18 for 200, which gives
    /// 0.04.
    /// </summary>
    static IEnumerable<Offer> Offers(int shop) =>
        from member in Enumerable.Range(0, Save.Party_GetCount()).Select(place => Save.Party_GetCharacterIDAtOrder(place))
        from kind in (int[])[EQUIP_KIND_WEAPON, EQUIP_KIND_ARMOR]
        from item in Tables.Shop_GetItemIDs(shop, kind)
        let price = Tables.Item_GetBuyPrice(item)
        where price <= Save.User_GetGold() && Tables.Chara_CheckCanEquip(member, Tables.Equip_GetCategory(kind, Equip_GetIndex(kind, item)))
        let worn = Save.Chara_GetEquipID(member, CHARA_KIND_SH_WEAPON + kind)
        select new Offer(member, kind, item, (Value(kind, item) - Value(kind, worn)) / (float)price);

    /// <summary>
    /// A negative item means an empty place and counts as 0. Both sides are compared at strength 0.
    /// </summary>
    static int Value(int kind, int item) => item < 0 ? 0 : Tables.Equip_GetValueAtStrength(kind, Equip_GetIndex(kind, item), 0);

    /// <summary>
    /// A first try means no defeat since the last note.
    /// </summary>
    void Note(string name) => Note(name, Save.Chara_GetLevel(0), _traveller.Defeats == _defeats);

    void Note(string name, int level, bool firstTry)
    {
        // Inside the tower the gold of the previous stretch is repeated, so a stretch must have
        // been noted before. Elsewhere 300 in hand and 450 spent give 750 earned.
        var gold = Save.Rogue_CheckEnable() ? Stretches[^1].Gold : Save.User_GetGold() + _spent;
        Stretches.Add(new Stretch(name, _traveller.Battles - _battles, level, gold, firstTry));
        (_battles, _defeats) = (_traveller.Battles, _traveller.Defeats);
    }
}
