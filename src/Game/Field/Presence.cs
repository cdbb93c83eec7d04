namespace Fernway.Field;

/// <summary>Whether somebody is there: as the story wants it, and as long as a staged scene runs, as the scene wants it.</summary>
public struct Presence(bool inStory)
{
    /// <summary>Null outside a scene.</summary>
    bool? _onStage;

    public readonly bool IsOnStage => _onStage != null;
    public bool InStory { get; set; } = inStory;
    public readonly bool Now => _onStage ?? InStory;

    /// <summary>A scene begins with an empty stage, or ends.</summary>
    public void Stage(bool begins) => _onStage = begins ? false : null;

    /// <param name="stageOnly">The scene that runs wants it so, and nobody after it. Without a stage, behind its curtains, it is the story's wish.</param>
    public void Set(bool there, bool stageOnly)
    {
        if (!stageOnly || !IsOnStage)
            InStory = there;
        if (IsOnStage)
            _onStage = there;
    }
}
