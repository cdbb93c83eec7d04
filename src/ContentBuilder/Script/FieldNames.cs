using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Fernway.Script;

namespace Fernway.ContentBuilder.Script;

/// <summary>
/// What the sources call a field: as the constant of its column, without the letters in front that name the table and the
/// kind of value. ENEMY_I_DROP_ID is DROP_ID.
/// </summary>
static partial class FieldNames
{
    static readonly ConcurrentDictionary<string, string[]> Known = new();

    public static string Of(FieldName field) => Known.GetOrAdd(field.Names, Split)[field.Index];

    static string[] Split(string names) => names.StartsWith('[')
        ? [.. names.Trim('[', ']').Split(',').Select(static constant => Family().Replace(constant.Trim(), ""))]
        : names.Split(' ');

    [GeneratedRegex("^[A-Z_]+?_(I|S|B|F|SH)_")]
    private static partial Regex Family();
}
