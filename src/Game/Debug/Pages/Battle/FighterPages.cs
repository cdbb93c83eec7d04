using Fernway.Battle;
using Fernway.Frame;
using Fernway.Script;

namespace Fernway.Debug;

/// <summary>
/// The first step of an editor: a line for each fighter of the live battle, the party in red and then the enemies in blue.
/// </summary>
public abstract class FightersPage : DebugPage
{
    protected internal override bool StandsAlone => true;

    protected sealed override void Draw()
    {
        if (LiveBattle is not { } battle)
            return;
        foreach (var fighter in (BaseData[])[.. battle.Rules.m_player_datas, .. battle.Rules.m_enemy_datas])
            UseHorizontalScope(() => DrawFighter(battle, fighter, fighter.m_self_player ? eColorList.Red : eColorList.Blue));
    }

    protected abstract void DrawFighter(BattleScene battle, BaseData fighter, eColorList color);
}

public sealed class StatusFightersPage : FightersPage
{
    protected override void DrawFighter(BattleScene battle, BaseData fighter, eColorList color) =>
        Button(fighter.m_self_name, () => Open(new FighterStatusPage(battle, fighter)), color, Half with { Y = Fifth.Y });
}

/// <summary>Each fighter's slots of skills or of passives, by the id in them.</summary>
public sealed class SlotFightersPage(bool passives) : FightersPage
{
    protected override void DrawFighter(BattleScene battle, BaseData fighter, eColorList color)
    {
        Button(fighter.m_self_name, null, color, Fifth with { X = 367.2f });
        foreach (var (slot, id) in (passives ? fighter.Psv_GetIDs() : fighter.Skill_GetIDs()).Index())
            Button($"{id}", () => Open(ChoiceFor(battle, fighter, slot)), size: Tenth with { Y = Fifth.Y });
    }

    FighterChoicePage ChoiceFor(BattleScene battle, BaseData fighter, int slot)
    {
        var tables = LoadDataManager.Instance;
        return passives
            ? new(battle, tables.m_psv_i.GetLength(0), id => id < 0 ? "-1" : $"{id}_{tables.Psv_GetName(id)}",
                id => fighter.Psv_SetID(slot, id))
            : new(battle, tables.m_skill_i.GetLength(0), id => id < 0 ? "-1" : $"{id}_{tables.Skill_GetName(id)}",
                id => fighter.Skill_SetID(slot, id));
    }
}

public sealed class ElementFightersPage : FightersPage
{
    protected override void DrawFighter(BattleScene battle, BaseData fighter, eColorList color) =>
        Button($"{fighter.m_self_name} : {fighter.m_element_default.GetName()}", () =>
            Open(new FighterChoicePage(battle, (int)eElement.Normal + 1, value => ((eElement)value).GetName(), value =>
            {
                fighter.Status_SetElement((eElement)value);
                battle.HudOf(fighter).Element_UpdateIcon();
            })), color);
}

/// <summary>The second step of an editor: -1 for nothing, then every value below a count. A choice leads back to the fighters.</summary>
public sealed class FighterChoicePage(BattleScene battle, int count, Func<int, string> name, Action<int> choose) : DebugPage
{
    protected override void Draw()
    {
        if (LiveBattle == battle)
            Rows(count + 1, 5, i => Button(name(i - 1), () =>
            {
                choose(i - 1);
                Back();
            }, size: Fifth));
    }
}
