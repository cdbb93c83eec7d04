using Fernway.Script;
using static Fernway.Script.LoadDataManager;

namespace Fernway.Battle;

/// <summary>A passive in one of its holder's slots.</summary>
readonly record struct HeldPsv(int Id, BaseData Holder, int Slot)
{
    public int Observer => EventLatches.Observer(Holder, Slot);
}

/// <summary>Whether the condition of a passive holds, and for whom.</summary>
sealed class PassiveCondition(BattleRules battle)
{
    // Rows of the fighters whose events the condition has used up.
    int _reactedTo;

    /// <summary>Whom it looked at last; an effect may go to them.</summary>
    public PassiveSubjects Subjects { get; } = new(battle);

    /// <summary>
    /// It holds when one of its subjects meets it, or all of them where it names a whole side. For an effect on the subjects or those
    /// beside them, only the subjects that meet it are left.
    /// </summary>
    public bool Psv_Flag_Check(in HeldPsv psv, ePsv_FlagTarget effectTarget)
    {
        var condition = Read(psv);
        var target = SubjectsOf(psv);
        if (condition.Type is < 0 or >= ePsv_FlagType.None || !Subjects.Psv_Flag_GetTargetData(target, psv.Holder, effect: false))
            return false;

        var examined = 0;
        foreach (var fighter in Subjects.Found)
            examined |= 1 << fighter.Row;

        bool holds;
        if (condition.Type is ePsv_FlagType.Always or ePsv_FlagType.Flag or ePsv_FlagType.Stage or ePsv_FlagType.Rate)
            holds = Meets(psv, condition, psv.Holder);
        else if (target is ePsv_FlagTarget.FriendAll or ePsv_FlagTarget.EnemyAll
                 or ePsv_FlagTarget.Friend_HumanAll or ePsv_FlagTarget.Friend_MonsterAll)
            holds = AllMeet(psv, condition);
        else if (effectTarget is ePsv_FlagTarget.FlagTarget or ePsv_FlagTarget.TargetAdjacent)
            holds = KeepMeeting(psv, condition);
        else
            holds = AnyMeets(psv, condition);

        if (holds && condition.IsEvent)
            _reactedTo |= examined;
        return holds;
    }

    /// <summary>Whom the condition looks at.</summary>
    public ePsv_FlagTarget SubjectsOf(in HeldPsv psv) => (ePsv_FlagTarget)battle.Data.m_psv_i[psv.Id, PSV_I_FLG_TARGET];

    /// <summary>What the passive has reacted to doesn't set it off again.</summary>
    public void ForgetEvents(in HeldPsv psv)
    {
        var condition = Read(psv);
        foreach (var fighter in battle.All)
            if ((_reactedTo & 1 << fighter.Row) != 0)
                fighter.Events.Clear(condition.Type, condition.Value, psv.Observer);
        _reactedTo = 0;
    }

    Condition Read(in HeldPsv psv) =>
        new((ePsv_FlagType)battle.Data.m_psv_i[psv.Id, PSV_I_FLG_KIND], battle.Data.m_psv_i[psv.Id, PSV_I_FLG_VALUE]);

    bool Meets(in HeldPsv psv, Condition condition, BaseData subject) => condition.Holds(battle, subject, psv.Observer, psv.Holder);

    bool AnyMeets(in HeldPsv psv, Condition condition)
    {
        foreach (var fighter in Subjects.Found)
            if (Meets(psv, condition, fighter))
                return true;
        return false;
    }

    bool AllMeet(in HeldPsv psv, Condition condition)
    {
        foreach (var fighter in Subjects.Found)
            if (!Meets(psv, condition, fighter))
                return false;
        return true;
    }

    bool KeepMeeting(in HeldPsv psv, Condition condition)
    {
        var found = Subjects.Found;
        for (var n = found.Count - 1; n >= 0; n--)
            if (!Meets(psv, condition, found[n]))
                found.RemoveAt(n);
        return found.Count > 0;
    }
}
