using Fernway.Frame;

namespace Fernway.Ui;

/// <summary>Lets the picture beside it pulse for as long as it exists.</summary>
public sealed class ImageFlashEntry : Component
{
    Image? _picture;

    public eFlashType EntryFlashKind { get; init; }

    protected override void Started() => FlashManager.InstanceOrNull?.AddImg(_picture = Get<Image>()!, EntryFlashKind);

    protected override void Destroyed()
    {
        if (_picture != null)
            FlashManager.InstanceOrNull?.RemoveImg(_picture);
    }
}
