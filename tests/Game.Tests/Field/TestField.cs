using Fernway.Tests.Effects;
using System.Numerics;

namespace Fernway.Tests.Field;

/// <summary>A map with the party on it, stepped at 60 frames a second.</summary>
sealed class TestField : IDisposable
{
    readonly Engine _engine = new(seed: 1);

    public TestField(TileGrid grid)
    {
        _engine.Device.Log = static fault => Assert.Fail(fault);
        _engine.Tree.Persistent.Add<EventManager>();
        _engine.Tree.Persistent.Add<UserCacheManager>();
        _engine.Tree.Persistent.Add<CharacterManager>();
        _engine.Tree.Persistent.Add<CharaLayerManager>();
        SceneObject.Make(null, "map", o => o.Add<FieldTileMap>());
        FieldTileMap.Instance.LoadMap(grid);
        Leader = Member<MainPlayerController>();
        Followers = [Member<SubPlayerController>(), Member<SubPlayerController>(), Member<SubPlayerController>()];
        (Leader.Trail.Target, Followers[0].Trail.Target, Followers[1].Trail.Target) = (Followers[0], Followers[1], Followers[2]);
        CharacterManager.Instance.Player_Entry(Leader, Followers);
        (Leader.Speed.SpeedMin, Leader.Speed.SpeedMax) = (0.5f, 0.9f);
    }

    public MainPlayerController Leader { get; }
    public SubPlayerController[] Followers { get; }
    public Vector2 Place => Leader.Place;

    public void Put(int x, int y)
    {
        foreach (var member in Followers.Prepend<BaseCharacterController>(Leader))
            member.Move_SetPosition(Util_Game.ConvertGridToMapCoordinate(x, y));
        Leader.Move_Stop();
        Leader.CheckStartContain();
        foreach (var member in Followers.Prepend<BaseCharacterController>(Leader))
            member.Trail.Initialize();
        while (!Leader.Speed.AtMinSpeed)
            Leader.Speed.SetMoveSpeed(false);
    }

    public NPCController AddPerson(MapDataNPC data)
    {
        var person = SceneObject.Make(null, "person", o => o.Add<NPCController>()).Get<NPCController>()!;
        person.Register(data, Sheets.Plain(eXmlType.Four_Dir));
        return person;
    }

    public void Walk(Vector2 direction, int frames, bool dash = false)
    {
        for (var i = 0; i < frames; i++)
        {
            _engine.Step(1 / 60.0);
            CharacterManager.Instance.SetMainPlayerMoveDirection(direction, dash);
            CharacterManager.Instance.DoUpdate(_player_stop: false, _npc_stop: false);
        }
    }

    /// <summary>Time passes, and nobody moves.</summary>
    public void Wait(double seconds) => _engine.Step(seconds);

    /// <summary>Where the picture shows the leader's upper left corner.</summary>
    public Vector2 PixelOfLeader()
    {
        var pass = _engine.Picture.Passes[0];
        var batch = pass.Batches.Find(batch => batch.Texture == Leader.Graphic.Ctrl!.Data!.m_texture);
        return Vector2.Transform(_engine.Picture.Vertices[batch.FirstVertex].Position, pass.ToPixels);
    }

    public void Dispose() => _engine.Dispose();

    static T Member<T>() where T : BaseCharacterController, new()
    {
        var member = SceneObject.Make(null, "member", o => o.Add<T>()).Get<T>()!;
        member.Graphic.Initialize(Sheets.Plain(eXmlType.Eight_Dir));
        return member;
    }
}
