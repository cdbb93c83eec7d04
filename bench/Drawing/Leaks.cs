using Fernway.Bench.Field;
using Fernway.Desktop;
using Fernway.Desktop.Drawing;
using Fernway.Script;
using Raylib_cs;
using static Fernway.Bench.Field.RunningGame;

namespace Fernway.Bench.Drawing;

/// <summary>Plays hundreds of loads with the window's own drawer, and counts what stays on the graphics card.</summary>
static class Leaks
{
    const int Rounds = 300, FirstFew = 6;

    /// <summary>The drawer sweeps its stores once in so many pictures.</summary>
    const int SweepFrames = 60;

    /// <summary>What is stored does not depend on the target's size, and a tiny one is filled quickly, also in software.</summary>
    const int TargetSide = 16;

    public static void Run()
    {
        using var window = new Window();
        var (game, drawer, target) = (new RunningGame(Village), new PictureDrawer(), Raylib.LoadRenderTexture(TargetSide, TargetSide));
        game.Stepped = () =>
        {
            // Every fourth picture meets all that a load, a melt or a battle shows.
            if (game.Engine.Time.Frame % 4 == 0)
                Draw();
        };
        Repeat("map changes", round => game.GoTo(round % 2 == 0 ? World : Village));
        Repeat("battles", _ =>
        {
            game.EnterBattle();
            game.ComeBack();
        });
        Repeat("tower floors", round => game.GoTo(LoadDataManager.RogueMapName, nextFloor: round % 50 != 0));

        void Repeat(string what, Action<int> load)
        {
            for (var round = 1; round <= Rounds; round++)
            {
                load(round);
                if (round is not (FirstFew or Rounds / 2 or Rounds))
                    continue;
                for (var frame = 0; frame < SweepFrames; frame++)
                    Draw();
                var (textures, meshes) = drawer.Held;
                Console.WriteLine($"after {round} {what}: {textures} textures, {meshes} meshes, {GC.GetTotalMemory(true) / 1e6:0.0} MB");
            }
        }

        void Draw()
        {
            Raylib.BeginTextureMode(target);
            drawer.Draw(game.Engine.Picture, 0);
            Raylib.EndTextureMode();
        }
    }
}
