namespace Fernway.Frame;

/// <summary>A colour that swings between two others.</summary>
public sealed class FlashSetting
{
    bool _rising = true;
    float _progress;

    /// <summary>The colour of a registered button while it cannot be pressed.</summary>
    public Color DefaultColor { get; init; } = Color.White;
    public Color MinColor { get; init; } = Color.White;
    public Color MaxColor { get; init; } = Color.White;

    /// <summary>Seconds from one end to the other.</summary>
    public float ProcTime { get; init; } = 0.5f;

    public Color Now { get; private set; } = Color.White;

    /// <summary>A frame that passes an end shows exactly the end.</summary>
    public void FlashProc(float delta)
    {
        _progress += delta / ProcTime;
        var (from, to) = _rising ? (MinColor, MaxColor) : (MaxColor, MinColor);
        Now = _progress < 1 ? Color.Lerp(from, to, _progress) : to;
        if (_progress >= 1)
            (_rising, _progress) = (!_rising, 0);
    }
}
