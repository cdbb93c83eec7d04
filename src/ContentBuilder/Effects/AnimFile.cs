/*
 * Turns the text of a .anim source into the animations that EffectGroup writes out. Read takes
 * line after line and works on the end of what it has: a part or cue joins the last animation, a
 * key the last part, so the order of lines carries meaning. Part, Cue and Key each parse one line
 * and throw SourceFault when it is malformed. What shows only at the end, no animation at all or a
 * part without keys, goes to the problems of the source.
 */
using Fernway.Battle;
using Fernway.ContentBuilder.Pictures;
using Fernway.Frame;
using static Fernway.Effects.SpriteEffectManager;

namespace Fernway.ContentBuilder.Effects;

/// <summary>
/// Reads keyframe effects (.anim): "animation LENGTH" begins one, "part NAME [on PARENT]" a part of it, "cue FRAME NUMBER TEXT x,y"
/// tells the game something. "like FILE" adds the animations of another file. All other lines are keys: a frame, then what changes there, as in "12 pic spark x 4 scale 2".
/// </summary>
public static class AnimFile
{
    /// <summary>Ten minutes.</summary>
    const int Longest = 18000;

    static readonly BattleSceneObject Battle = new();

    public static List<EffectAnimation> Read(SourceFile source, Gallery gallery)
    {
        var animations = new List<EffectAnimation>();
        // Maps each part still without a key to the line that declares it. EffectPart compares by
        // reference, so two parts of one name stay apart.
        var withoutKeys = new Dictionary<EffectPart, int>();
        source.Read((line, number) =>
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0][0] == '#')
                return;
            // The other file's animations come in whole, checked by their own call. Its last one
            // is then the current one, so a "part" or "cue" directly after "like" extends it.
            if (words is ["like", var other])
                animations.AddRange(Read(source.Like(other), gallery));
            else if (words is ["animation", var length])
            {
                // Added before the length is parsed: if that throws, the list still ends with this
                // animation, and it allows the widest range of frames.
                animations.Add(new() { Length = Longest });
                animations[^1].Length = Numbers.Whole(length, 1, Longest);
            }
            else if (animations is not [.., var animation])
                throw new SourceFault("an effect begins with \"animation LENGTH\"");
            else if (words[0] == "part")
            {
                animation.Parts.Add(Part(words, animation));
                withoutKeys.Add(animation.Parts[^1], number);
            }
            else if (words[0] == "cue")
                animation.Cues.Add(Cue(words, animation));
            else if (animation.Parts is [.., var part])
            {
                // Removed before the key is parsed, so a faulty key is not reported a second time
                // as a missing one.
                withoutKeys.Remove(part);
                part.Keys.Add(Key(words, animation, part.Keys.LastOrDefault(), gallery));
            }
            else
                throw new SourceFault($"\"{words[0]}\" belongs to no part");
        });
        if (animations.Count == 0)
            source.Problems.Add(source.Path, 1, "an effect begins with \"animation LENGTH\"");
        foreach (var (part, line) in withoutKeys)
            source.Problems.Add(source.Path, line, $"{part.Name} needs a key: a frame, and what it shows there");
        return animations;
    }

    /// <summary>
    /// The new part is not in the list yet, so a parent has a smaller index and no part can be its
    /// own. After "body" and "arm", "part hand on arm" gets Parent 1.
    /// </summary>
    static EffectPart Part(string[] words, EffectAnimation animation) => words switch
    {
        ["part", var name] => new() { Name = name },
        ["part", var name, "on", var parent] when animation.Parts.FindIndex(p => p.Name == parent) is >= 0 and var index =>
            new() { Name = name, Parent = index },
        _ => throw new SourceFault("a part is written \"part NAME\" or \"part NAME on PARENT\", the parent first"),
    };

    static EffectCue Cue(string[] words, EffectAnimation animation)
    {
        var cue = new EffectCue { Frame = FrameOf(words.ElementAtOrDefault(1) ?? "", animation) };
        // A word with exactly one comma is the point, wherever it stands: "3,-2" gives [3, -2].
        // The first other word is the number, a later one the text.
        foreach (var word in words.Skip(2))
            cue = word.Split(',') is [var x, var y] ? cue with { Point = [Number(x), Number(y)] }
                : cue.Number is null ? cue with { Number = Numbers.Whole(word, USER_DATA_DAMAGE, USER_DATA_EFFECT) }
                : cue with { Text = word };
        if (cue.Number is null)
            throw new SourceFault("a cue is written \"cue FRAME NUMBER\"");
        var value = cue.Text ?? "";
        if (cue.Number == USER_DATA_SE && AssetNames.SeNames.GetFileName(Numbers.Whole(value)) == "")
            throw new SourceFault($"there is no sound {value}");
        if (cue.Number == USER_DATA_SHAKE)
            Numbers.Whole(value, 0, Battle.m_shakeLevels.Length - 1);
        // Only the range matters, the result is dropped. With three zoom values the text may be 0
        // to 29, so a tenth of it, rounded down, is still an index.
        if (cue.Number == USER_DATA_ZOOM_ON)
            Numbers.Whole(value, 0, 10 * Battle.m_zoomValues.Length - 1);
        return cue;
    }

    /// <summary>What a key does not name stays as it was.</summary>
    static EffectKey Key(string[] words, EffectAnimation animation, EffectKey? before, Gallery gallery)
    {
        // Copies the key before, which stays unchanged. After "0 pic spark x 4", the line "12
        // scale 2" still has spark and x 4.
        var key = (before ?? new()) with { Frame = FrameOf(words[0], animation) };
        // Without a key before, the comparison with null is false, so a first key may have any
        // frame. Equal frames pass, too.
        if (key.Frame < before?.Frame)
            throw new SourceFault($"frame {key.Frame} comes after frame {before.Frame}");
        // A frame and its pairs make an odd count, which also guarantees that words[i + 1] exists
        // below. A frame alone passes and holds the state before.
        if (words.Length % 2 == 0)
            throw new SourceFault("each change of a key is a name and a value");
        for (var i = 1; i < words.Length; i += 2)
        {
            var value = words[i + 1];
            // Changes apply from left to right: "scale 2 wide 3" ends 3 wide and 2 tall, "wide 3
            // scale 2" ends with 2 for both.
            key = words[i] switch
            {
                "pic" when value == "none" => key with { Picture = null },
                "pic" => key with { Picture = gallery.Shows(value) ? value : throw new SourceFault($"there is no drawing named {value}") },
                "x" => key with { X = Number(value) },
                "y" => key with { Y = Number(value) },
                "angle" => key with { Angle = Number(value) },
                "scale" => key with { ScaleX = Number(value), ScaleY = Number(value) },
                "wide" => key with { ScaleX = Number(value) },
                "tall" => key with { ScaleY = Number(value) },
                "alpha" => key with { Alpha = (float)Numbers.Fraction(value, 0, 1) },
                _ => throw new SourceFault($"a key has no \"{words[i]}\": pic, x, y, angle, scale, wide, tall or alpha"),
            };
        }
        return key;
    }

    static int FrameOf(string word, EffectAnimation animation) => Numbers.Whole(word, 0, animation.Length);
    static float Number(string word) => (float)Numbers.Fraction(word);
}
