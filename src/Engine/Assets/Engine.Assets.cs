namespace Engine2D;

public sealed partial class Engine
{
    Assets? _assets;

    /// <summary>The folder that the content builder made. It counts from the first use of <see cref="Assets"/> on.</summary>
    public string ContentFolder { get; set; } = Path.Combine(AppContext.BaseDirectory, "content");

    public Assets Assets => _assets ??= new Assets(ContentFolder, Path.Combine(Storage.Folder, "Groups"), line => Device.Log(line));
}
