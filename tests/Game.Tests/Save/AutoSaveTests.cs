/*
 * Drives Auto_All against a fresh GameWorld, stepping the engine by hand to time the icon and
 * reading the save folder to see which files were written.
 */
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Save;

public class AutoSaveTests
{
    [Fact]
    public void The_icon_turns_once_and_starts_again_when_asked()
    {
        using var world = new GameWorld();
        var canvas = SaveWriteIconController.Make(world.Engine.Tree.Persistent).Get<Canvas>()!;
        var frames = 0;

        world.Save.Auto_All(slot: true, share: true);
        for (; frames < 5; frames++)
            world.Engine.Step(0.1);
        Assert.True(canvas.Enabled);
        world.Save.Auto_All(slot: true, share: true);
        // The count keeps the five steps from before the second call, so 22 to 33 in total means
        // 17 to 28 steps after the restart.
        for (; canvas.Enabled; frames++)
            world.Engine.Step(0.1);
        Assert.InRange(frames, 22, 33);
        Assert.Equal((true, true), (world.Save.CheckSaveDataExists(FILE_AUTO), world.Save.Slot_CheckExist(0, true)));
    }

    [Fact]
    public void The_story_can_keep_it_away()
    {
        using var world = new GameWorld();
        world.Events.Flags[ConstantName.FLAG_AUTOSAVE_CANCEL] = true;
        world.Save.Auto_All(slot: true, share: true);
        Assert.False(world.Save.CheckSaveDataExists(FILE_AUTO) || world.Save.CheckSaveDataExists(FILE_SHARE));
    }

    [Fact]
    public void A_failed_save_is_told_and_changes_neither_file()
    {
        using var world = new GameWorld();
        world.Save.Auto_All(slot: true, share: true);
        var before = File.ReadAllBytes(world.PathOf("SD_SHARE.sav"));
        // A directory under the name of the temporary file makes the private write fail. The gold
        // is added after the first save, so a load that gives 0 proves that the old file is still
        // there.
        Directory.CreateDirectory(world.PathOf("SD_PRIVATE_1.sav.new"));

        world.Save.User_AddGold(50);
        world.Save.Auto_All(slot: true, share: true);
        Assert.NotNull(world.Engine.Tree.First<Toast>());
        Assert.Equal(before, File.ReadAllBytes(world.PathOf("SD_SHARE.sav")));
        Assert.True(world.Save.SaveLoadProc(isSave: false, FILE_AUTO));
        Assert.Equal(0, world.Save.User_GetGold());
    }
}
