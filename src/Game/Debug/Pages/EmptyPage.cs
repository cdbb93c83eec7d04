namespace Fernway.Debug;

/// <summary>Behind an entry that has nothing to set: only the way back.</summary>
public sealed class EmptyPage : DebugPage
{
    protected override void Draw() { }
}
