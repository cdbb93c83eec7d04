namespace Fernway.Frame;

/// <summary>The cover that a fade draws over the screen: it spreads along the bright parts of a mask.</summary>
public sealed class FadeSetting : Component
{
    const int CanvasOrder = 100;
    const string MaskPath = "Texture/fade_mask";

    readonly Material _material = new(Shader.Wipe);
    RawImage _image = null!;

    /// <summary>0 leaves the screen clear, 1 covers it.</summary>
    public float Range
    {
        get;
        set
        {
            field = value;
            _material.Set("_Range", 1 - value);
            _image.Enabled = value > 0;
        }
    }

    public void SetFadeColor(Color color) => _material.Set("_Color", color);

    protected override void Created()
    {
        Object.Add<Canvas>(canvas => canvas.Order = CanvasOrder);
        Object.Add("cover", cover =>
        {
            cover.Rect.Fill();
            _image = cover.Add<RawImage>(image => image.Material = _material);
        });
        _material.Set("_MaskTex", Engine.Current.Assets.Get<Texture>(MaskPath) ?? Texture.White);
        SetFadeColor(Color.Black);
        Range = 0;
    }
}
