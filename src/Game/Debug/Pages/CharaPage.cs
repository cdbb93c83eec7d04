/*
 * Shows who is registered in the save data and applies changes to one character or to all.
 * CharaPage opens CharaActionsPage with the chosen ids, and that page draws the same buttons for
 * any number of them. Each press runs through Each, which calls a static helper or the save data
 * once per id. The level label and the job list need a single character and are drawn just for an
 * array of one.
 */
using System.Numerics;

namespace Fernway.Debug;

/// <summary>Who belongs to the game: one character after the other, and all at once.</summary>
public sealed class CharaPage : DebugPage
{
    protected override void Draw()
    {
        var save = SaveDataManager.Instance;
        Rows(LoadDataManager.CHARA_MAX + 1, 2, id =>
        {
            if (id == LoadDataManager.CHARA_MAX)
                Button("全員", () => Open(new CharaActionsPage(Enumerable.Range(0, LoadDataManager.CHARA_MAX).ToArray())), alignLeft: true);
            else
                Button($"　{id} : {LoadDataManager.Instance.Chara_GetName(id, false)}", () => Open(new CharaActionsPage([id])),
                    save.Chara_CheckEntry(id) ? eColorList.Red : eColorList.Gray, alignLeft: true);
        });
    }
}

/// <summary>Lets characters join and leave, and changes levels and jobs.</summary>
public sealed class CharaActionsPage(int[] ids) : DebugPage
{
    static readonly Vector2 StepButton = new(146.88f, 130);

    static SaveDataManager Save => SaveDataManager.Instance;

    protected override void Draw()
    {
        Row(() =>
        {
            Button("追加　※初期データが設定されます", () => Each(Join));
            Button("削除　※全てのデータがリセットされます", () => Each(Leave));
        });
        Row(() =>
        {
            // Red means that every chosen character is active; a single inactive one among them
            // turns the button gray. Both buttons set the state outright instead of toggling it,
            // so a mixed group ends up alike.
            var active = ids.All(Save.Chara_CheckActive);
            Button("有効", () => Each(id => Save.Chara_SetActive(id, true)), active ? eColorList.Red : eColorList.Gray);
            Button("無効", () => Each(id => Save.Chara_SetActive(id, false)));
        });
        Row(() =>
        {
            if (ids is [var only])
                Button($"Level : {Save.Chara_GetLevel(only)}", null, size: Fifth with { Y = 130 });
            foreach (var step in (ReadOnlySpan<int>)[-10, -1, 1, 10])
            {
                var change = step;
                Button($"{(step < 0 ? '-' : '+')} {Math.Abs(step)}", () => Each(id => ChangeLevel(id, change)), size: StepButton);
            }
        });
        // The pattern reads the job once, names it and rules out -1, for which there is no present
        // job to show or list to build.
        if (ids is [var one] && Save.Chara_GetJob(one) is var job and not -1)
            DrawJobs(one, job);
    }

    void DrawJobs(int id, int current)
    {
        var tables = LoadDataManager.Instance;
        Row(() => Button($"現在の職業 [{tables.Job_GetText(current, true)}]", null));
        // The present job, jobs not enabled in the save data and jobs the tables don't allow this
        // character are left out. With jobs 0 to 3, 1 the present one and 2 not enabled, button 0
        // sets job 0 and button 1 sets job 3.
        var others = Enumerable.Range(0, tables.Job_GetLength())
            .Where(job => job != current && Save.Job_CheckEnable(job, false) && tables.Job_CheckEquip(job, id)).ToArray();
        Rows(others.Length, 2, i => Button(tables.Job_GetText(others[i], true), () => Save.Chara_SetJob(id, others[i])));
    }

    void Each(Action<int> change) => Array.ForEach(ids, change);

    static void Join(int id)
    {
        // Pressing add for a group passes over registered members, whose data would otherwise be
        // replaced by a new entry.
        if (Save.Chara_CheckEntry(id))
            return;
        Save.Chara_NewEntry(id);
        Save.Characters.m_chara_s[id] = LoadDataManager.Instance.Chara_GetName(id, false);
    }

    static void Leave(int id)
    {
        // Releasing needs both a registered character and the save data's consent that it can be
        // deleted; the others in the group are passed over silently.
        if (Save.Chara_CheckEntry(id) && Save.Chara_CheckCanDelete(id))
            Save.Chara_Release(id);
    }

    static void ChangeLevel(int id, int step)
    {
        // The new level counts from the character's own present one, and experience restarts at 0.
        Save.Chara_SetLevel(id, Save.Chara_GetLevel(id) + step);
        Save.Characters.m_chara_i[id, SaveDataManager.CHARA_KIND_I_EXP] = 0;
    }
}
