using Fernway.Battle;
using Fernway.Debug;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Menus;
using Fernway.Save;
using Fernway.Scenario;
using Fernway.Script;

namespace Fernway.Roads;

/// <summary>
/// Takes a development start straight to a place: "title", "map NAME [X,Y [ZOOM]]", "battle GROUP.ID [MEMBERS [LEVEL [ENEMIES]]]", or to a
/// screen over the field: "shop ID", "jobs", "name", "tower_result", "reward TYPE ID", "menu [PAGE]". Once there it says so in the
/// log, for the tool that waits to take a picture. "travel" after a map opens all vehicles, warps and escapes.
/// </summary>
sealed class Shortcut : Component
{
    /// <summary>For whatever fades in at the place.</summary>
    const double Settling = 1;

    double _arrived;
    bool _onTheWay, _opened, _told, _hidButton;

    public required string[] Place { get; init; }

    protected override void Step()
    {
        if (!_hidButton && DebugManager.InstanceOrNull is { } tool)
            _hidButton = tool.m_btn_show_cancel = true;
        var now = Engine.Current.Time.Now;
        if (_told || !IsThere())
            _arrived = now;
        else if (now - _arrived > Settling)
        {
            _told = true;
            Engine.Current.Device.Log(GameStart.Arrived);
        }
    }

    bool IsThere()
    {
        var scenes = UserSceneManager.Instance;
        if (LoadingManager.Instance.IsNowLoadingProc() || FadeManager.InstanceOrNull is not { } fades || fades.CheckNowFadeProc())
            return false;
        if (Place is not ["map" or "battle" or "shop" or "jobs" or "reward" or "name" or "tower_result" or "menu", .. var where])
            return scenes.GetScene<TitleScene>() != null;
        if (scenes.GetScene<MapScene>() is { } field)
            return _opened = _opened || Place[0] is "map" || ScreenShortcut.Open(Place, field);
        // Some have something to say first.
        if (scenes.GetScene<BattleScene>() is { } battle
            && (battle.State is BattleState.TURN_COMMAND or BattleState.TURN_TUTORIAL || HukidashiManager.Instance.AnalyzingIsCheck))
            return true;
        if (scenes.GetScene<TitleScene>() == null || _onTheWay)
            return false;
        _onTheWay = true;
        if (Place[0] == "battle")
            Fight(where[0], where[1..]);
        else
            FieldRoad.Travel(
                () => Place[0] == "map" ? GoTo(where[0], where[1..]) : GoTo(ScreenShortcut.Map, []), MapScene.LOAD_COUNT_MAP_CHANGE);
        return false;
    }

    /// <summary>Begins a battle of the encounter table, with a party of choice, and with other enemies if they are named.</summary>
    static void Fight(string battle, string[] party)
    {
        var save = SaveDataManager.Instance;
        save.Private_AllInitialize(keepTimeAndMaterials: false);
        save.Private_FirstPlaySetting();
        EventManager.Instance.Flags[ConstantName.FLAG_UNKNOWN_PLAYER_NAME] = false;
        // The story's first battle explains itself.
        EventManager.Instance.Flags[ConstantName.FLAG_TUTO_BTL] = battle != "30.1";
        var members = party is [var ids, ..] ? ids.Split(',').Select(int.Parse).ToArray() : [0, 1];
        foreach (var id in members)
        {
            save.Chara_NewEntry(id);
            save.Party_Entry(id, overwrite: false);
            save.Chara_SetLevel(id, party is [_, var level, ..] ? int.Parse(level) : 1);
        }
        var at = battle.Split('.').Select(int.Parse).ToArray();
        var row = LoadDataManager.Instance.Enc_Tbl_GetEventBtlIndex(at[0], at[1]);
        if (row == -1)
            throw new ArgumentException($"ENCOUNT.tsv has no battle {battle}.");
        UserCacheManager.Instance.SetEncounterTable(row, spGold: at[0] == 90, spKeeper: at[0] == 91, rogueBoss: false, btlBgId: -1);
        if (party is [_, _, var enemies])
        {
            var field = UserCacheManager.Instance;
            Array.Fill(field.m_enc_enemy_ids, -1);
            enemies.Split(',').Select(int.Parse).ToArray().CopyTo(field.m_enc_enemy_ids, 0);
            field.m_enc_enemy_id_use = true;
        }
        BattleRoad.Enter();
    }

    static void AllowTravel()
    {
        var flags = EventManager.Instance.Flags;
        flags[ConstantName.FLAG_RIDER_RIKU] = flags[ConstantName.FLAG_RIDER_SORA] = flags[ConstantName.FLAG_RIDER_UMI] = true;
        flags[ConstantName.FLAG_ESC_CANCEL] = flags[ConstantName.FLAG_WARP_CANCEL] = false;
        LoadDataManager.Instance.Warp_SetAllFlag(locked: false);
    }

    static IEnumerator<float> GoTo(string map, string[] where)
    {
        for (var way = FieldRoad.EnterField(map); way.MoveNext();)
            yield return way.Current;
        if (where is [.. var rest, "travel"])
        {
            where = rest;
            AllowTravel();
        }
        if (where is not [var chip, .. var zoom] || chip.Split(',') is not [var x, var y])
            yield break;
        CharacterManager.Instance.Party_SetPosition(Util_Game.ConvertGridToMapCoordinate(int.Parse(x), int.Parse(y)));
        var camera = Engine.Current.Tree.First<MoveCamera>()!;
        if (zoom is [var factor])
            camera.SetZoom(float.Parse(factor));
        camera.SetTrackingPosition();
    }
}
