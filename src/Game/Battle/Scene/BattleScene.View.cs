using System.Numerics;
using Fernway.Frame;

namespace Fernway.Battle;

// What several states show.
public sealed partial class BattleScene
{
    const float BUFF_ICON_CHANGE_TIME = 3;
    const int BackmostEnemyOrder = 700, EnemyOrderStep = 10;

    float m_buff_update_timer;

    /// <summary>The pages of the buff icons have turned in this frame.</summary>
    public bool m_buff_update_checker { get; private set; }

    /// <summary>The picture of the place.</summary>
    public RawImage BG_GetImg() => View.Backdrop.Picture;

    /// <summary>Puts the enemies in their order from back to front, and the one in slot <paramref name="topIndex"/> before all.</summary>
    public void EnemyUI_RequestOrder(int topIndex)
    {
        for (var place = 0; place < m_enemy_uis.Length; place++)
        {
            var slot = EnemyUI_GetOrderCount(place);
            var depth = slot == topIndex ? m_enemy_uis.Length : place;
            m_enemy_uis[slot].Figure?.SetSortingOrder(BackmostEnemyOrder + EnemyOrderStep * depth);
        }
    }

    /// <summary>Queues the fade of an enemy's figure and plate, to 0 or to 1.</summary>
    public void FadeEnemy(EnemyUIController enemy, float to, float seconds, bool next = true) => Queue.Over(seconds, rate =>
    {
        var alpha = float.Lerp(1 - to, to, rate);
        enemy.SetUIAlpha(alpha);
        enemy.Figure?.SetAlpha(alpha);
    }, next);

    /// <summary>Queues a fade that covers the screen in black.</summary>
    public void FadeToBlack(float seconds) => QueueFade(ended => FadeManager.Instance.FadeOut(seconds, ended, Color.Black));

    /// <summary>Queues a zoom about a point of the world, or a shift in fractions of the screen; what is left out stays as it is.</summary>
    public void MoveView(float seconds, Vector2? center = null, float? zoom = null, Vector2? shift = null)
    {
        var pinch = View.m_pinch_ctrl;
        Queue.Over(seconds, pinch.UpdatePinch, begin: () =>
        {
            if (center is { } point)
                pinch.SetCenterPositionAtWorld(point);
            if (zoom is { } rate)
                pinch.SetZoomRate(rate);
            else
                pinch.ResetZoomRate();
            if (shift is { } way)
                pinch.SetAddPositionAtView(way);
        });
    }

    // A fade that another one breaks off never tells its end.
    void QueueFade(Action<Action> start)
    {
        var ended = false;
        Queue.Until(() => ended || !FadeManager.Instance.CheckNowFadeProc(), () => start(() => ended = true));
    }

    /// <summary>Queues the new icons of the fighters whose buffs have changed, and a label for each new buff.</summary>
    void Buff_Update()
    {
        foreach (var fighter in Rules.All)
        {
            if (fighter.m_buff_turnActive)
            {
                fighter.m_buff_turnActive = false;
                Queue.Do(HudOf(fighter).Buffs.Buff_Update);
            }
            Show.Buff_Update_ViewProc(fighter);
        }
    }

    void TurnBuffPages()
    {
        m_buff_update_timer += Engine.Current.Time.Delta / Speed.GetBtlSpeed();
        m_buff_update_checker = m_buff_update_timer > BUFF_ICON_CHANGE_TIME;
        if (!m_buff_update_checker)
            return;
        m_buff_update_timer = 0;
        foreach (var fighter in Rules.All)
            HudOf(fighter).Buffs.Buff_SpriteProc();
    }

    /// <summary>Which slot is drawn at a place between back (0) and front.</summary>
    int EnemyUI_GetOrderCount(int place) => m_enemy_uis.Length switch
    {
        3 => place switch { 0 => 1, 1 => 0, _ => 2 },
        4 => place switch { 1 => 2, 2 => 1, _ => place },
        5 => place switch { 0 => 2, 1 => 0, 2 => 4, 3 => 1, _ => 3 },
        _ => place,
    };
}
