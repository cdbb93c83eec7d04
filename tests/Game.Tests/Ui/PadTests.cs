/*
 * Checks the pad on the screen: the direction and the dash that a finger gives, where the pad
 * stands and when it is hidden. The kind of pad and the way of moving are put into the settings
 * before the controller is added. Touch steps a frame, so that the finger arrives, and then calls
 * MainProc, after which the lever can be read.
 */
using System.Numerics;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Tests.Ui;

public class PadTests : UiTest
{
    readonly SaveDataManager _settings;

    public PadTests() => _settings = Engine.Tree.Persistent.Add<SaveDataManager>();

    PadController NewPad(int kind)
    {
        _settings.Sys_SetPadKind(kind);
        return Canvas.Add<PadController>();
    }

    void Touch(PadController pad, float x, float y)
    {
        Player.FingerDown(new Vector2(x, y));
        Player.Step();
        pad.MainProc();
    }

    UiRect Shown(PadController pad) => pad.Object.FindChild("Pad")!.FindChild("pad")!.Rect;

    [Fact]
    public void The_way_is_full_at_once_and_running_takes_a_longer_pull()
    {
        var pad = NewPad(SYS_PAD_E_FLOAT);
        Touch(pad, 800, 500);
        // The first touch only sets the middle from which a floating pad measures.
        Assert.Equal(Vector2.Zero, pad.GetLeverVector());
        Touch(pad, 800, 503);
        // Three pixels already give the full length 1, but no dash; the pull of 80 below gives
        // both.
        Assert.Equal((new Vector2(0, 1), false), (pad.GetLeverVector(), pad.GetDash()));
        Touch(pad, 880, 500);
        Assert.Equal((new Vector2(1, 0), true), (pad.GetLeverVector(), pad.GetDash()));
        Player.FingerUp();
        Player.Step();
        pad.MainProc();
        Assert.Equal((Vector2.Zero, false), (pad.GetLeverVector(), pad.GetDash()));
    }

    [Fact]
    public void A_pad_in_the_corner_measures_from_its_own_middle()
    {
        var pad = NewPad(SYS_PAD_E_FIXED);
        var bounds = Shown(pad).WorldBounds;
        Assert.Equal(315, bounds.Width, 0.5);
        Assert.Equal(283.5, bounds.Center.X, 0.5);
        // The finger comes down straight above the pad's middle, so the first touch already counts
        // as a pull, unlike on a floating pad.
        Touch(pad, 283.5f, 900);
        Assert.Equal(1, pad.GetLeverVector().Y, 1e-3);
    }

    [Fact]
    public void Who_walks_by_pointing_sees_no_pad()
    {
        _settings.Sys_SetMoveType(SYS_MOVE_TYPE_TOUCH);
        var pad = NewPad(SYS_PAD_E_FIXED);
        Player.Wait(0.5);
        Assert.Equal(0, pad.Object.FindChild("Pad")!.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void Near_the_edge_the_pad_stays_whole()
    {
        var pad = NewPad(SYS_PAD_E_FLOAT);
        Touch(pad, 10, 500);
        Assert.True(Shown(pad).WorldBounds.X > 0);
        Touch(pad, 20, 500);
        // The pull goes from 10 to 20, to the right. Measured from the middle of the pad that was
        // moved inwards, it would point left.
        Assert.Equal(new Vector2(1, 0), pad.GetLeverVector());
    }
}
