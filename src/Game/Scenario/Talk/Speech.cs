using System.Numerics;

namespace Fernway.Scenario;

public enum eFrameType { Default, MindVoice, Shout }

/// <summary>What a speaker says, and where its balloon hangs.</summary>
/// <param name="Speaker">The number of the balloon; a new speech with the same number takes the place of the last one.</param>
public sealed record Speech(int Speaker, string Name, string Text)
{
    /// <summary>The balloon follows this object. Without a target it hangs at a place.</summary>
    public SceneObject? Target { get; init; }
    public Vector2 Place { get; init; }
    public int Anchor { get; init; }
    public eFrameType Frame { get; init; }
}
