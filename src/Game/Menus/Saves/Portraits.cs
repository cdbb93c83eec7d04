namespace Fernway.Menus;

/// <summary>The large pictures of characters, each loaded once and kept as long as its screen.</summary>
sealed class Portraits
{
    readonly Dictionary<int, AssetLoad<Texture>> _loads = [];

    /// <summary>A picture that cannot be read is missing from then on, but nobody waits for it.</summary>
    public bool Waiting
    {
        get
        {
            foreach (var load in _loads.Values)
                if (!load.Done)
                    return true;
            return false;
        }
    }

    public Texture? this[int character] => _loads.GetValueOrDefault(character)?.Result;

    public void Request(int character)
    {
        if (character >= 0 && !_loads.ContainsKey(character))
            _loads.Add(character, Engine.Current.Assets.Load<Texture>(Texture_Names.GetFileName(character)));
    }
}
