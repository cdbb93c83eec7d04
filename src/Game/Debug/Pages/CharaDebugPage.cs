/*
 * Lists the characters and edits their records in the save data, one at a time or all together.
 * CharaDebugPage passes an array of ids to CharaActionsPage, and the length of that array decides
 * between DrawOne and DrawAll. Both layouts share Join, Leave and DrawLevelSteps, and read the
 * save data anew at each drawing, so a change shows in the labels and colours without any state
 * kept in the page.
 */
using System.Numerics;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Debug;

/// <summary>All characters, the registered ones in red, and an entry for all of them at once.</summary>
public sealed class CharaDebugPage : DebugPage
{
    static readonly int[] Everybody = [.. Enumerable.Range(0, LoadDataManager.CHARA_MAX)];

    /// <summary>
    /// One row more than there are characters: ids run from 0 to CHARA_MAX - 1, and the index
    /// CHARA_MAX itself stands for everybody. It must be caught before the name lookup, as it is no
    /// character's id.
    /// </summary>
    protected override void Draw() => Rows(LoadDataManager.CHARA_MAX + 1, 2, id =>
    {
        if (id == LoadDataManager.CHARA_MAX)
            Button("全員", () => Open(new CharaActionsPage(Everybody)), alignLeft: true);
        else
            Button($"　{id} : {LoadDataManager.Instance.Chara_GetName(id, false)}", () => Open(new CharaActionsPage([id])),
                SaveDataManager.Instance.Chara_CheckEntry(id) ? eColorList.Red : eColorList.Gray, alignLeft: true);
    });
}

/// <summary>Lets characters join and leave, and changes levels and jobs.</summary>
public sealed class CharaActionsPage(int[] ids) : DebugPage
{
    static readonly Vector2 StepButton = new(146.88f, 130);

    static SaveDataManager Save => SaveDataManager.Instance;

    protected override void Draw()
    {
        if (ids is [var id])
            DrawOne(id);
        else
            DrawAll();
    }

    void DrawOne(int id)
    {
        UseHorizontalScope(() =>
        {
            // A single character gets just the button that fits its state, while DrawAll shows
            // both and leaves it to Join and Leave to pass over those already in the wanted state.
            if (Save.Chara_CheckEntry(id))
                Button("削除　※全てのデータがリセットされます", () => Leave(id));
            else
                Button("追加　※初期データが設定されます", () => Join(id));
            Switch(Save.Chara_CheckActive(id), "有効中", "無効中", on => Save.Chara_SetActive(id, on));
        });
        UseHorizontalScope(() =>
        {
            Button($"Level : {Save.Chara_GetLevel(id)}", null, size: Fifth with { Y = StepButton.Y });
            DrawLevelSteps();
        });
        // Ids from CHARA_MONSTER_INDEX up get no job list, and neither does a character whose job
        // is -1. The id is tested first, so the job isn't asked for beyond that index.
        if (id < CHARA_MONSTER_INDEX && Save.Chara_GetJob(id) is var job and not -1)
            DrawJobs(id, job);
    }

    void DrawAll()
    {
        UseHorizontalScope(() =>
        {
            Button("追加　※初期データが設定されます", () => Array.ForEach(ids, Join));
            Button("削除　※全てのデータがリセットされます", () => Array.ForEach(ids, Leave));
        });
        OnAndOff("有効", "無効", on => Array.ForEach(ids, id => Save.Chara_SetActive(id, on)));
        UseHorizontalScope(DrawLevelSteps);
    }

    void DrawLevelSteps()
    {
        // Each step is added to every character's own level, so differences between them are not
        // evened out. The sign is written apart from the number: -10 reads "- 10".
        foreach (var step in (int[])[-10, -1, 1, 10])
            Button($"{(step < 0 ? '-' : '+')} {Math.Abs(step)}", () => Array.ForEach(ids, id => ChangeLevel(id, step)), size: StepButton);
    }

    void DrawJobs(int id, int current)
    {
        var tables = LoadDataManager.Instance;
        UseSpace(10, 15);
        UseHorizontalScope(() => Button($"現在の職業 [{tables.Job_GetText(current, true)}]", null));
        UseSpace(10, 5);
        // Offers the jobs that pass three tests: not the present one, enabled in the save data,
        // and open to this character by the tables. The array maps a button's index back to its
        // job number, since the gaps make the two differ.
        var others = Enumerable.Range(0, tables.Job_GetLength())
            .Where(job => job != current && Save.Job_CheckEnable(job, false) && tables.Job_CheckEquip(job, id)).ToArray();
        Rows(others.Length, 2, i => Button(tables.Job_GetText(others[i], true), () => Save.Chara_SetJob(id, others[i])));
    }

    static void Join(int id)
    {
        // A character already registered is left as it is, so adding everybody doesn't set
        // existing members back to their first data.
        if (Save.Chara_CheckEntry(id))
            return;
        Save.Chara_NewEntry(id);
        // The name is written after the new entry exists, and comes from the tables.
        Save.Characters.m_chara_s[id] = LoadDataManager.Instance.Chara_GetName(id, false);
    }

    static void Leave(int id)
    {
        if (Save.Chara_CheckEntry(id))
            Save.Chara_Release(id);
    }

    static void ChangeLevel(int id, int step)
    {
        // The experience goes back to 0 with each change of level, so nothing gained on the old
        // level is carried into the new one.
        Save.Chara_SetLevel(id, Save.Chara_GetLevel(id) + step);
        Save.Characters.m_chara_i[id, CHARA_KIND_I_EXP] = 0;
    }
}
