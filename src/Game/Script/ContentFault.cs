namespace Fernway.Script;

/// <summary>A file of the game's content is missing or damaged. The message names the file and says what is wrong with it.</summary>
public sealed class ContentFault(string file, string reason) : Exception($"{file}: {reason}");
