/*
 * Checks the arguments, plays the seeds in parallel with a Session for each, and adds up their
 * frames, restarts, faults and places for the summary. The exit code is 0 without faults, 1 with
 * some and 2 for wrong arguments.
 */
using System.Collections.Concurrent;
using Fernway.RandomPlayer;

// Plays the game at random, one session a seed, on all cores, and prints every fault with the seed that repeats it.
if (args.Length is 0 or > 3 || !Array.TrueForAll(args, static word => int.TryParse(word, out var number) && number >= 0))
{
    Console.Error.WriteLine($"usage: RandomPlayer FIRST_SEED [SEEDS [FRAMES]]   one seed of {Session.UsualFrames} frames unless told otherwise");
    return 2;
}
var (first, seeds) = (int.Parse(args[0]), args.Length > 1 ? int.Parse(args[1]) : 1);
var framesEach = args.Length > 2 ? int.Parse(args[2]) : Session.UsualFrames;

var (frames, restarts, faults) = (0L, 0, 0);
var places = new ConcurrentDictionary<string, long>();
// Ranges of one seed hand out the work singly, so a long session holds up no others. The range may
// not be empty, hence at least one.
var oneByOne = Partitioner.Create(first, first + Math.Max(1, seeds), rangeSize: 1);
Parallel.ForEach(oneByOne, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, range =>
{
    using var session = new Session(seed: range.Item1);
    if (session.Play(framesEach) is { } fault)
    {
        Interlocked.Increment(ref faults);
        Console.WriteLine($"{fault}\n");
    }
    foreach (var (place, spent) in session.Places)
        places.AddOrUpdate(place, spent, (_, before) => before + spent);
    Interlocked.Add(ref frames, session.Frames);
    Interlocked.Add(ref restarts, session.Restarts);
});
Console.WriteLine($"{seeds} seeds, {frames:N0} frames, {restarts:N0} restarts, {faults} faults.");
// Whole percentages, rounded down, of all frames stepped. Places counts only the frames a session
// watches, so they need not add up to 100.
Console.WriteLine(string.Join(", ", places.OrderByDescending(static p => p.Value).Select(p => $"{p.Key} {100 * p.Value / frames} %")));
return faults == 0 ? 0 : 1;
