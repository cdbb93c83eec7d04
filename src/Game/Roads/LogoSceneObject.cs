namespace Fernway.Roads;

/// <summary>The logos of the start, and how long each step of their showing takes, in seconds.</summary>
public sealed record LogoSceneObject(float InitWaitTime = 0.5f, float LogoViewTime = 1, float IntervalTime = 0.25f, float BackEndTime = 0.15f)
{
    public string[] Logos { get; init; } = ["Texture/logo_0", "Texture/logo_1"];

    /// <summary>A logo's alpha over its time, from 0 to 1.</summary>
    public Curve LogoAlphaMotion { get; init; } = new((0, 0), (0.2f, 1), (0.8f, 1), (1, 0));
}
