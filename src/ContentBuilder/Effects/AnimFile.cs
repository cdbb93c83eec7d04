using System.Globalization;

namespace Fernway.ContentBuilder.Effects;

/// <summary>
/// Reads keyframe effects (.anim): "animation LENGTH" begins one, "part NAME [on PARENT]" a part of it, "cue FRAME NUMBER TEXT x,y"
/// tells the game something. "like FILE" adds the animations of another file. All other lines are keys: a frame, then what changes there, as in "12 pic spark x 4 scale 2".
/// </summary>
public static class AnimFile
{
    public static List<EffectAnimation> Read(string file, string[] lines, Problems problems)
    {
        var animations = new List<EffectAnimation>();
        for (var i = 0; i < lines.Length; i++)
        {
            var words = lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0][0] == '#')
                continue;
            try
            {
                if (words is ["like", var other])
                {
                    var more = Path.Combine(Path.GetDirectoryName(file)!, other + ".anim");
                    animations.AddRange(Read(more, File.ReadAllLines(more), problems));
                }
                else if (words is ["animation", var length])
                    animations.Add(new() { Length = Whole(length) });
                else if (animations is not [.., var animation])
                    throw new SourceFault("an effect begins with \"animation LENGTH\"");
                else if (words[0] == "part")
                    animation.Parts.Add(Part(words, animation));
                else if (words[0] == "cue")
                    animation.Cues.Add(Cue(words));
                else if (animation.Parts is [.., var part])
                    part.Keys.Add(Key(words, part.Keys.LastOrDefault() ?? new()));
                else
                    throw new SourceFault($"\"{words[0]}\" belongs to no part");
            }
            catch (SourceFault fault)
            {
                problems.Add(file, i + 1, fault.Message);
            }
        }
        return animations;
    }

    static EffectPart Part(string[] words, EffectAnimation animation) => words switch
    {
        ["part", var name] => new() { Name = name },
        ["part", var name, "on", var parent] when animation.Parts.FindIndex(p => p.Name == parent) is >= 0 and var index =>
            new() { Name = name, Parent = index },
        _ => throw new SourceFault("a part is written \"part NAME\" or \"part NAME on PARENT\", the parent first"),
    };

    static EffectCue Cue(string[] words)
    {
        var cue = new EffectCue { Frame = Whole(words.ElementAtOrDefault(1) ?? "") };
        foreach (var word in words.Skip(2))
            cue = word.Split(',') is [var x, var y] ? cue with { Point = [Number(x), Number(y)] }
                : cue.Number is null ? cue with { Number = Whole(word) }
                : cue with { Text = word };
        return cue;
    }

    /// <summary>What a key does not name stays as it was.</summary>
    static EffectKey Key(string[] words, EffectKey before)
    {
        var key = before with { Frame = Whole(words[0]) };
        if (words.Length % 2 == 0)
            throw new SourceFault("each change of a key is a name and a value");
        for (var i = 1; i < words.Length; i += 2)
        {
            var value = words[i + 1];
            key = words[i] switch
            {
                "pic" => key with { Picture = value == "none" ? null : value },
                "x" => key with { X = Number(value) },
                "y" => key with { Y = Number(value) },
                "angle" => key with { Angle = Number(value) },
                "scale" => key with { ScaleX = Number(value), ScaleY = Number(value) },
                "wide" => key with { ScaleX = Number(value) },
                "tall" => key with { ScaleY = Number(value) },
                "alpha" => key with { Alpha = Number(value) },
                _ => throw new SourceFault($"a key has no \"{words[i]}\": pic, x, y, angle, scale, wide, tall or alpha"),
            };
        }
        return key;
    }

    static int Whole(string word) =>
        int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : throw new SourceFault($"\"{word}\" is no whole number");

    static float Number(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw new SourceFault($"\"{word}\" is no number");
}
