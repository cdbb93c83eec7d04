/*
 * Checks how sprite sheets are played and drawn: the timing of the pictures, the end of limited
 * plays, the corners and texture parts of a sprite, and the animation chosen for a direction. The
 * timing tests start a small sheet of four pictures through Play, move the engine tick by tick and
 * read from the finished vertices, through Shown, which picture is on the screen. The others feed
 * in data with sizes that can be worked out by hand.
 */
using System.Numerics;

namespace Fernway.Tests.Effects;

public class SheetTests
{
    [Theory]
    [InlineData(XmlAnim_Ctrl.ePlayDirection.Default, "1230123")]
    [InlineData(XmlAnim_Ctrl.ePlayDirection.Reverse, "2103210")]
    [InlineData(XmlAnim_Ctrl.ePlayDirection.Pingpong, "1232101")]
    public void A_tick_lasts_a_twentieth_of_a_second(XmlAnim_Ctrl.ePlayDirection direction, string pictures)
    {
        using var engine = new Engine();
        var player = Play(engine, ctrl => ctrl.m_play_direction = direction);
        // A step is a little longer than the tick of 0.05 s, so rounding cannot make one fall
        // short. The query is lazy: each character that Concat asks for moves the engine one tick
        // on. The start picture is never read, so Default begins with 1 and Reverse, which starts
        // at 3, with 2. Pingpong shows 3 and 0 once at each turn.
        Assert.Equal(pictures, string.Concat(pictures.Select(_ => { engine.Step(0.0501); return Shown(engine); })));
        Assert.True(player.Live);
    }

    [Fact]
    public void A_limited_play_tells_its_end_once_and_keeps_the_last_picture()
    {
        using var engine = new Engine();
        var ends = 0;
        var player = Play(engine, ctrl => ctrl.SetLoopOFF(() => ends++, dropAfterUse: false, passes: 2));
        // Two passes of four pictures take eight ticks. The four further ones would reveal a
        // second call or a picture that runs on.
        for (var i = 0; i < 12; i++)
            engine.Step(0.0501);
        Assert.Equal((1, 2, "3"), (ends, player.GetPlayCount(), Shown(engine)));
    }

