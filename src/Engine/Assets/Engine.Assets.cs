namespace Engine2D;

public sealed partial class Engine
{
    Assets? _assets;

    /// <summary>The folder that the content builder made. It counts from the first use of <see cref="Assets"/> on.</summary>
    public string ContentFolder { get; set; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Where the groups get installed; without a word, in the player's folder.</summary>
    public string? InstallFolder { get; set; }

    public Assets Assets =>
        _assets ??= new Assets(ContentFolder, InstallFolder ?? Path.Combine(Storage.Folder, "Groups"), line => Device.Log(line));
}
