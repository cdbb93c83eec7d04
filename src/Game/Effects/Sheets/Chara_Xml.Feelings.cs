namespace Fernway.Effects;

// Feelings: for a while he is drawn from a sheet that shows nothing else.
public sealed partial class Chara_Xml
{
    public const int EMO_THINK = 1, EMO_HAPPY = 2, EMO_ANGRY = 3, EMO_NEGATIVE = 4, EMO_DISGUST = 5, EMO_AMAZING = 6;

    /// <summary>Whoever was amazed once stays so from this tick on.</summary>
    const int StaysAmazed = 8;

    XmlAnim_Data? m_prev_data;
    int m_prev_number;

    /// <summary>Shows a feeling. Refusing is over by itself; the others last.</summary>
    public void SetEmoXml(XmlAnim_Data? feelings, int number)
    {
        if (feelings == null || Ctrl?.Data is not { } usual)
            return;
        if (m_prev_data == null)
            (m_prev_data, m_prev_number) = (usual, Ctrl.AnimationNumber);
        SetAnimCtrl_ToXml(feelings);
        Ctrl.SetLoopON();
        var animation = Math.Clamp(number - 1, 0, feelings.AnimationCount - 1);
        Ctrl.SetAnimationNumber(animation, reset: true);
        if (number is EMO_NEGATIVE or EMO_DISGUST)
            Ctrl.SetLoopOFF(1, number == EMO_NEGATIVE ? RevertPrevXml : null);
        else if (number == EMO_AMAZING)
            Ctrl.SetLoopOFF(1, () =>
            {
                Ctrl.SetLoopON();
                Ctrl.SetPlayStart(animation, StaysAmazed);
            });
    }

    /// <summary>Looks as he did before.</summary>
    public void RevertPrevXml()
    {
        if (m_prev_data is not { } usual)
            return;
        m_prev_data = null;
        SetAnimCtrl_ToXml(usual);
        Ctrl!.SetLoopON();
        Ctrl.SetAnimationNumber(m_prev_number, reset: true);
    }
}
