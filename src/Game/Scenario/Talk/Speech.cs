using System.Numerics;

namespace Fernway.Scenario;

public enum eFrameType { Default, MindVoice, Shout }

/// <summary>What somebody says, and where it hangs.</summary>
/// <param name="Speaker">His balloon; a new speech of his takes the place of the last one.</param>
public sealed record Speech(int Speaker, string Name, string Text)
{
    /// <summary>The balloon follows him. Without a target it hangs at a place.</summary>
    public SceneObject? Target { get; init; }
    public Vector2 Place { get; init; }
    public int Anchor { get; init; }
    public eFrameType Frame { get; init; }
}
