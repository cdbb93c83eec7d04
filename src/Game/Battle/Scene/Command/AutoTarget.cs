using Fernway.Frame;
using Fernway.Ui;
using static Fernway.Ui.GamePadController;

namespace Fernway.Battle;

/// <summary>
/// The enemy that the party attacks under auto. While a round runs a tap marks it; by keys it is first chosen, which makes the mark
/// blink, and then marked with Circle.
/// </summary>
public sealed class AutoTarget(BattleScene scene)
{
    const float AUTO_TARGET_ICON_FLASH_SPEED = 1.9f, AUTO_TARGET_ICON_ANIM_SPEED = 110, AUTO_TARGET_ICON_ANIM_RANGE = 20;

    double _chosenAt;

    /// <summary>The slot that the keys have chosen but not marked, or -1.</summary>
    public int m_cmd_auto_target_enemy_index_select { get; private set; } = -1;

    /// <summary>The rules aim at it, and drop it when it has fallen.</summary>
    int Marked
    {
        get => scene.Rules.Auto.m_cmd_auto_target_enemy_index;
        set => scene.Rules.Auto.m_cmd_auto_target_enemy_index = value;
    }

    public void Clear() => Marked = m_cmd_auto_target_enemy_index_select = -1;

    public void Cmd_SetAllEnemyBtnActive(bool active = true)
    {
        foreach (var enemy in scene.m_enemy_uis)
            enemy.SetBtnEnable(active);
    }

    public void KeyProc()
    {
        if (PUSH_LEFT_ONE() || PUSH_RIGHT_ONE())
            ChooseBeside(PUSH_RIGHT_ONE() ? 1 : -1);
        if (m_cmd_auto_target_enemy_index_select < 0)
            return;
        if (PUSH_CIRCLE_ONE())
            UIManager.RequestBtnClick(scene.m_enemy_uis[m_cmd_auto_target_enemy_index_select].GetBtn());
        else if (PUSH_CROSS_ONE())
            AudioManager.Instance.SE_Play(ConstantName.SE_CANCEL);
        else
            return;
        m_cmd_auto_target_enemy_index_select = -1;
    }

    /// <summary>An enemy's button was pressed: it gets the mark, or loses it.</summary>
    public void Toggle(int slot)
    {
        if (!scene.Rules.m_enemy_datas[slot].m_now_alive)
            return;
        AudioManager.Instance.SE_Play(ConstantName.SE_CHANGE);
        (Marked, m_cmd_auto_target_enemy_index_select) = (slot == Marked ? -1 : slot, -1);
    }

    /// <summary>One frame of the marks. They follow the two slots, so none is left over when the rules drop a target.</summary>
    public void ShowMarks()
    {
        var now = Engine.Current.Time.Now;
        var height = Util.PingPong(now * AUTO_TARGET_ICON_ANIM_SPEED, AUTO_TARGET_ICON_ANIM_RANGE);
        var blink = 1 - Util.PingPong((now - _chosenAt) * AUTO_TARGET_ICON_FLASH_SPEED, 1);
        for (var slot = 0; slot < scene.m_enemy_uis.Length; slot++)
            scene.m_enemy_uis[slot].SetAutoTargetIcon(slot == Marked || slot == m_cmd_auto_target_enemy_index_select,
                slot == Marked ? 1 : blink, height);
    }

    void ChooseBeside(int way)
    {
        var enemies = scene.Rules.m_enemy_datas;
        var slot = m_cmd_auto_target_enemy_index_select >= 0 ? m_cmd_auto_target_enemy_index_select : Marked;
        // The first key of either kind starts at the left.
        way = slot < 0 ? 1 : way;
        Clear();
        for (var steps = 0; steps < enemies.Length; steps++)
        {
            slot = (slot + way + enemies.Length) % enemies.Length;
            if (!enemies[slot].m_now_alive)
                continue;
            (m_cmd_auto_target_enemy_index_select, _chosenAt) = (slot, Engine.Current.Time.Now);
            AudioManager.Instance.SE_Play(ConstantName.SE_CURSOR_MOVE);
            return;
        }
    }
}
