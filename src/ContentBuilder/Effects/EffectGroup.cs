/*
 * Builds what the game loads for one group of effects: a JSON record for each effect and one PNG
 * that they share. Write collects the animations of each name, paints their pictures into one
 * atlas, and then writes records that point into it. Animations reads the .anim file if there is
 * one and otherwise falls back on StandIns.
 */
using Fernway.ContentBuilder.Pictures;
using Fernway.Frame;

namespace Fernway.ContentBuilder.Effects;

/// <summary>All effects of one group, their pictures on a common texture. One without a source of its own gets a simple stand-in.</summary>
public sealed class EffectGroup(NameTable table, string content, Gallery gallery, Problems problems)
{
    const int AtlasWidth = 1024;
    const float Rate = 30;

    public void Write(Output output)
    {
        // ToList matters: the effects are walked more than once below, and a lazy query would read
        // the files and report their problems again each time.
        var effects = EffectNames.Of(table, content).Select(name => (Key: EffectNames.KeyOf(table, name), Animations: Animations(name))).ToList();
        var names = effects.SelectMany(e => PicturesOf(e.Animations)).Distinct().ToList();
        var atlas = new Atlas(names.Select(name => KeyValuePair.Create(name, gallery.Paint(name))), AtlasWidth);
        var texture = table.Label + "_atlas";
        var files = effects.Select(e => (e.Key + ".json", Output.ToJson(new EffectRecord
        {
            Rate = Rate,
            Texture = texture,
            Pictures = PicturesOf(e.Animations).Distinct().ToDictionary(name => name, name => Rectangle(atlas[name], gallery.Pivot(name))),
            Animations = e.Animations,
        })));
        output.WriteGroup(table.Label, files.Append((texture + ".png", atlas.Picture.ToPng())));
    }

    public List<EffectAnimation> Animations(string name)
    {
        var source = EffectNames.SourceOf(name);
        var file = Path.Combine(content, "effects", source + ".anim");
        if (File.Exists(file))
        {
            var animations = AnimFile.Read(new SourceFile(file, problems), gallery);
            // The attack is found by its index, so the count must be greater than that index.
            if (EffectNames.IsEnemy(name) && animations.Count <= ConstantName.ENEMY_MOTION_ATTACK)
                problems.Add(file, 1, "an enemy has four animations: standing, hit, falling, attacking");
            return animations;
        }
        if (!EffectNames.IsEnemy(name))
            return StandIns.Effect();
        // A drawing named like the source is enough for an enemy to have its own looks with the
        // plain motions.
        return StandIns.Enemy(gallery.Has(source) ? source : StandIns.EnemyPicture);
    }

    /// <summary>
    /// Keys carry their picture on, so names come out repeatedly and callers apply Distinct. OfType
    /// drops the keys that show nothing.
    /// </summary>
    static IEnumerable<string> PicturesOf(List<EffectAnimation> animations) =>
        animations.SelectMany(a => a.Parts).SelectMany(p => p.Keys).Select(k => k.Picture).OfType<string>();

    static int[] Rectangle(Atlas.Place place, (int X, int Y) pivot) =>
        [place.X, place.Y, place.W, place.H, pivot.X, pivot.Y];
}
