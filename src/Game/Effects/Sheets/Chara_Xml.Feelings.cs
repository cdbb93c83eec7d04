namespace Fernway.Effects;

// Emotions: for a while the character is drawn from a sheet that shows nothing else.
public sealed partial class Chara_Xml
{
    public const int EMO_THINK = 1, EMO_HAPPY = 2, EMO_ANGRY = 3, EMO_NEGATIVE = 4, EMO_DISGUST = 5, EMO_AMAZING = 6;

    /// <summary>After its first pass the amazement goes on from this tick.</summary>
    const int StaysAmazed = 8;

    XmlAnim_Data? m_anim_prev_xml;
    int m_anim_prev_no;

    /// <summary>Shows an emotion. EMO_NEGATIVE ends by itself; the others last until <see cref="Anim_RevertPrevXml"/>.</summary>
    public void Anim_SetEmoXml(XmlAnim_Data? emotions, int number)
    {
        if (emotions == null || GetXmlData() is not { } usual)
            return;
        if (m_anim_prev_xml == null)
            (m_anim_prev_xml, m_anim_prev_no) = (usual, GetCtrl().GetAnimationNumber());
        SetAnimCtrl_ToXml(emotions);
        SetEmoAction(GetCtrl(), number, Anim_RevertPrevXml);
    }

    /// <summary>Brings back the sheet and the animation from before the emotion.</summary>
    public void Anim_RevertPrevXml()
    {
        if (m_anim_prev_xml is not { } usual)
            return;
        m_anim_prev_xml = null;
        SetAnimCtrl_ToXml(usual);
        GetCtrl().SetLoopON();
        SetAnimationNumber(m_anim_prev_no, reset: true);
    }

    static void SetEmoAction(XmlAnim_Ctrl ctrl, int number, Action reset)
    {
        var animation = Math.Clamp(number - 1, 0, ctrl.GetAnimData()!.AnimationCount - 1);
        ctrl.SetAnimationNumber(animation, reset: true);
        if (number is EMO_NEGATIVE or EMO_DISGUST)
            ctrl.SetLoopOFF(number == EMO_NEGATIVE ? reset : null, dropAfterUse: true, passes: 1);
        else if (number == EMO_AMAZING)
            ctrl.SetLoopOFF(() =>
            {
                ctrl.SetLoopON();
                ctrl.SetPlayStart(animation, StaysAmazed);
            }, dropAfterUse: true, passes: 1);
        else
            ctrl.SetLoopON();
    }
}
