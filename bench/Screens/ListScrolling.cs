/*
 * Times one frame of scrolling in a short and a very long list within the same engine. SetUp
 * builds both on screens of their own and leaves them inactive. Scroll then shows one, moves it by
 * a row, steps the engine and hides it again, so that neither list adds to the other's time.
 */
using System.Numerics;
using Fernway.Frame;

namespace Fernway.Bench.Screens;

/// <summary>A frame of a list that scrolls by one row: how long the list is must not matter.</summary>
[MemoryDiagnoser]
public class ListScrolling
{
    const int RowHeight = 80;

    Engine _engine = null!;
    Rows _short = null!, _long = null!;

    sealed class Rows : ScrollListController
    {
        protected override int SetNodeCreateLength(int id) => id;
        protected override ListNode MakeNode(UiRect box) => new Row(box, box.RowButton(), box.Box("name").Fill().Text(""));
        /// <summary>
        /// Names repeat after thirty rows, so row 30 shows "No. 0" again. They are made beforehand,
        /// so filling a row builds no new string.
        /// </summary>
        protected override void SetNodeUnique(int index, ListNode node) => ((Row)node).Name.Text = Names[index % Names.Length];

        static readonly string[] Names = [.. Enumerable.Range(0, 30).Select(i => $"No. {i}")];
    }

    sealed class Row(UiRect box, ButtonItemList button, Label name) : ListNode(box, button)
    {
        public Label Name => name;
    }

    [GlobalSetup]
    public void SetUp()
    {
        _engine = new Engine();
        _engine.Tree.Persistent.Add<GamePadManager>();
        _engine.Tree.Persistent.Add<UIManager>();
        _engine.Tree.Persistent.Add<AudioManager>();
        (_short, _long) = (Make(30), Make(100_000));
    }

    [GlobalCleanup]
    public void CleanUp() => _engine.Dispose();

    [Benchmark(Baseline = true)]
    public void Thirty() => Scroll(_short);

    [Benchmark]
    public void HundredThousand() => Scroll(_long);

    static Rows Make(int length)
    {
        var list = new Rows { SelfData = new ScrollListSetting(new Vector2(600, RowHeight)) };
        // The screen is switched off, not the list, and Scroll has to switch it on for its frame.
        Kit.Screen(null, "list", 0, screen => screen.Box("box").Sized(700, 900).List(list)).Object.Active = false;
        list.CreateList(length);
        return list;
    }

    void Scroll(Rows list)
    {
        var screen = list.Object.Above<Canvas>()!.Object;
        screen.Active = true;
        // Wraps round at the end so that scrolling can go on for any number of calls: with a range
        // of 1500, position 1480 goes to 60.
        list.Scroll.Scrolled = (list.Scroll.Scrolled + RowHeight) % list.Scroll.Range;
        _engine.Step(1 / 60.0);
        screen.Active = false;
    }
}
