namespace Fernway.Debug;

/// <summary>Which jobs the heroes may take, and their levels.</summary>
public sealed class JobPage : DebugPage
{
    protected override void Draw()
    {
        var tables = LoadDataManager.Instance;
        var count = tables.Job_GetLength();
        Rows(count + 1, 3, job =>
        {
            if (job == count)
                Button("全て", () => Open(new JobActionsPage(Enumerable.Range(0, count).ToArray())), eColorList.Blue, Third, alignLeft: true);
            else
                Button(tables.Job_GetText(job, true), () => Open(new JobActionsPage([job])),
                    SaveDataManager.Instance.Job_CheckEnable(job, false) ? eColorList.Red : eColorList.Gray, Third, alignLeft: true);
        });
    }
}

public sealed class JobActionsPage(int[] jobs) : DebugPage
{
    const int HighestLevel = 5;

    protected override void Draw()
    {
        Row(() =>
        {
            Button("有効", () => SetEnabled(true), jobs.All(job => SaveDataManager.Instance.Job_CheckEnable(job, false)) ? eColorList.Red : eColorList.Gray);
            Button("無効", () => SetEnabled(false));
        });
        for (var i = 1; i <= HighestLevel; i++)
        {
            var level = i;
            Row(() => Button($"レベル{level}にする", () => Array.ForEach(jobs, job => LoadDataManager.Instance.Job_SetLevel(job, level))));
        }
    }

    void SetEnabled(bool enabled) => Array.ForEach(jobs, job => SaveDataManager.Instance.Job_SetEnable(job, enabled));
}
