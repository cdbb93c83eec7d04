using Fernway.Frame;

namespace Fernway.Debug;

/// <summary>How much memory the game uses. Asking the system is slow, so the readout does it in every sixth frame only.</summary>
public sealed class UIViewUsedMemory : Component
{
    const int PROC_INTERVAL = 5;

    readonly FastString MemoryText = new(64);
    int ProcCount;

    /// <summary>Empty for the first five frames.</summary>
    public string GetMemoryText() => MemoryText.ToString();

    protected override void Step()
    {
        if (ProcCount++ < PROC_INTERVAL)
            return;
        ProcCount = 0;
        float kilobytes = Device.UsedMemory;
        MemoryText.Set(DebugPage.Decimal(kilobytes)).Append("KB  ").Append(DebugPage.Decimal(kilobytes / 1024)).Append("MB");
    }
}
