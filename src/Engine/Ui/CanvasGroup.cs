namespace Engine2D;

/// <summary>Makes everything below it more transparent or darker together, and can take it out of play.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>Multiplies red, green and blue of everything below it.</summary>
    public float Light { get; set; } = 1;

    internal Color Tint => new(Light, Light, Light, Alpha);

    /// <summary>Off: no click below it does anything, though it still covers what lies behind.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Off: the pointer goes through everything below it.</summary>
    public bool TakesHits { get; set; } = true;

    internal static bool AllowsHits(SceneObject target)
    {
        for (var at = target; at != null; at = at.Parent)
            if (at.Get<CanvasGroup>() is { Live: true, TakesHits: false })
                return false;
        return true;
    }

    internal static bool AllowsClicks(SceneObject target)
    {
        for (var at = target; at != null; at = at.Parent)
            if (at.Get<CanvasGroup>() is { Live: true, Interactable: false })
                return false;
        return true;
    }
}
