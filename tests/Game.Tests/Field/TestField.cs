/*
 * Sets up an engine with the managers, a tile map and a party of four, for tests that need no full
 * game. The constructor makes the managers before the code that reaches them through Instance, and
 * gives the same grid to the route search and to the tile map. Afterwards a test places the party,
 * adds people and advances time with Walk or Wait. The fixed seed gives the engine the same random
 * start on each run.
 */
using Fernway.Tests.Effects;
using System.Numerics;

namespace Fernway.Tests.Field;

/// <summary>A map with the party on it.</summary>
sealed class TestField : IDisposable
{
    readonly Engine _engine = new(seed: 1);

    public TestField(TileGrid grid)
    {
        // A fault logged by the device fails the test.
        _engine.Device.Log = static fault => Assert.Fail(fault);
        _engine.Tree.Persistent.Add<EventManager>();
        _engine.Tree.Persistent.Add<UserCacheManager>();
        _engine.Tree.Persistent.Add<SaveDataManager>();
        _engine.Tree.Persistent.Add<SpriteEffectManager>();
        _engine.Tree.Persistent.Add<AStar>().CacheCreate(grid);
        _engine.Tree.Persistent.Add<CharacterManager>();
        _engine.Tree.Persistent.Add<CharaLayerManager>();
        // The map object must exist before the next line asks for FieldTileMap.Instance.
        SceneObject.Make(null, "map", o => o.Add<FieldTileMap>());
        FieldTileMap.Instance.LoadMap(grid);
        SaveDataManager.Instance.User_SetRiderEnable(false, eRider.None);
        Leader = Member<MainPlayerController>();
        Followers = [Member<SubPlayerController>(), Member<SubPlayerController>(), Member<SubPlayerController>()];
        CharacterManager.Instance.MainPlayer_Entry(Leader, Followers);
        (Leader.m_move_ctrl.SpeedMin, Leader.m_move_ctrl.SpeedMax) = (0.5f, 0.9f);
    }

    public MainPlayerController Leader { get; }
    public SubPlayerController[] Followers { get; }
    public Vector2 Place => Leader.Place;
    public double FramesPerSecond { get; init; } = 60;

    public void Put(int x, int y)
    {
        CharacterManager.Instance.Party_SetPosition(Util_Game.ConvertGridToMapCoordinate(x, y));
        // Slows the leader down to his least speed, so that an earlier walk does not carry over
        // into the next.
        while (!Leader.m_move_ctrl.CheckMinSpeed())
            Leader.m_move_ctrl.SetMoveSpeed(false);
    }

    public NPCController AddPerson(MapDataNPC data) => CharacterManager.Instance.AddPerson(data, new(Sheets.Plain(eXmlType.Four_Dir)));

    public void Walk(Vector2 direction, int frames, bool dash = false)
    {
        for (var i = 0; i < frames; i++)
        {
            // Time goes first, then the leader's direction and move, then the people. With 60
            // frames per second, 60 frames are one second.
            _engine.Step(1 / FramesPerSecond);
            CharacterManager.Instance.SetMainPlayerMoveDirection(direction, dash);
            CharacterManager.Instance.MainPlayer_MoveProc();
            CharacterManager.Instance.MovePeople();
        }
    }

    /// <summary>Time passes, and nobody moves.</summary>
    public void Wait(double seconds) => _engine.Step(seconds);

    /// <summary>Where the picture shows the leader's upper left corner.</summary>
    public Vector2 PixelOfLeader()
    {
        // Reads the picture of the last step, so one must have run since the leader moved. He is
        // found as the first batch with his texture, and its first vertex is taken to pixels.
        var pass = _engine.Picture.Passes[0];
        var batch = pass.Batches.Find(batch => batch.Texture == Leader.GetAnimController().GetXmlData()!.m_texture);
        return Vector2.Transform(_engine.Picture.Vertices[batch.FirstVertex].Position, pass.ToPixels);
    }

    public void Dispose() => _engine.Dispose();

    static T Member<T>() where T : BaseCharacterController, new()
    {
        // Gives the member a plain sheet with eight directions before he joins the party;
        // AddPerson uses one with four.
        var member = SceneObject.Make(null, "member", o => o.Add<T>()).Get<T>()!;
        member.GetAnimController().Initialize(Sheets.Plain(eXmlType.Eight_Dir));
        return member;
    }
}
