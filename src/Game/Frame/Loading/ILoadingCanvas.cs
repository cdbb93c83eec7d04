namespace Fernway.Frame;

/// <summary>What <see cref="LoadingManager"/> needs of its picture, which is built from the toolkit's parts in a higher room.</summary>
public interface ILoadingCanvas
{
    SceneObject Object { get; }

    /// <summary>Its alpha fades the whole loading screen.</summary>
    CanvasGroup SelfCanvasGroup { get; }

    /// <summary>Starts the text anew and sets the gauge to its minimum, for the next run.</summary>
    void Restart(bool showGauge);

    /// <param name="rate">From 0 to 1.</param>
    void SetGauge(float rate);
}

/// <summary>The times of the loading screen, in seconds of real time.</summary>
public sealed record LoadingManagerObject(float FadeInTime = 0.1f, float FadeOutTime = 0.1f, float LoadTextAnimationSpeed = 0.25f);
