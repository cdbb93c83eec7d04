namespace Fernway.Ui;

/// <summary>Darkens a button with everything on it, and takes it out of use.</summary>
public sealed class ButtonDarkState : Component
{
    public const int STATE_DEFAULT = 0;
    public const int STATE_DARK = 1;

    readonly List<Graphic> _graphics = [];
    Color[] _colors = [];

    /// <summary>The share of its light that a dark button keeps.</summary>
    public float DarkRate { get; set; } = 0.5f;
    public int SelfType { get; private set; }

    protected override void Started()
    {
        Object.Below(_graphics);
        _colors = [.. _graphics.Select(g => g.Color)];
    }

    /// <param name="_interactable_cancel">Changes only how it looks.</param>
    public void RequestChangeState(int _state, bool _interactable_cancel)
    {
        if (_state == SelfType)
            return;
        SelfType = _state;
        if (!_interactable_cancel && Object.Below<Button>() is { } button)
            button.Interactable = _state == STATE_DEFAULT;
        var light = _state == STATE_DARK ? DarkRate : 1;
        for (var i = 0; i < _graphics.Count; i++)
            _graphics[i].Color = _colors[i] * new Color(light, light, light);
    }
}
