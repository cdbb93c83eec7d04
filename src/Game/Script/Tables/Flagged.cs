namespace Fernway.Script;

/// <summary>An entry of a list that counts while its flag reference holds.</summary>
public readonly record struct Flagged(int Id, int Flag);
