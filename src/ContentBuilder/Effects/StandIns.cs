namespace Fernway.ContentBuilder.Effects;

/// <summary>Plain motions for whatever has a name but no .anim file.</summary>
public static class StandIns
{
    public const string EnemyPicture = "standins.enemy";
    const string Dot = "standins.dot";

    /// <summary>A dot that swells and goes, and hits half-way.</summary>
    public static List<EffectAnimation> Effect() =>
    [
        new()
        {
            Length = 9,
            Parts = [Part(Dot, new() { ScaleX = 0.2f, ScaleY = 0.2f }, new() { Frame = 5 }, new() { Frame = 9, ScaleX = 1.5f, ScaleY = 1.5f, Alpha = 0 })],
            Cues = [new() { Frame = 5, Number = 0 }],
        },
    ];

    /// <summary>What every enemy can do: breathe, flinch, slump, and lunge with the blow at its farthest point.</summary>
    public static List<EffectAnimation> Enemy(string picture) =>
    [
        new() { Length = 60, Parts = [Part(picture, new(), new() { Frame = 30, ScaleX = 0.985f, ScaleY = 1.03f }, new() { Frame = 60 })] },
        new() { Length = 14, Parts = [Part(picture, new(), new() { Frame = 2, X = 6, Angle = -4 }, new() { Frame = 5, X = -4, Angle = 2 }, new() { Frame = 9, X = 2 }, new() { Frame = 14 })] },
        // A fallen enemy stays in sight: the battle tints it red and fades it once the blow's effect is over.
        new()
        {
            Length = 20,
            Parts = [Part(picture, new(), new() { Frame = 5, X = 4, Angle = -4 }, new() { Frame = 20, ScaleX = 1.08f, ScaleY = 0.84f })],
        },
        new()
        {
            Length = 20,
            Parts = [Part(picture, new(), new() { Frame = 5, Y = 3, ScaleX = 0.95f, ScaleY = 1.06f }, new() { Frame = 9, Y = -10, ScaleX = 1.12f, ScaleY = 1.12f }, new() { Frame = 20 })],
            Cues = [new() { Frame = 9, Number = 5 }],
        },
    ];

    static EffectPart Part(string picture, params EffectKey[] keys) =>
        new() { Name = "body", Keys = [.. keys.Select(key => key with { Picture = picture })] };
}
