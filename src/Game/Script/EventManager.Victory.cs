namespace Fernway.Script;

// Scripts say before a battle what winning it changes in the story.
public sealed partial class EventManager
{
    readonly List<(int Flag, bool On)> m_btn_win_ef = [];

    public void Btl_SetWinEf(int flag, bool on) => m_btn_win_ef.Add((flag, on));

    /// <summary>The battle is won.</summary>
    public void Btl_UseWinEf()
    {
        foreach (var (flag, on) in m_btn_win_ef)
            Flags[flag] = on;
        Btl_ClearEf();
    }

    /// <summary>The battle is over, one way or the other.</summary>
    public void Btl_ClearEf() => m_btn_win_ef.Clear();
}
