namespace Fernway.Script;

/// <summary>What the interpreter needs of the speech balloons, which lie in a higher room.</summary>
public interface IMessageWindows
{
    /// <summary>Balloons are up, also long after everything is said: the leader does not walk meanwhile.</summary>
    bool CheckRegistered { get; }

    /// <summary>A text is being written, or waits for a tap: the slot that talks waits, too.</summary>
    bool AnalyzingIsCheck { get; }

    /// <summary>One frame of keys and taps for the balloons.</summary>
    /// <param name="uiTouchCancel">Taps on buttons are not meant for the balloons.</param>
    void Talk_MainProc(bool uiTouchCancel);

    /// <summary>Nothing is being read any more. With <paramref name="clear"/> all balloons close.</summary>
    void TextAnalysisEnd(bool clear);
}
