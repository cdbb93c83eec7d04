/*
 * Pages through the effect table and plays the chosen row on the live map or, without one, in the
 * live battle. A press builds the playback settings from the table, then loads the keyframes and
 * creates the effect in the callback. What it creates is filed under TYPE_DEBUG, which lets Closed
 * clear these effects together.
 */
using System.Numerics;
using Fernway.Effects;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Debug;

/// <summary>
/// Every row of the effect table by number. A press plays it in the middle of the map or battle; looping ones end with the page.
/// </summary>
public sealed class EffectListPage : DebugPage
{
    const int EFFECT_DRAW_LINE_COUNT = 10, EFFECT_DRAW_MAX_COUNT = 20;

    /// <summary>
    /// Tells a load callback that the page is gone.
    /// </summary>
    bool _closed;

    static LoadDataManager Tables => LoadDataManager.Instance;
    static int Count => Tables.m_eff_s.GetLength(0);

    protected override bool Boxed => false;

    protected override void DrawHeader() =>
        PageTurner(Choices.m_other_effect_page_count, Count / EFFECT_DRAW_MAX_COUNT + 1, page => Choices.m_other_effect_page_count = page);

    protected override void Draw()
    {
        // With 47 rows, page 2 starts at 40 and draws min(20, 7) = 7 buttons.
        var first = Choices.m_other_effect_page_count * EFFECT_DRAW_MAX_COUNT;
        Rows(Math.Min(EFFECT_DRAW_MAX_COUNT, Count - first), EFFECT_DRAW_LINE_COUNT, i =>
            Button($"{first + i}", () => Other_GUI_Effect_PlayOnly(first + i), size: Tenth));
    }

    /// <summary>
    /// The flag stops loads still under way from creating effects after the clearing, when nothing
    /// here would remove them. InstanceOrNull allows for there being no manager.
    /// </summary>
    protected internal override void Closed()
    {
        _closed = true;
        SpriteEffectManager.InstanceOrNull?.DataClear(SpriteEffectManager.TYPE_DEBUG);
    }

    void Other_GUI_Effect_PlayOnly(int row)
    {
        // The map wins when a field is live; the same choice picks the parent and the scale
        // column.
        var onMap = LiveField != null;
        var parent = onMap ? CharacterManager.Instance.m_eff_root : LiveBattle?.View.m_eff_space.Object;
        // Without a scene to hold the effect or a camera to centre it, the press does nothing.
        if (parent == null || Camera.Main is not { } camera)
            return;
        var play = new EffectPlay
        {
            Position = new Vector3(camera.Center, -1),
            Scale = new Vector2(Tables.m_eff_f[row, onMap ? EFF_F_SCALE_MAP : EFF_F_SCALE_BTL]),
            // The layer of a battle's effects lies over all of a map, too.
            Layer = SortingLayers.BattleViewData,
            Action = Tables.m_eff_i[row, EFF_I_ACTION],
            Speed = Tables.m_eff_f[row, EFF_F_SPEED],
            Loop = Tables.m_eff_b[row, EFF_B_LOOP],
            End = EffectEnd.Destroy,
        };
        Engine.Current.Assets.Load<KeyframeData>(Tables.m_eff_s[row, EFF_S_PREFAB], data =>
        {
            // Things may have changed since the press, so the data, the parent and the page are
            // checked again before anything is created.
            if (data != null && parent.Alive && !_closed)
                SpriteEffectManager.Instance.Create(SpriteEffectManager.TYPE_DEBUG, data, parent, play).PlayWaiting();
        });
    }
}
