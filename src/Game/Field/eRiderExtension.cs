/*
 * Scales the leader's speed: 1.5 for Dungeon, Riku and Sora, otherwise 1.
 */
using Fernway.Save;

namespace Fernway.Field;

/// <summary>How vehicles move.</summary>
public static class eRiderExtension
{
    public static float GetSpeedRate(this eRider e) => e is eRider.Dungeon or eRider.Riku or eRider.Sora ? 1.5f : 1;
}
