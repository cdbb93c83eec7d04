using System.Collections.Concurrent;

namespace Fernway.ContentBuilder;

/// <summary>What is wrong in the sources, gathered so that a writer sees everything at once.</summary>
public sealed class Problems
{
    readonly ConcurrentQueue<(string File, int Line, string Reason)> _found = [];

    public bool Any => !_found.IsEmpty;

    public void Add(string file, int line, string reason) => _found.Enqueue((file, line, reason));

    /// <summary>Does the work that a line asks for. Whatever goes wrong in it becomes a problem of that line.</summary>
    public void Try(string file, int line, Action work)
    {
        try
        {
            work();
        }
        catch (SourceFault fault)
        {
            Add(file, line, fault.Message);
        }
        catch (Exception fault)
        {
            Add(file, line, $"this cannot be built: {(fault is AggregateException { InnerException: { } first } ? first : fault).Message}");
        }
    }

    /// <summary>Written the way that build tools and editors know, so that a click leads to the line.</summary>
    /// <remarks>What concerns a whole file comes first: the rest may follow from it.</remarks>
    public IEnumerable<string> Lines => _found.Distinct()
        .OrderBy(static p => p.Line > 1).ThenBy(static p => p.File, StringComparer.Ordinal).ThenBy(static p => p.Line)
        .Select(p => $"{p.File}({p.Line}): error CONTENT: {p.Reason}");
}

/// <summary>Something wrong with one line of a source; the file's reader adds which line.</summary>
public sealed class SourceFault(string reason) : Exception(reason);
