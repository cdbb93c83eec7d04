/*
 * Checks the size of a speech balloon and where it goes beside its speaker, by calculation alone
 * and without a running game. Sizes are in the units of the text, and Scale turns them into those
 * of the map: 242 by 92 becomes 1.21 by 0.46.
 */
using System.Numerics;

namespace Fernway.Tests.Scenario;

public sealed class BalloonTests
{
    const float Scale = 0.005f;

    /// <summary>
    /// The view reaches from -9.6 at the bottom to 0 at the top, as Y falls down the map.
    /// </summary>
    static readonly Rect View = new(0, -9.6f, 6.4f, 9.6f);
    static readonly Vector2 Text = new(180, 54), Name = new(26, 18);

    /// <summary>
    /// The default frame adds 62 by 38 to the text of 180 by 54, and the shouting one 99.5 by 58.
    /// </summary>
    [Theory]
    [InlineData(eFrameType.Default, 242, 92)]
    [InlineData(eFrameType.Shout, 279.5f, 112)]
    public void A_balloon_holds_its_text(eFrameType frame, float width, float height) =>
        Assert.Equal(new Vector2(width, height), HukidashiController.SizeFor(Text, Name, 24, frame));

    /// <summary>
    /// In the third case the balloon ends at 5.15 + 1.21 = 6.36, just inside the right edge at 6.4.
    /// </summary>
    [Theory]
    [InlineData(10, 10, 0, eAnchorX.Right, eAnchorY.Top, 1.31f, -2.165f)]
    [InlineData(1, 1, 0, eAnchorX.Left, eAnchorY.Bottom, 0.36f, -0.99f)]
    [InlineData(26, 38, 5, eAnchorX.Right, eAnchorY.Top, 5.15f, -8.885f)]
    public void It_turns_to_where_it_can_be_read(int x, int y, int anchor, eAnchorX wantedX, eAnchorY wantedY, float left, float bottom)
    {
        var speaker = Util_Game.ConvertGridToMapCoordinate(x, y);
        var size = new Vector2(242, 92);
        var fitting = BalloonAnchor.Of(anchor).FitInto(View, speaker, size, Scale);
        Assert.Equal(new BalloonAnchor(wantedX, wantedY), fitting);
        Assert.Equal(0, Vector2.Distance(new Vector2(left, bottom), fitting.Around(speaker, size, Scale).Min), 1e-4);
        // Once the anchor fits, nothing is left to push.
        Assert.Equal(Vector2.Zero, fitting.WayInto(View, speaker, size, Scale));
    }

    [Fact]
    public void Whoever_speaks_from_outside_is_heard_all_the_same()
    {
        // The speaker is 1 above the view. At x = 3 a width of 1.21 fits on either side, so the
        // way leads straight down.
        var (anchor, speaker, size) = (BalloonAnchor.Of(4), new Vector2(3, 1), new Vector2(242, 92));
        var way = anchor.WayInto(View, speaker, size, Scale);
        Assert.Equal(0, Vector2.Distance(new Vector2(0, -0.95f), way), 1e-4);
    }
}
