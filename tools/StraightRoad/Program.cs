// Plays the story from the first scene to King Yawn, once for each seed, and prints what each stretch was like.
using Fernway.StraightRoad;

var games = 50;
// Without an argument the 50 stays; TryParse overwrites it only when there is one.
if (args.Length > 1 || args is [var count] && (!int.TryParse(count, out games) || games < 1))
{
    Console.Error.WriteLine("usage: StraightRoad [GAMES]");
    return 2;
}

// Each game fills only its own place, so the threads need no lock.
var played = new List<Stretch>[games];
var faults = 0;
Parallel.For(0, games, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, game =>
{
    using var walker = new Walker(seed: game + 1);
    // Stored before playing, so that a game that fails still gives the stretches it finished.
    played[game] = walker.Stretches;
    try
    {
        walker.Play();
    }
    catch (Exception fault) when (fault is InvalidOperationException or TimeoutException)
    {
        Interlocked.Increment(ref faults);
        Console.Error.WriteLine($"seed {game + 1}, after {walker.Stretches.LastOrDefault()?.Name}: {fault.Message}");
    }
});

Console.WriteLine("| stretch | battles | level after | gold earned so far | at the first try |\n|---|---|---|---|---|");
// Averages cover only the games that got that far: if 2 of 50 fail earlier, the last column counts
// out of 48.
foreach (var all in played.SelectMany(stretches => stretches).GroupBy(stretch => stretch.Name))
    Console.WriteLine($"| {all.Key} | {all.Average(s => s.Battles):0.0} | {all.Average(s => s.Level):0.0} | {all.Average(s => s.Gold):0} "
        + $"| {all.Count(s => s.FirstTry)} of {all.Count()} |");
return faults == 0 ? 0 : 1;
