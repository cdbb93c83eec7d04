using Fernway.KeyTrials;

// Plays each scene of the story and the Show Room again and again, each time with one more key in another frame.
// "scripts FIRST_SEED COUNT" tries random scripts instead, up to three at once.
const int LongestDelay = 24;

var options = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
var (frames, faults, done) = (0L, 0, 0);
if (args is ["scripts", var first, var count])
{
    Parallel.For(int.Parse(first), int.Parse(first) + int.Parse(count), options, seed =>
    {
        var trial = new ScriptTrial(seed);
        Report(trial.Play(), trial.Frames);
    });
    return Sum();
}

var wanted = string.Join(' ', args);
var scenes = StoryScene.All().Where(scene => scene.ToString().Contains(wanted, StringComparison.OrdinalIgnoreCase)).ToList();

// Undisturbed first: a scene that says nothing of its own needs no trials.
var texts = new string[scenes.Count];
Parallel.For(0, scenes.Count, options, i =>
{
    var trial = new Trial(scenes[i], Keys.None, 0, toTitle: false);
    Report(trial.Play(), trial.Frames);
    texts[i] = $"{scenes[i].Map} {scenes[i].Eventer} {string.Join('|', trial.Texts.Order(StringComparer.Ordinal))}";
});
// Made one by one: each holds a whole game.
var trials =
    from scene in scenes.Index().DistinctBy(scene => texts[scene.Index]).Select(static scene => scene.Item)
    from way in new[] { (Keys.Escape, true), (Keys.Escape, false), (Keys.Enter, false), (Keys.V, false), (Keys.Q, false) }
    from delay in Enumerable.Range(0, LongestDelay)
    select (Scene: scene, Key: way.Item1, Delay: delay, ToTitle: way.Item2);
Console.WriteLine($"{scenes.Count} scenes, {trials.Count()} trials");
Parallel.ForEach(trials, options, next =>
{
    var trial = new Trial(next.Scene, next.Key, next.Delay, next.ToTitle);
    Report(trial.Play(), trial.Frames);
});
return Sum();

int Sum()
{
    Console.WriteLine($"{frames:N0} frames, {faults} faults.");
    return faults == 0 ? 0 : 1;
}

void Report(string? fault, long played)
{
    Interlocked.Add(ref frames, played);
    if (Interlocked.Increment(ref done) % 1000 == 0)
        Console.WriteLine($"{done} trials done");
    if (fault == null)
        return;
    Interlocked.Increment(ref faults);
    Console.WriteLine(fault);
}
