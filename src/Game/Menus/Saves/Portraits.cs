using static Fernway.Frame.AssetNames;

namespace Fernway.Menus;

/// <summary>The large pictures of characters, each loaded once and kept as long as its screen.</summary>
sealed class Portraits
{
    readonly Dictionary<int, AssetLoad<Texture>> _loads = [];

    /// <summary>A picture that cannot be read counts as finished, and stays missing.</summary>
    public bool LoadSlotCheckFinish() => _loads.Values.All(static load => load.Done);

    public Texture? this[int character] => _loads.GetValueOrDefault(character)?.Result;

    public void LoadSprite(int character)
    {
        if (character >= 0 && !_loads.ContainsKey(character))
            _loads.Add(character, Engine.Current.Assets.Load<Texture>(Texture_Names.GetFileName(character)));
    }
}
