namespace Fernway.Frame;

/// <summary>One asset of a group that is kept until another one is wanted in its place.</summary>
public sealed class KeptAsset<T> where T : class
{
    AssetLoad<T>? _load;

    /// <summary>Still on its way. False also when the asset turned out to be missing, so that no caller waits for ever.</summary>
    public bool Loading => _load is { Done: false };
    public T? Value => _load?.Result;

    /// <summary>Loads the asset of this key, unless it is the kept one. An empty key drops the kept asset.</summary>
    public void Load(string key)
    {
        if ((_load?.Key ?? "") != key)
            _load = key == "" ? null : Engine.Current.Assets.Load<T>(key);
    }
}
