using Fernway.SaveTrials;

// Tries to make the game lose a save: dotnet run --project tools/SaveTrials [kill|mutate|extremes|disk] [how often]
// Ends with code 1 when it did.
var trial = args.ElementAtOrDefault(0);
if (trial == KillTrial.WriterCommand)
{
    KillTrial.WriteForEver(args[1]);
    return 0;
}
var count = args.Length > 1 ? int.Parse(args[1]) : 0;

var passed = true;
if (trial is null or "kill")
    passed &= KillTrial.Run(count > 0 ? count : 500);
if (trial is null or "mutate")
    passed &= MutationTrial.Run(count > 0 ? count : 200_000);
if (trial is null or "extremes")
    passed &= ExtremesTrial.Run();
if (trial is null or "disk")
    passed &= DiskTrial.Run();
return passed ? 0 : 1;