    [Fact]
    public void A_hidden_sheet_that_is_started_anew_counts_its_passes_unseen()
    {
        using var engine = new Engine();
        var player = Play(engine, static _ => { });
        player.SetViewActive(false);
        player.SetPlayStart(0);
        // Five ticks are one full pass and a little more, so the count is 1, while nothing at all
        // is drawn.
        for (var i = 0; i < 5; i++)
            engine.Step(0.0501);
        Assert.Equal((1, ""), (player.GetPlayCount(), Shown(engine)));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_player_deletes_itself_at_the_end_unless_its_callback_plays_on(bool playsOn)
    {
        using var engine = new Engine();
        // The callback starts the sheet again and is dropped after that one use. So the first end
        // is survived, and at the second one nothing holds the deletion back.
        var player = Play(engine, ctrl => ctrl.SetLoopOFF(
            playsOn ? () => ctrl.SetPlayStart(0) : null, dropAfterUse: true, passes: 1, XmlAnim_Ctrl.ePlayEndAfter.Delete));
        for (var i = 0; i < 5; i++)
            engine.Step(0.0501);
        Assert.Equal(playsOn, player.Alive);
        for (var i = 0; i < 5; i++)
            engine.Step(0.0501);
        Assert.False(player.Alive);
    }

    [Fact]
    public void In_a_canvas_the_picture_stands_on_its_pivot_as_large_as_its_scale_says()
    {
        using var engine = new Engine();
        var canvas = SceneObject.Make(null, "canvas", o => o.Add<Canvas>());
        var figure = canvas.Add("figure", o => o.Add<SheetImage>());
        figure.Rect.AnchorMin = figure.Rect.AnchorMax = Vector2.Zero;
        figure.Rect.AnchoredPosition = new Vector2(500, 300);
        figure.Scale = new Vector2(4);
        figure.Get<XmlAnim_Ctrl>()!.EntryData(Sheets.Plain(eXmlType.Other));
        engine.Step(0.01);

        var batch = Assert.Single(engine.Picture.Passes[^1].Batches);
        var corners = engine.Picture.Vertices.Slice(batch.FirstVertex, 4);
        // The picture of 24 by 32 is four times as large, 96 by 128. Its sprite begins 12 to the
        // left of the pivot and 32 above it, which gives 500 - 48 = 452 and 500 + 48 = 548 across,
        // and 300 + 128 = 428 down to 300.
        Assert.Equal((new Vector2(452, 428), new Vector2(548, 300)), (corners[0].Position, corners[2].Position));
    }

    [Fact]
    public void A_mirrored_picture_lies_left_of_its_corner()
    {
        var data = new XmlAnim_Data
        {
            m_modules = [32, 0, 32, 48],
            m_frames = [0, 2, 0, 0, 0, 0, 0, 0, 0, 0],
            m_sprites = [0, -16, -48, 0, 0, 16, -48, 1],
            m_texture = new Texture(256, 256),
        };
        var sprites = new List<SheetSprite>();
        foreach (var sprite in data.SpritesOf(0))
            sprites.Add(sprite);
        // The sheet counts from the top and the texture from the bottom: 32 / 256 = 0.125 from the
        // left, and 1 - 48 / 256 = 0.8125 from below.
        Assert.Equal(new Rect(0.125f, 0.8125f, 0.125f, 0.1875f), sprites[0].Uv);
        // The mirrored sprite has its corner at 16 and reaches 32 to the left, to -16, where the
        // plain one begins. Its texture part starts at the right edge, 0.25, and has a negative
        // width.
        Assert.Equal(sprites[0].Area, sprites[1].Area);
        Assert.Equal(new Rect(0.25f, 0.8125f, -0.125f, 0.1875f), sprites[1].Uv);
    }

    [Theory]
    [InlineData(eXmlType.Eight_Dir, 1, 0, ePlayDir.Right, 10)]
    [InlineData(eXmlType.Four_Dir, 1, 0, ePlayDir.Right, 5)]
    [InlineData(eXmlType.Eight_Dir, 1, -1, ePlayDir.Down_Right, 9)]
    [InlineData(eXmlType.Four_Dir, 1, -1, ePlayDir.Down, 4)]
    [InlineData(eXmlType.Four_Dir, -1, 1, ePlayDir.Up, 6)]
    [InlineData(eXmlType.Other, 1, 0, ePlayDir.Down, 0)]
    public void Directions_choose_the_animation(eXmlType type, float x, float y, ePlayDir dir, int animation)
    {
        using var engine = new Engine();
        var looks = SceneObject.Make(null, "somebody", o => o.Add<Chara_Xml>()).Get<Chara_Xml>()!;
        looks.Initialize(Sheets.Plain(type));
        // Moving animations follow the standing ones, after eight of them or after four. With
        // eight directions, Right is 2 and so 8 + 2 = 10; with four it is 1 and so 4 + 1 = 5. With
        // only four, a slanting way counts as up or down.
        looks.SetAnimationFromDirection(new Vector2(x, y), eFixActionType.Move);
        Assert.Equal((dir, animation), (looks.Direction, looks.GetCtrl().GetAnimationNumber()));

        // No direction means standing still, and the person keeps looking where he last went.
        looks.SetAnimationFromDirection(Vector2.Zero, eFixActionType.Idle);
        Assert.Equal(dir, looks.Direction);
        Assert.Equal(type == eXmlType.Other ? 0 : animation - (type == eXmlType.Four_Dir ? 4 : 8), looks.GetCtrl().GetAnimationNumber());
    }

    /// <summary>
    /// The camera is needed because Shown reads what was drawn. The settings are made before the
    /// data is entered, so that the play already starts with them.
    /// </summary>
    static XmlAnim_Ctrl Play(Engine engine, Action<XmlAnim_Ctrl> set)
    {
        SceneObject.Make(null, "camera", o => o.Add<Camera>());
        var player = SceneObject.Make(null, "player", o => o.Add<SheetRenderer>()).Get<XmlAnim_Ctrl>()!;
        set(player);
        player.EntryData(Sheets.Counting(4));
        return player;
    }

    /// <summary>The picture that is drawn, told by its place in the texture.</summary>
    static string Shown(Engine engine) =>
        string.Concat(engine.Picture.Passes.SelectMany(p => p.Batches).Select(b => (int)(engine.Picture.Vertices[b.FirstVertex].Uv.X * 4)));
}
