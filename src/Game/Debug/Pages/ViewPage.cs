namespace Fernway.Debug;

/// <summary>Which lines lie over the game.</summary>
public sealed class ViewPage : DebugPage
{
    protected override void Draw()
    {
        var tool = DebugManager.Instance;
        Row(() =>
        {
            Switch(!tool.m_btn_show_cancel, "デバッグボタン：表示", "デバッグボタン：非表示", on => tool.m_btn_show_cancel = !on);
            Switch(GamePadManager.Instance.m_hardkey_enable, "ハードキーカーソル　表示", "ハードキーカーソル 非表示",
                on => GamePadManager.Instance.m_hardkey_enable = on);
        });
        var lines = tool.Labels.Lines;
        Rows(lines.Length, 2, i => Switch(lines[i].On, $"{lines[i].Name} 表示", $"{lines[i].Name} 非表示", on => lines[i].On = on));
    }
}
