namespace Fernway.Frame;

/// <summary>A picture without waiting for the display, at each of its refreshes, or at every second one.</summary>
public enum eFpsSyncType { NonSync, Sync, HalfSync }

/// <summary>The pace of the frames and of game time.</summary>
/// <param name="TargetFrameRate">Counts only with <see cref="eFpsSyncType.NonSync"/>.</param>
public sealed record FPSManagerObject(eFpsSyncType SyncType = eFpsSyncType.Sync, int TargetFrameRate = 60, float GameSpeed = 1);
