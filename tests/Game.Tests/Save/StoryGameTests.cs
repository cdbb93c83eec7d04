using Fernway.Roads;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Save;

/// <summary>Games as the player has them: started as the program starts them, with the story's own tables.</summary>
public sealed class StoryGameTests : IDisposable
{
    readonly Engine _first = new();
    Engine? _second;

    public void Dispose()
    {
        _second?.Dispose();
        _first.Dispose();
    }

    static SaveDataManager Start(Engine engine)
    {
        GameStart.AddManagers(engine);
        SharedSave.Load();
        return SaveDataManager.Instance;
    }

    static SaveDataManager StartAndLoadTables(Engine engine)
    {
        var save = Start(engine);
        engine.Tree.Persistent.Add<EventManager>();
        for (var tables = engine.Tree.Persistent.Add<LoadDataManager>().DataListLoading(); tables.MoveNext();) { }
        return save;
    }

    [Fact]
    public void Settings_are_kept_over_a_restart()
    {
        var save = Start(_first);
        Assert.Equal(SYS_MOVE_TYPE_TOUCH, save.Sys_GetMoveType());
        save.Sys_SetMoveType(SYS_MOVE_TYPE_PAD);
        save.Sys_SetBgmVolume(30);
        Assert.Equal(0.3f, AudioManager.Instance.BGM_GetVolume());
        Assert.True(save.SaveLoadProc(isSave: true, FILE_SHARE));

        _second = new Engine { Storage = _first.Storage };
        save = Start(_second);
        Assert.Equal((SYS_MOVE_TYPE_PAD, 30), (save.Sys_GetMoveType(), save.Sys_GetBgmVolume()));
        Assert.Equal(0.3f, AudioManager.Instance.BGM_GetVolume());
    }

    [Fact]
    public void A_new_game_has_its_hero_equipped()
    {
        var save = StartAndLoadTables(_first);
        Assert.True(save.Private_FirstPlayCheck());
        save.Private_FirstPlaySetting();
        Assert.Equal([0], Enumerable.Range(0, PARTY_MAX).Select(p => save.Party_GetID(p)).Where(id => id != -1));
        Assert.Equal((1, 101, -1), (save.Chara_GetEquipID(0, CHARA_KIND_SH_WEAPON), save.Chara_GetEquipID(0, CHARA_KIND_SH_ARMOR),
            save.Chara_GetEquipID(0, CHARA_KIND_SH_RING)));
        // Level 1 gives 124, 20 and 10; the pole adds 8, the coat 4.
        Assert.Equal((124, 28, 14), (save.Chara_GetStatus(0, STATUS_HP), save.Chara_GetStatus(0, STATUS_AT), save.Chara_GetStatus(0, STATUS_DF)));
        Assert.Equal(0, LoadDataManager.Instance.Warp_GetLength());
    }

    [Fact]
    public void Fifty_floors_of_the_tower_can_be_laid_out()
    {
        var save = StartAndLoadTables(_first);
        save.Private_FirstPlaySetting();
        var ground = new short[20 * 20];
        Array.Fill(ground, (short)4);
        var random = new SeededRandom(7);
        for (var floor = 1; floor <= 50; floor++)
        {
            Assert.True(save.Rogue_Setup(nextLevel: true, random));
            save.Rogue_Create(new FloorGrid(20, ground, cell => cell % 3 != 0), random);
            Assert.Equal((floor, floor % 5 == 0), (save.Rogue_GetLevel(), save.Rogue_AliveBoss()));
            Assert.True(floor % 5 != 0 || save.Rogue_GetBossID(0) > 0);
        }
        Assert.True(save.SaveLoadProc(isSave: true, FILE_AUTO));
        Assert.True(save.SaveLoadProc(isSave: false, FILE_AUTO), save.Fault);
        save.Rogue_Reset();
        Assert.Equal(1, save.Party_GetCount());
    }
}
