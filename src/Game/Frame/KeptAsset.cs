namespace Fernway.Frame;

/// <summary>One asset of a group that is kept until another one is wanted in its place.</summary>
public sealed class KeptAsset<T> where T : class
{
    AssetLoad<T>? _load;

    /// <summary>Still on its way. An asset that is missing stays away, and nobody waits for it.</summary>
    public bool Loading => _load is { Done: false };
    public T? Value => _load?.Result;

    /// <summary>Loads another one, or with "" none. The one that is there already stays.</summary>
    public void Load(string key)
    {
        if ((_load?.Key ?? "") != key)
            _load = key == "" ? null : Engine.Current.Assets.Load<T>(key);
    }
}
