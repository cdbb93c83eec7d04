namespace Fernway.Field;

/// <summary>The sprite sheets that a map load waits for. One that is missing is told in the log, and whoever wears it stays away.</summary>
sealed class SheetLoads
{
    readonly Dictionary<string, AssetLoad<XmlAnim_Data>> _loads = [];

    public bool Waiting => _loads.Values.Any(static load => !load.Done);

    public void Request(string key)
    {
        if (!_loads.ContainsKey(key))
            _loads.Add(key, Engine.Current.Assets.Load<XmlAnim_Data>(key));
    }

    public XmlAnim_Data? this[string key] => _loads[key].Result;
}
