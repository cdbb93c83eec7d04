namespace Engine2D;

/// <summary>An asset on its way in. It is done, with or without a result, at a fixed moment of a later frame.</summary>
public abstract class AssetLoad(string key)
{
    public string Key => key;
    public bool Done { get; private set; }

    internal Task? Work { get; set; }
    internal string? Fault { get; private set; }

    internal void Make(AssetFiles files)
    {
        try
        {
            Fault = Find(files) ? null : $"There is no {key}.";
        }
        catch (Exception e) when (e is InvalidDataException or IOException)
        {
            Fault = e.Message;
        }
    }

    internal void Report()
    {
        Done = true;
        TellRequester();
    }

    private protected abstract bool Find(AssetFiles files);
    private protected abstract void TellRequester();
}

public sealed class AssetLoad<T>(string key, Action<T?>? whenDone) : AssetLoad(key) where T : class
{
    T? _found;

    /// <summary>Null until it is done, and for good when the asset is missing.</summary>
    public T? Result => Done ? _found : null;

    private protected override bool Find(AssetFiles files) => (_found = files.Get<T>(Key)) != null;
    private protected override void TellRequester() => whenDone?.Invoke(_found);
}
