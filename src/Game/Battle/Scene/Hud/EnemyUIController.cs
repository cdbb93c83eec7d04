using System.Numerics;
using Fernway.Effects;
using Fernway.Frame;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Battle.BattleLayout;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

/// <summary>An enemy: its figure, and the plate with name, level and gauge at its feet.</summary>
public sealed class EnemyUIController : CharacterUIController
{
    public static readonly Vector2 PlateSize = new(284, 72);

    /// <summary>Where enemies stand, from the lower edge of the screen.</summary>
    const float Ground = 484;

    /// <summary>What stands over an enemy begins no higher, and so stays below the order bar and the option buttons.</summary>
    const float HighestSign = 890;
    const float Pitch = 330, OuterShift = 100, ENEMY_UI_POS_OFFSET_X = 50, ENEMY_UI_POS_OFFSET_Y = 74;
    const float QUEST_EFF_ALPHA_SPEED = 1.9f;

    readonly UiRect _place, m_img_create_guide;
    readonly CanvasGroup m_group;
    readonly Image m_quest_icon;

    /// <summary>From the middle to the end of the plate, or of the figure where that is wider.</summary>
    float _reach = PlateSize.X / 2;

    public EnemyUIController(BattleView view, EnemyData enemy, int count) : base(enemy)
    {
        var (x, y) = PlaceOf(enemy.m_ctrl_index, count);
        _place = view.m_enemy_space.Box("enemy").Sized(0, 0).Pin(0.5f, 0).At(x, Ground + y);
        m_group = _place.Object.Add<CanvasGroup>();
        m_img_create_guide = Guide("figure").At(0, LoadDataManager.Instance.m_enemy_i[enemy.m_self_id, ENEMY_I_Y_COR_POS]);
        m_effectCreateGuide = Guide("effects");
        m_actionViewCreateGuide = Guide("labels");

        var plate = _place.Box("plate").Sized(PlateSize.X, PlateSize.Y).At(0, -PlateSize.Y / 2 - 2).Frame("row_dark");
        m_elementIcon = plate.BoxAt("element", 8, 6, 32, 32).Object.Add<Image>();
        Element_UpdateIcon();
        plate.BoxAt("name", 46, 4, 230, 36).Text("", color: Kit.Paper, alignment: Left).SetFitted(enemy.m_self_name, 26);
        plate.BoxAt("level", 10, 38, 66, 28).Text(LevelText(enemy.m_level), 22, Kit.Paper, Left);
        Hp = new HpGauge(plate.BoxAt("hp", 76, 41, 198, 24), enemy);
        Buffs = new BuffIcons(Guide("buffs").At(-PlateSize.X / 2 + 4, 2), enemy);
        m_btn = TapArea(plate, eButtonUniqueType.Battle_Enemy_0 + enemy.m_ctrl_index);
        SetBtnEnable(false);

        var signs = Guide("signs");
        m_cursor = SignOn(signs, "hand_down");
        m_auto_target_icon = SignOn(signs, "auto_target");
        m_quest_icon = SignOn(signs, "quest");
    }

    /// <summary>Null for an enemy without a picture, which fights all the same.</summary>
    public EffectViewCtrl? Figure { get; private set; }

    /// <summary>The mark of the enemy that the party attacks under auto.</summary>
    public Image m_auto_target_icon { get; }

    /// <summary>Puts the figure on its place. What hangs around it follows its height.</summary>
    public void CreateFigure(BattleView view, KeyframeData? graphic)
    {
        var scale = LoadDataManager.Instance.m_enemy_i[Fighter.m_self_id, ENEMY_I_SCALE] / 100f;
        var height = graphic == null ? 0 : graphic.Pictures.Values.Max(static picture => picture[3]) * scale;
        var feet = m_img_create_guide.AnchoredPosition.Y;
        m_effectCreateGuide.At(0, feet + height * 0.4f);
        m_actionViewCreateGuide.At(0, Math.Min(feet + height * 0.7f, HighestSign - 100 - _place.AnchoredPosition.Y));
        SignGuide.At(0, Math.Min(feet + height, HighestSign - _place.AnchoredPosition.Y));
        StretchTapArea(PlateSize, feet + height);
        if (graphic == null)
            return;
        _reach = Math.Max(_reach, DrawnReach(graphic) * scale);
        Figure = SpriteEffectManager.Instance.Create(SpriteEffectManager.TYPE_BATTLE, graphic, view.m_enemy_img_space.Object, new EffectPlay
        {
            Position = m_img_create_guide.Object.WorldPosition,
            Scale = new Vector2(scale),
            Loop = true,
            End = EffectEnd.Keep,
        });
        Figure.PlayWaiting();
    }

    /// <summary>Makes the tap area as wide as the figure, but never lays it over a neighbour's figure or plate.</summary>
    public void WidenTapArea(EnemyUIController[] enemies)
    {
        var reach = _reach;
        foreach (var other in enemies)
            if (other != this)
                reach = Math.Min(reach, Math.Abs(other._place.AnchoredPosition.X - _place.AnchoredPosition.X) - other._reach);
        var area = m_btn.Object.Rect;
        area.Sized(Math.Max(2 * reach, PlateSize.X), area.Size.Y);
    }

    /// <summary>The whole entry, but not the figure.</summary>
    public void SetUIAlpha(float alpha) => m_group.Alpha = alpha;

    public void SetAutoTargetIcon(bool enable, float alpha, float height)
    {
        m_auto_target_icon.Object.Active = enable;
        m_auto_target_icon.Color = Color.White.WithAlpha(alpha);
        m_auto_target_icon.Object.Rect.At(0, height);
    }

    /// <summary>The mark of a quest's enemy blinks; <paramref name="passed"/> counts seconds.</summary>
    public void QuestEffProc(float passed, bool shown)
    {
        m_quest_icon.Object.Active = shown;
        m_quest_icon.Color = Color.White.WithAlpha(Util.PingPong(passed * QUEST_EFF_ALPHA_SPEED, 1));
    }

    protected override (float Left, float Right, float Down) NumberBounds(float reach) =>
        (Fighter.m_ctrl_index == 0 ? -30 : -reach, Fighter.m_ctrl_index == BattleRules.ENEMY_LENGTH - 1 ? 30 : reach, -reach);

    /// <summary>Side by side; from four on, every other one stands farther back.</summary>
    static (float X, float Y) PlaceOf(int slot, int count)
    {
        var x = (slot - (count - 1) / 2f) * Pitch;
        if (count is 2 or 3)
            x += slot == 0 ? -OuterShift : slot == count - 1 ? OuterShift : 0;
        if (count == 5)
            x += (2 - slot) * ENEMY_UI_POS_OFFSET_X / 2;
        return (x, count >= 4 && slot % 2 == 0 ? ENEMY_UI_POS_OFFSET_Y : 0);
    }

    /// <summary>From the feet to the farthest pixel at either side, as pictures have empty margins.</summary>
    static int DrawnReach(KeyframeData graphic)
    {
        var (texture, reach) = (graphic.Texture, 0);
        foreach (var picture in graphic.Pictures.Values)
            for (var y = 0; y < picture[3]; y++)
                for (var x = 0; x < picture[2]; x++)
                    if (texture.Pixels[(texture.Height - 1 - picture[1] - y) * texture.Width + picture[0] + x].A > 0)
                        reach = Math.Max(reach, Math.Max(picture[4] - x, x + 1 - picture[4]));
        return reach;
    }

    UiRect Guide(string name) => _place.Box(name).Sized(0, 0);
}
