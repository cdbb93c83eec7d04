using System.Numerics;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;

namespace Fernway.Field;

// The leader's own marker, which offers the ship at the coast, and the land from the ship.
public sealed partial class MainPlayerController
{
    /// <summary>On the ship one sits higher, and the marker must not hide behind the head.</summary>
    const float SeatHeight = 0.2f;

    EmotionController? m_emo_ctrl;

    /// <summary>Shows the marker where the party can board or leave the ship; with <paramref name="frontCheck"/> it does so.</summary>
    public void Emo_Update(MapScene scene, bool frontCheck)
    {
        var onFoot = Rider == eRider.None;
        if (!onFoot && Rider != eRider.Umi || scene.Riding.m_rider_eff_enable || Actors.MarkersAreHidden
            || !EventManager.Instance.Flags[ConstantName.FLAG_RIDER_UMI] || !RiderController.Rider_CheckUmiProc(onFoot))
        {
            Emo_Hide();
            return;
        }
        m_emo_ctrl ??= EmotionController.Make(Object, "mark_ship");
        m_emo_ctrl.SetPosition(1, scene.Riding.Drift + new Vector2(0, onFoot ? 0 : SeatHeight), defCancel: false);
        m_emo_ctrl.RequestShowProc(1);
        if (frontCheck && onFoot)
            scene.Riding.MapMenu_Rider_Func_Yes(eRider.Umi);
        else if (frontCheck)
            scene.Riding.Rider_CheckCancel();
    }

    /// <summary>A tap on the shown marker counts.</summary>
    public bool CheckTouchEmotion(Vector2 point) => m_emo_ctrl?.CheckNowShow() == true && m_emo_ctrl.GetSpriteBounds().Contains(point);

    public void Emo_Hide() => m_emo_ctrl?.RequestHideProc();
}
