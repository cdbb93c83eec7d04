using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Fernway.Desktop;

/// <summary>Keeps the frames at the rate that the game asks for.</summary>
sealed class Pace
{
    const int UsualRefreshRate = 60;

    /// <summary>Where the display sets the pace, ours only stands in for one that sets none, and must not get ahead of it.</summary>
    const int Slack = 3;

    (int SyncCount, int TargetRate) _kept = (-1, 0);

    public void Keep(Device device)
    {
        var wanted = (device.SyncCount, device.TargetRate);
        if (wanted == _kept)
            return;
        _kept = wanted;
        if (device.SyncCount == 0)
        {
            ClearWindowState(ConfigFlags.VSyncHint);
            SetTargetFPS(device.TargetRate);
            return;
        }
        SetWindowState(ConfigFlags.VSyncHint);
        var refreshRate = GetMonitorRefreshRate(GetCurrentMonitor()) is > 0 and var known ? known : UsualRefreshRate;
        SetTargetFPS(device.SyncCount == 1 ? refreshRate + Slack : refreshRate / device.SyncCount);
    }
}
