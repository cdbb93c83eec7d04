using System.Security.Cryptography;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Save;

public class SaveFileTests
{
    [Fact]
    public void The_shared_file_of_a_first_start_has_its_fixed_layout()
    {
        using var world = new GameWorld();
        world.Save.Share_AllInitialize();
        Assert.True(world.Save.Share_FirstPlayCheck());
        Assert.True(world.Save.SaveLoadProc(isSave: true, FILE_SHARE));

        var file = File.ReadAllBytes(world.PathOf("SD_SHARE.sav"));
        Assert.Equal(1204, file.Length);
        Assert.Equal("609788ab41b5a1e189dba2d68eade5aff67efd5d56d30b2995ffa15d970f52ef", Hash(file));
    }

    [Theory]
    [InlineData("", "cb47038d41fdb1ff861f1b3ea0b2069f9f403a62cf25862b478ff2db6224d1bd")]
    [InlineData("アレン", "e6ae634907ea6ba7ec13d9fe28bc40f0ec65e2eb5e0f527e79c68a6cf682031b")]
    public void A_slot_file_has_its_fixed_layout(string name, string hash)
    {
        using var world = new GameWorld();
        world.Save.Private_AllInitialize(keepTimeAndMaterials: false);
        world.Save.Characters.m_chara_s[0] = name;
        Assert.True(world.Save.SaveLoadProc(isSave: true, 2), world.Save.Fault);

        var file = File.ReadAllBytes(world.PathOf("SD_PRIVATE_2.sav"));
        Assert.Equal(8140, file.Length);
        Assert.Equal(hash, Hash(file));
    }

    static string Hash(byte[] file) => Convert.ToHexStringLower(SHA256.HashData(file));
}
