using System.Numerics;

namespace Fernway.Debug;

/// <summary>The story's switches, a hundred to a page.</summary>
public sealed class FlagPage : DebugPage
{
    const int PerPage = 100, PerRow = 10;
    const int Pages = (EventFlags.Count + PerPage - 1) / PerPage;

    static readonly Vector2 PageButton = new(660.96f, 91);

    int _page;

    protected override void DrawHeader() => Row(() =>
    {
        Button("前のページ", () => _page = (_page + Pages - 1) % Pages, size: PageButton);
        Button("次のページ", () => _page = (_page + 1) % Pages, size: PageButton);
    });

    protected override void Draw()
    {
        var events = EventManager.Instance;
        var first = _page * PerPage;
        Rows(Math.Min(PerPage, EventFlags.Count - first), PerRow, i =>
        {
            var flag = first + i;
            Switch(events.CheckFlag(flag), $"{flag}", $"{flag}", on => events.Flags[flag] = on, Tenth);
        });
    }
}
