using static Fernway.Frame.AssetNames;

namespace Fernway.Menus;

/// <summary>Shows the large picture of a character as soon as it is loaded. Until then the one before it stays in sight.</summary>
sealed class Portrait : Component
{
    AssetLoad<Texture>? _load;
    int _character = -1;

    public required RawImage Image { get; init; }

    public static Portrait AddTo(UiRect box) => box.Object.Add(new Portrait { Image = box.Object.Add(new RawImage { Enabled = false }) });

    /// <summary>-1 shows no picture.</summary>
    public int Character
    {
        set
        {
            if (value == _character)
                return;
            _character = value;
            // In a window that is about to open, the one before it would be somebody else's.
            Image.Enabled &= value != -1 && Object.ActiveInTree;
            _load = value == -1 ? null : Engine.Current.Assets.Load<Texture>(Texture_Names.GetFileName(value));
            Step();
        }
    }

    protected override void Step()
    {
        if (_load is not { Done: true } load)
            return;
        (Image.Texture, Image.Enabled, _load) = (load.Result, load.Result != null, null);
    }
}
