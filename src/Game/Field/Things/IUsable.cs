namespace Fernway.Field;

/// <summary>What a click can mean: a person, a sign, a door or a chest.</summary>
interface IUsable
{
    /// <summary>Its marker is shown.</summary>
    bool IsNear { get; }

    /// <summary>In the world.</summary>
    Rect Area { get; }

    /// <summary>A tap on the marker does what the button does, or first turns the leader.</summary>
    /// <returns>Whether it is in reach now.</returns>
    bool StartTouchEmotion(bool dirOnly);
}
