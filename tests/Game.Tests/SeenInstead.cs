using System.Runtime.CompilerServices;

namespace Fernway.Tests;

/// <summary>A test that misses a text shows in its output what was there.</summary>
static class SeenInstead
{
    [ModuleInitializer]
    internal static void Tell() => PlayedGame.InVain = static line => TestContext.Current.TestOutputHelper?.WriteLine(line);
}
