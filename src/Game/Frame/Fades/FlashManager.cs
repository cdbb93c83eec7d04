namespace Fernway.Frame;

public enum eFlashType { Default, Fast }

/// <summary>Makes pictures pulse, all in step. Those of a button rest while the button is out of use.</summary>
public sealed class FlashManager : ManagerSingleton<FlashManager>
{
    readonly record struct Flashing(Graphic Picture, eFlashType Type, Button? Button)
    {
        public bool Alive => Picture.Alive && Button is not { Alive: false };
    }

    static readonly Color Dimmed = new(0.78f, 0.78f, 0.78f);

    readonly FlashSetting[] _settings =
    [
        new() { MinColor = Dimmed },
        new() { MinColor = new(0.84f, 0.84f, 0.84f), ProcTime = 0.3f },
    ];
    readonly List<Flashing> _flashing = [];

    /// <summary>Lets a picture pulse until it is removed.</summary>
    public void AddImg(Graphic img, eFlashType type)
    {
        if (!_flashing.Exists(f => f.Picture == img && f.Button == null))
            _flashing.Add(new Flashing(img, type, null));
    }

    /// <summary>The picture keeps the colour that it has now.</summary>
    public void RemoveImg(Graphic img) => _flashing.RemoveAll(f => f.Picture == img && f.Button == null);

    /// <summary>Lets a picture of a button pulse. All pictures of one button pulse alike.</summary>
    public void AddBtn(Button btn, Graphic img, eFlashType type)
    {
        var known = _flashing.Find(f => f.Button == btn);
        if (!_flashing.Exists(f => f.Button == btn && f.Picture == img))
            _flashing.Add(new Flashing(img, known.Button == null ? type : known.Type, btn));
    }

    /// <summary>Takes a button out, and gives its pictures their resting colour back unless they are about to go anyway.</summary>
    public void RemoveBtn(Button btn, bool canDestroy)
    {
        if (!canDestroy)
            foreach (var flashing in _flashing)
                if (flashing.Button == btn)
                    flashing.Picture.Color = Setting(flashing).DefaultColor;
        _flashing.RemoveAll(f => f.Button == btn);
    }

    protected override void Step()
    {
        foreach (var setting in _settings)
            setting.FlashProc(Engine.Current.Time.Delta);
        _flashing.RemoveAll(static f => !f.Alive);
        foreach (var flashing in _flashing)
            flashing.Picture.Color = flashing.Button is { Interactable: false } ? Setting(flashing).DefaultColor : Setting(flashing).Now;
    }

    FlashSetting Setting(Flashing flashing) => _settings[(int)flashing.Type];
}
