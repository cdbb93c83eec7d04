namespace Fernway.Ui;

/// <summary>Tabs that stand on the upper edge of a window. L1 and R1 go from one to the next.</summary>
public sealed class TabRow
{
    readonly ButtonTabAnimation[] _tabs;

    /// <param name="box">Lies on the window, as wide as it; the tabs share it.</param>
    public TabRow(UiRect box, params ReadOnlySpan<string> captions)
    {
        _tabs = new ButtonTabAnimation[captions.Length];
        var width = Math.Min(MostWidth, box.Size.X / captions.Length);
        for (var i = 0; i < captions.Length; i++)
        {
            _tabs[i] = box.Box($"tab_{i}").Pin(0, 0).At(i * width, 0).Sized(width - Kit.Gap / 2, Height).Tab(i, open: i == 0);
            _tabs[i].Object.Rect.Box("caption").Fill().Text(captions[i], Kit.TextSmall);
        }
    }

    /// <param name="captions">Interface texts.</param>
    public TabRow(UiRect box, params ReadOnlySpan<int> captions) : this(box, TextsOf(captions)) { }

    static string[] TextsOf(ReadOnlySpan<int> ids)
    {
        var texts = new string[ids.Length];
        for (var i = 0; i < ids.Length; i++)
            texts[i] = LocaleTextNames.GetLocaleText(ids[i]);
        return texts;
    }

    public const float Height = 72;
    const float MostWidth = 320;

    /// <summary>The tab whose page is shown.</summary>
    public int Open { get; private set; }

    /// <summary>The place of a tab, for a mark on it.</summary>
    public UiRect BoxOf(int tab) => _tabs[tab].Object.Rect;

    public void KeyProc()
    {
        var step = GamePadController.PUSH_L1_ONE() ? -1 : GamePadController.PUSH_R1_ONE() ? 1 : 0;
        if (step != 0)
            UIManager.RequestBtnClick(_tabs[(Open + step + _tabs.Length) % _tabs.Length].Object);
    }

    /// <summary>True when the press opened another tab.</summary>
    public bool Changes(eButtonUniqueType pressed)
    {
        var tab = pressed - eButtonUniqueType.Menu_Common_Tab_0;
        if (tab < 0 || tab >= _tabs.Length || tab == Open)
            return false;
        Open = tab;
        return true;
    }
}
