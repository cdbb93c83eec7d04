using System.Numerics;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

/// <summary>An enemy: its figure, and the name and gauge at its feet.</summary>
public sealed class EnemyUIController : CharacterUIController
{
    /// <summary>Where enemies stand, from the lower edge of the screen.</summary>
    const float Ground = 550;

    /// <summary>What hangs over an enemy stays on the screen.</summary>
    const float HighestSign = 950;
    const float Pitch = 320, OuterShift = 100, ENEMY_UI_POS_OFFSET_X = 25, ENEMY_UI_POS_OFFSET_Y = 74;
    const float QUEST_EFF_ALPHA_SPEED = 1.9f;

    readonly UiRect _place;
    readonly CanvasGroup m_group;
    readonly Image m_quest_icon, m_auto_target_icon;

    public EnemyUIController(BattleView view, EnemyData enemy, KeyframeData? graphic, int count) : base(enemy)
    {
        var data = LoadDataManager.Instance;
        var (x, y) = PlaceOf(enemy.m_ctrl_index, count);
        // The large ones stand nearer, and hide their feet behind the party.
        var raised = data.m_enemy_i[enemy.m_self_id, ENEMY_I_Y_COR_POS];

        _place = view.m_enemy_space.Box("enemy").Sized(300, 60);
        _place.Pin(0.5f, 0).At(x, Ground + y);
        m_group = _place.Object.Add<CanvasGroup>();
        var name = _place.Box("name").Sized(300, 40).At(18, -26);
        var label = name.Text(enemy.m_self_name, Kit.TextSmall, Color.White).Outlined();
        var element = name.Box("element").Sized(36, 36);
        m_elementIcon = element.Object.Add<Image>();
        element.At(label.Measure(label.Text).X / -2 - 26, 0);
        Element_UpdateIcon();
        Hp = new HpGauge(_place.Box("hp").Sized(220, 26).At(0, -60), enemy);
        var buffs = _place.Box("buffs").Sized(0, 0);
        buffs.Pin(0.5f, 0.5f).At(-120, -2);
        Buffs = new BuffIcons(buffs, enemy);

        var height = graphic == null ? 0 : graphic.Pictures.Values.Max(static picture => picture[3]) * Scale + raised;
        m_effectCreateGuide = _place.Box("effects").Sized(0, 0).At(0, height / 2);
        m_actionViewCreateGuide = _place.Box("labels").Sized(0, 0).At(0, height * 0.6f);
        var above = Math.Min(height + 20, HighestSign - Ground - y);
        m_cursor = Sign(Above("cursor", above), "hand_down");
        m_auto_target_icon = Sign(Above("auto_target", above), "buff_30");
        m_quest_icon = Sign(Above("quest", above), "quest");
        var area = _place.Box("tap").Sized(300, height + 90);
        area.Pin(0.5f, 0).At(0, -90);
        m_btn = TapArea(area, eButtonUniqueType.Battle_Enemy_0 + enemy.m_ctrl_index);

        SetBtnEnable(false);
        SetCursorEnable(false);
        AutoTarget = false;
        m_quest_icon.Object.Active = false;
        if (graphic != null)
            Figure = SpriteEffectManager.Instance.Create(SpriteEffectManager.TYPE_BATTLE, graphic, view.m_enemy_img_space.Object, new EffectPlay
            {
                Position = _place.Box("figure").Sized(0, 0).At(0, raised).Object.WorldPosition,
                Scale = new Vector2(Scale),
                Loop = true,
                End = EffectEnd.Keep,
            });
    }

    float Scale => LoadDataManager.Instance.m_enemy_i[Fighter.m_self_id, ENEMY_I_SCALE] / 100f;

    /// <summary>Null for an enemy without a picture, who fights all the same.</summary>
    public EffectViewCtrl? Figure { get; }

    /// <summary>The whole entry, but not the figure.</summary>
    public float Alpha { set => m_group.Alpha = value; }

    /// <summary>The party aims at this one.</summary>
    public bool AutoTarget { set => m_auto_target_icon.Object.Active = value; }

    /// <summary>A step towards the party, or back.</summary>
    public void MoveFigure(Vector2 from, Vector2 way, float rate)
    {
        if (Figure is { Alive: true })
            Figure.GetEffectObject().Position = new Vector3(from + way * rate, 0);
    }

    public Vector2 FigureAt => Figure is { Alive: true } ? Figure.GetEffectObject().Position.AsVector2() : default;

    /// <summary>The quest that wants this enemy makes itself known.</summary>
    public void ShowQuestSign(float passed, bool on)
    {
        m_quest_icon.Object.Active = on;
        m_quest_icon.Color = Color.White.WithAlpha(Util.PingPong(passed * QUEST_EFF_ALPHA_SPEED, 1));
    }

    protected override (float Left, float Right, float Down) ScatterBounds(float reach) =>
        (Fighter.m_ctrl_index == 0 ? -30 : -reach, Fighter.m_ctrl_index == BattleRules.ENEMY_LENGTH - 1 ? 30 : reach, -reach);

    /// <summary>Side by side; from four on, every other one stands farther back.</summary>
    static (float X, float Y) PlaceOf(int slot, int count)
    {
        var x = (slot - (count - 1) / 2f) * Pitch;
        if (count is 2 or 3)
            x += slot == 0 ? -OuterShift : slot == count - 1 ? OuterShift : 0;
        if (count == 5)
            x -= (slot - 2) * ENEMY_UI_POS_OFFSET_X;
        return (x, count >= 4 && slot % 2 == 0 ? ENEMY_UI_POS_OFFSET_Y : 0);
    }

    UiRect Above(string name, float y)
    {
        var box = _place.Box(name);
        return box.Pin(0.5f, 0).At(0, y);
    }
}
