namespace Engine2D;

public sealed partial class Engine
{
    Storage? _storage;
    string? _temporaryFolder;

    /// <summary>Where the player's files lie. The program says where; without a word, in a folder that goes away with the engine.</summary>
    public Storage Storage
    {
        get => _storage ??= new Storage(_temporaryFolder = Directory.CreateTempSubdirectory("engine-").FullName);
        set => _storage = value;
    }

    void DropTemporaryFolder()
    {
        if (_temporaryFolder != null)
            Directory.Delete(_temporaryFolder, recursive: true);
    }
}
