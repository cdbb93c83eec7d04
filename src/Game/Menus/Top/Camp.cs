using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;
using Fernway.Save;

namespace Fernway.Menus;

/// <summary>
/// What lies behind the menu: the landscape of the present map and, on the top page, the party around its fire. The camp stands far from
/// everything on the field and has a camera of its own, so nothing of the field is drawn meanwhile.
/// </summary>
sealed class Camp
{
    /// <summary>The six effects, from back to front.</summary>
    public const int EFF_CAMP = 0, EFF_MONSTER_L = 1, EFF_MONSTER_R = 2, EFF_HEROINE = 3, EFF_HERO = 4, EFF_LIGHT = 5, EFF_LENGTH = 6;

    /// <summary>A companion's animation has the number of the character.</summary>
    const int CampAnimation = 1, LightAnimation = 32, HeroAnimation = 33, HeroineAnimation = 36;

    const int FirstEffectOrder = 3;
    const float m_eff_scale = 0.02f, ViewHeight = 2.7f, FigureHeight = 32;

    static readonly Vector3 Centre = new(0, 1000, 0);

    /// <summary>From the middle of the view, which the buttons at the left leave to the camp.</summary>
    static readonly Vector2 Fire = new(0.6f, -0.66f);

    /// <summary>Where each effect stands, seen from the fire.</summary>
    static readonly Vector2[] m_eff_pos = [default, new(-1.2f, -0.3f), new(1.2f, -0.3f), new(0.64f, 0.04f), new(-0.64f, 0.04f), default];

    static readonly Color Dimmed = new(0.5f, 0.49f, 0.58f);

    readonly SceneObject _root, m_effectSpace;
    readonly SpriteRenderer m_bgSprite;
    readonly EffectViewCtrl?[] m_eff_p = new EffectViewCtrl?[EFF_LENGTH];
    readonly CampShadows _shadows;

    /// <param name="animations">Null when they could not be read: the camp stays empty.</param>
    public Camp(SceneObject menu, KeyframeData? animations)
    {
        UserCacheManager.Instance.MenuBG_Load();
        _root = menu.Add("Camp");
        _root.WorldPosition = Centre;
        _root.Add("camera", camera => camera.Position = new Vector3(0, 0, -10)).Add(new Camera { Size = ViewHeight / 2 });
        m_bgSprite = _root.Add("background").Add<SpriteRenderer>();
        m_effectSpace = _root.Add("effect_space", space => space.Position = new Vector3(Fire, 0));
        _shadows = new CampShadows(m_effectSpace, m_eff_pos);
        if (animations != null)
            Eff_Create(animations);
    }

    /// <summary>The character whom an effect shows; -1 for none. The two heroes have seats of their own.</summary>
    public static int MemberOf(int effect)
    {
        var save = SaveDataManager.Instance;
        if (effect is EFF_HERO or EFF_HEROINE)
        {
            var hero = effect == EFF_HERO ? 0 : 1;
            return save.Party_SearchID(hero) ? hero : -1;
        }
        var before = effect == EFF_MONSTER_R ? 0 : 1;
        for (var place = 0; place < SaveDataManager.PARTY_MAX; place++)
            if (save.Party_GetID(place) is > 1 and var id && before-- == 0)
                return id;
        return -1;
    }

    /// <summary>The animation of an effect; 0 for an empty seat.</summary>
    public static int Eff_GetAction(int effect) => effect switch
    {
        EFF_CAMP => CampAnimation,
        EFF_LIGHT => LightAnimation,
        _ => MemberOf(effect) switch { -1 => 0, 0 => HeroAnimation, 1 => HeroineAnimation, var id => id },
    };

    /// <summary>Puts up the landscape when it has arrived; true while the frame must wait for it.</summary>
    public bool Top_CheckBGProc()
    {
        if (UserCacheManager.Instance.MenuBG_CheckLoading())
            return true;
        if (m_bgSprite.Sprite == null && UserCacheManager.Instance.MenuBG_Get() is { } picture)
            m_bgSprite.Sprite = new Sprite(picture);
        return false;
    }

    /// <summary>Darkens the landscape, so that a page stands out against it.</summary>
    public void Dim(bool dim) => m_bgSprite.Color = dim ? Dimmed : Color.White;

    public void ShowParty(bool shown) => m_effectSpace.Active = shown;

    /// <summary>The middle of the figure on a seat, in pixels of the screen.</summary>
    public static Vector2 ScreenPointOf(int effect) =>
        Screen.Size / 2 + (Fire + m_eff_pos[effect] + new Vector2(0, FigureHeight / 2 * m_eff_scale)) * (Screen.Height / ViewHeight);

    public void Eff_Update() => _shadows.Flicker();

    /// <summary>Seats the party as it is now.</summary>
    public void Eff_UpdateCharacter()
    {
        for (var id = EFF_MONSTER_L; id <= EFF_HERO; id++)
        {
            var action = Eff_GetAction(id);
            if (action != 0)
            {
                m_eff_p[id]?.SetAction(action);
                m_eff_p[id]?.PauseOff(false);
            }
            else
                m_eff_p[id]?.PauseOn(false);
            _shadows.ShowSeat(id, action != 0);
        }
    }

    public void Eff_Destroy() => _root.Destroy();

    void Eff_Create(KeyframeData animations)
    {
        var effects = SpriteEffectManager.Instance;
        for (var id = 0; id < EFF_LENGTH; id++)
        {
            var effect = m_eff_p[id] = effects.Create(SpriteEffectManager.TYPE_MENU, animations, m_effectSpace, new EffectPlay
            {
                Position = Centre + new Vector3(Fire + m_eff_pos[id], 0),
                Scale = new Vector2(m_eff_scale),
                Order = FirstEffectOrder + id,
                Action = Eff_GetAction(id),
                Loop = true,
            });
            effect.PlayWaiting();
        }
        Eff_UpdateCharacter();
    }
}
