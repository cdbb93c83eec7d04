using System.Numerics;

namespace Fernway.Menus;

/// <summary>
/// The party around its fire, in the light of the place where it is. It lies far from everything on the field and has a camera of its own,
/// so that nothing of the field is drawn meanwhile.
/// </summary>
sealed class Camp
{
    const int EFF_CAMP = 1, EFF_LIGHT = 32, EFF_HERO = 33, EFF_HEROINE = 36;
    const float EffectScale = 0.02f;
    const float ViewHeight = 2.7f;

    static readonly Vector3 Centre = new(0, 1000, 0);
    static readonly Vector2 Fire = new(0.55f, -0.62f);

    /// <summary>Where the two heroes and their first two companions sit.</summary>
    static readonly Vector2[] Seats = [new(0.1f, -0.6f), new(1.0f, -0.6f), new(1.5f, -0.8f), new(-0.4f, -0.8f)];

    readonly SceneObject _root, _party;
    readonly Camera _camera;
    readonly SpriteRenderer _background;
    readonly KeyframeData? _effect;
    readonly int[] _members = new int[SaveDataManager.PARTY_MAX];

    public Camp(SceneObject menu, KeyframeData? effect)
    {
        _effect = effect;
        UserCacheManager.Instance.MenuBG_Load();
        _root = menu.Add("Camp");
        _root.WorldPosition = Centre;
        _camera = _root.Add("camera", camera => camera.Position = new Vector3(0, 0, -10)).Add(new Camera { Size = ViewHeight / 2 });
        _background = _root.Add("background").Add<SpriteRenderer>();
        _party = _root.Add("party");
    }

    /// <summary>Puts up the landscape when it has arrived; true while the frame must wait for it.</summary>
    public bool Top_CheckBGProc()
    {
        if (UserCacheManager.Instance.MenuBG_CheckLoading())
            return true;
        if (_background.Sprite == null && UserCacheManager.Instance.MenuBG_Get() is { } picture)
            _background.Sprite = new Sprite(picture);
        return false;
    }

    /// <summary>Darkens the landscape, so that a page stands out against it.</summary>
    public void Dim(bool dim) => _background.Color = dim ? new Color(0.42f, 0.41f, 0.5f) : Color.White;

    /// <summary>Whether the party is seen, or only the place.</summary>
    public bool Shown
    {
        set
        {
            _party.Active = value;
            if (value)
                Seat();
        }
    }

    /// <summary>Who sits on a seat; -1 nobody.</summary>
    public int MemberAt(int seat) => _members[seat];

    /// <summary>The point of the screen over a seat's head.</summary>
    public static Vector2 ScreenPointOver(int seat) => Screen.Size / 2 + (Seats[seat] + new Vector2(0, 0.55f)) * (Screen.Height / ViewHeight);

    /// <summary>Puts something else there than the party, such as a creature from the book.</summary>
    public SceneObject Place(string name, Vector2 at)
    {
        var thing = _root.Add(name);
        thing.Position = new Vector3(at, 0);
        return thing;
    }

    public void Eff_Destroy() => _root.Destroy();

    /// <summary>The heroes have seats of their own; the others sit beside them in the order of the party.</summary>
    void Seat()
    {
        for (var i = 0; i < _party.ChildCount; i++)
            _party.Child(i).Destroy();
        Array.Fill(_members, -1);
        var save = SaveDataManager.Instance;
        var companion = 2;
        for (var p = 0; p < SaveDataManager.PARTY_MAX; p++)
            if (save.Party_GetID(p) is var id and not -1 && (id < 2 || companion < _members.Length))
                _members[id < 2 ? id : companion++] = id;

        Play(EFF_LIGHT, Fire, order: 1);
        Play(EFF_CAMP, Fire, order: 3);
        for (var seat = 0; seat < Seats.Length; seat++)
            if (_members[seat] is var id and not -1)
            {
                AddShadow(Seats[seat]);
                Play(id switch { 0 => EFF_HERO, 1 => EFF_HEROINE, _ => id }, Seats[seat], order: 4 + seat);
            }
    }

    void Play(int animation, Vector2 at, int order)
    {
        var place = _party.Add("effect");
        place.Position = new Vector3(at, 0);
        place.Scale = new Vector2(EffectScale);
        place.Add(new KeyframePlayer { Data = _effect, AnimationIndex = animation, Order = order });
    }

    /// <summary>Turned away from the fire.</summary>
    void AddShadow(Vector2 at)
    {
        var shadow = _party.Add("shadow");
        shadow.Position = new Vector3(at + new Vector2(Math.Sign(at.X - Fire.X) * 0.06f, 0.02f), 0);
        shadow.Add(new FlickeringShadow());
    }

    /// <summary>A shadow in the light of a fire, which never stands still.</summary>
    sealed class FlickeringShadow : Component
    {
        const double Speed = 10;
        const float Range = 0.12f;
        static readonly Vector2 Size = new(2, 1.6f);

        float _seed;

        protected override void Created()
        {
            _seed = Engine.Current.Random.Range(0, 100);
            Object.Add(new SpriteRenderer { Order = 2 }).Sprite =
                Engine.Current.Assets.Get<Texture>("Texture/drop_shadow") is { } picture ? new Sprite(picture) : null;
        }

        protected override void Step()
        {
            var flicker = (Noise.At((float)(Engine.Current.Time.Now * Speed), _seed) - 0.5f) * Range;
            Object.Scale = Size + new Vector2(flicker);
        }
    }
}
