namespace Engine2D;

/// <summary>
/// The player's files, in one folder. A write replaces a file whole or not at all: whatever happens half-way, the old one is
/// still there. Nothing throws; what failed says why.
/// </summary>
public sealed class Storage(string folder)
{
    public string Folder => folder;

    /// <summary>Where programs keep their users' data here.</summary>
    public static Storage ForProgram(string name)
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return new Storage(Path.Combine(home, name));
    }

    /// <summary>
    /// Keeps every other copy of the program out of the folder until it is disposed of, or until this copy ends in whatever way. Null when
    /// another one is in.
    /// </summary>
    public IDisposable? Lock()
    {
        try
        {
            // A folder on the network locks only files that are open for writing.
            return new FileStream(PathOf("lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            return null;
        }
    }

    public bool Exists(string name) => File.Exists(PathOf(name));

    public bool Read(string name, out byte[] bytes, out string fault)
    {
        var read = Array.Empty<byte>();
        var done = Try(name, path => read = File.ReadAllBytes(path), out fault);
        bytes = read;
        return done;
    }

    public bool Write(string name, byte[] bytes, out string fault) => Try(name, path =>
    {
        Directory.CreateDirectory(folder);
        var beside = path + ".new";
        try
        {
            using (var file = File.Create(beside))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            File.Move(beside, path, overwrite: true);
        }
        catch
        {
            File.Delete(beside);
            throw;
        }
    }, out fault);

    /// <summary>A file that is not there counts as deleted.</summary>
    public bool Delete(string name, out string fault) => Try(name, path =>
    {
        if (File.Exists(path))
            File.Delete(path);
    }, out fault);

    string PathOf(string name) => Path.Combine(folder, name);

    bool Try(string name, Action<string> work, out string fault)
    {
        try
        {
            work(PathOf(name));
            fault = "";
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            fault = $"{PathOf(name)}: {e.Message}";
            return false;
        }
    }
}
