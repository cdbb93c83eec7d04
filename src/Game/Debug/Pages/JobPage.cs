/*
 * Lists the jobs, coloured by whether they are enabled, with a last button for all of them. Either
 * way JobActionsPage receives an array of job numbers and applies each action to every one, so a
 * single job and the whole set share the same code.
 */
using System.Numerics;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;

namespace Fernway.Debug;

/// <summary>Which jobs the heroes may take, and their levels.</summary>
public sealed class JobPage : DebugPage
{
    static readonly Vector2 Job = new(514.08f, 117);

    protected override void Draw()
    {
        var tables = LoadDataManager.Instance;
        var count = tables.Job_GetLength();
        // The extra cell at index count is the button for all jobs; the cells before it are job
        // numbers.
        Rows(count + 1, 3, job =>
        {
            if (job == count)
                Button("全て", () => Open(new JobActionsPage([.. Enumerable.Range(0, count)])), eColorList.Blue, Job, alignLeft: true);
            else
                Button(tables.Job_GetText(job, true), () => Open(new JobActionsPage([job])),
                    SaveDataManager.Instance.Job_CheckEnable(job, false) ? eColorList.Red : eColorList.Gray, Job, alignLeft: true);
        });
    }
}

/// <summary>Opens and closes jobs, and gives the materials that make their levels.</summary>
public sealed class JobActionsPage(int[] jobs) : DebugPage
{
    protected override void Draw()
    {
        // A single job has one state to show, so one button toggles it; several may differ, so
        // they get separate on and off buttons.
        if (jobs is [var only])
        {
            var enabled = SaveDataManager.Instance.Job_CheckEnable(only, false);
            UseHorizontalScope(() => Button(enabled ? "無効" : "有効", () => SetEnabled(!enabled)));
        }
        else
            OnAndOff("全て有効", "全て無効", SetEnabled);
        // Levels count from 1: the button at i = 0 sets level 1, the last sets JOB_LEVEL_LENGTH.
        Rows(LoadDataManager.JOB_LEVEL_LENGTH, 1, i =>
            Button($"レベル{i + 1}にする", () => Array.ForEach(jobs, job => LoadDataManager.Instance.Job_SetLevel(job, i + 1)),
                size: Half with { Y = 117 }));
    }

    void SetEnabled(bool enabled) => Array.ForEach(jobs, job => SaveDataManager.Instance.Job_SetEnable(job, enabled));
}
