namespace Fernway.ContentBuilder;

/// <summary>A source that is read line by line, with a problem for each line that is wrong.</summary>
/// <param name="TakenOverBy">The source that says "like" and the name of this one.</param>
public sealed record SourceFile(string Path, Problems Problems, SourceFile? TakenOverBy = null)
{
    /// <param name="read">Gets each line with its number.</param>
    public void Read(Action<string, int> read)
    {
        foreach (var (i, line) in Lines().Index())
            Problems.Try(Path, i + 1, () => read(line, i + 1));
    }

    /// <summary>None, and a problem, when the file is missing.</summary>
    public string[] Lines()
    {
        if (!File.Exists(Path))
        {
            Problems.Add(Path, 1, "this file is missing");
            return [];
        }
        var lines = File.ReadAllLines(Path);
        if (Array.FindIndex(lines, static line => line.Contains('\uFFFD')) is >= 0 and var at)
            Problems.Add(Path, at + 1, "this is not UTF-8: save the file in that encoding");
        return lines;
    }

    /// <summary>The file of that name beside this one, to be read in the place of the line that names it.</summary>
    public SourceFile Like(string name)
    {
        var other = System.IO.Path.Combine(System.IO.Path.GetDirectoryName(Path)!, name + System.IO.Path.GetExtension(Path));
        if (!File.Exists(other))
            throw new SourceFault($"there is no {System.IO.Path.GetFileName(other)}");
        for (var reader = this; reader != null; reader = reader.TakenOverBy)
            if (reader.Path == other)
                throw new SourceFault($"{name} is itself like this file");
        return new(other, Problems, this);
    }
}
