/*
 * Checks how assets are found, read and reported, with a ContentFolder that brings an engine and
 * files made for the test. Get answers at once by path, while Load answers by key during later
 * engine steps. Missing assets give null, and damaged ones an exception that names the file.
 */
namespace Engine2D.Tests;

public class AssetsTests
{
    sealed record Creature(string Name, int Legs);
    /// <summary>
    /// Picture is an asset itself, so reading a Portrait also has to find the texture that the JSON
    /// names.
    /// </summary>
    sealed record Portrait(Texture Picture);

    [Fact]
    public void Built_in_assets_are_found_by_path_and_nowhere_else()
    {
        using var content = new ContentFolder();
        content.Add("Book/beetle.json", """{ "Name": "Beetle", "Legs": 6 }""");
        content.Add("Book/ant.json", """{ "Name": "Ant", "Legs": 6 }""");
        // A real file beside the content folder: null for its path then shows that the way out is
        // barred, not that the file is missing.
        var outside = content.Engine.ContentFolder + "-outside";
        File.WriteAllText(outside + ".json", "{}");
        var assets = content.Engine.Assets;

        Assert.Equal(new Creature("Beetle", 6), assets.Get<Creature>("Book/beetle"));
        // Records compare by value, so Same is needed to show that a second request returns the
        // very same object.
        Assert.Same(assets.Get<Creature>("Book/ant"), assets.Get<Creature>("Book/ant"));
        Assert.Null(assets.Get<Creature>("Book/bee"));
        Assert.Null(assets.Get<Creature>($"../{Path.GetFileName(outside)}"));
        File.Delete(outside + ".json");
    }

    [Theory]
    [InlineData("""{ "Name": """, "Expected")]
    [InlineData("""{ "Picture": "nobody" }""", "nobody")]
    public void A_damaged_file_is_named_with_the_reason(string json, string reason)
    {
        using var content = new ContentFolder();
        content.Add("Book/moth.json", json);
        var fault = Assert.Throws<InvalidDataException>(() => content.Engine.Assets.Get<Portrait>("Book/moth"));
        Assert.Contains("Book/moth.json", fault.Message);
        Assert.Contains(reason, fault.Message);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Loads_by_key_end_in_the_order_of_asking_and_a_missing_one_ends_too(bool inBackground)
    {
        using var content = new ContentFolder();
        content.AddGroup("Creatures", ("Creatures_ant.json", """{ "Name": "Ant", "Legs": 6 }"""));
        content.Engine.Assets.InBackground = inBackground;
        var order = new List<string>();
        var missing = content.Engine.Assets.Load<Creature>("Creatures_bee", bee => order.Add(bee?.Name ?? "none"));
        var ant = content.Engine.Assets.Load<Creature>("Creatures_ant", found => order.Add(found!.Name));
        // Even without the background nothing ends within Load itself; callbacks wait for a step
        // of the engine.
        Assert.False(missing.Done || ant.Done);

        // Waits for the later request alone, since the earlier one has to end before it. The limit
        // of 1000 frames turns a load that hangs into a failed test, and the short sleep gives the
        // background time to work.
        for (var frames = 0; !ant.Done && frames < 1000; frames++)
        {
            content.Engine.Step(0.01);
            if (inBackground)
                Thread.Sleep(1);
        }

        Assert.Equal(["none", "Ant"], order);
        Assert.True(missing.Done);
        Assert.Null(missing.Result);
        // The missing key is logged once and throws nothing; its callback still runs, with null.
        Assert.Contains("Creatures_bee", Assert.Single(content.Log));
        Assert.Equal(6, ant.Result!.Legs);
    }
}
