/*
 * Builds a few lines of text about the running game and draws them in one box. DebugManager calls
 * GUI_Label_Show in each drawing pass, whether a page is open or not, and the switches decide
 * which lines are added. The list is emptied at the start of a pass, while the key text outlasts
 * it, so the last press stays readable.
 */
using Fernway.Frame;
using Fernway.Save;
using Fernway.Ui;

namespace Fernway.Debug;

/// <summary>Lines over the running game, also while the tool is closed: speed, memory, the leader's place and the last keys.</summary>
public sealed class DebugLabels(DebugManager tool)
{
    const float Width = 840, LineHeight = 49;

    readonly List<string> _lines = [];
    UIViewUsedMemory? m_view_memory_ctrl;
    string m_view_key_log = "";

    public bool m_view_fps { get; set; }
    public bool m_view_map_data { get; set; }

    public bool m_view_memory
    {
        get => m_view_memory_ctrl != null;
        set
        {
            // The old view goes first: switching on twice would otherwise leave one in the tree
            // that nothing here can reach.
            m_view_memory_ctrl?.Destroy();
            m_view_memory_ctrl = value ? Engine.Current.Tree.Persistent.Add<UIViewUsedMemory>() : null;
        }
    }

    /// <summary>
    /// Setting it to either value empties the key text, so an earlier press is not shown again.
    /// </summary>
    public bool m_view_key { get; set => (field, m_view_key_log) = (value, ""); }

    /// <summary>What the label area said in the last frame.</summary>
    public IReadOnlyList<string> Lines => _lines;

    internal void GUI_Label_Show(DebugGui gui)
    {
        _lines.Clear();
        if (m_view_fps)
            _lines.Add($"FPS : {Engine.Current.Tree.Persistent.Below<FPSManager>()?.GetFPS()}");
        if (m_view_memory_ctrl != null)
            _lines.Add($"Memory : {m_view_memory_ctrl.GetMemoryText()}");
        if (m_view_map_data)
            View_GUI_MapData();
        if (m_view_key)
            View_GUI_KeyShow();
        // The height follows the switches, not the lines added, so it stays the same when map data
        // gives one line or none. All four on: 5 * 49 = 245.
        var count = (m_view_fps ? 1 : 0) + (m_view_memory ? 1 : 0) + (m_view_map_data ? 2 : 0) + (m_view_key ? 1 : 0);
        if (count > 0)
            DrawBox(gui, count);
    }

    void DrawBox(DebugGui gui, int lines) => gui.Area(1070, 10, Width, LineHeight * lines, true, () =>
    {
        foreach (var line in _lines)
            gui.Label(line, Width, LineHeight - 3, DebugPage.LABEL_FONT);
    });

    void View_GUI_MapData()
    {
        if (DebugPage.LiveLeader is not { Place: var place })
            return;
        if (!SaveDataManager.Instance.Rogue_CheckEnable())
            _lines.Add($"マップ名 : {UserCacheManager.Instance.m_map_name}");
        // A leader who stands still is on the lower edge of a chip.
        var (column, row) = ((int)(place.X / Util_Game.MAP_CHIP_SIZE_UNIT), (int)(-place.Y / Util_Game.MAP_CHIP_SIZE_UNIT - 0.5f));
        // Y falls on the way down the map: at three chips below zero, 3 - 0.5 = 2.5 is cut to row
        // 2.
        _lines.Add(FormattableString.Invariant($"座標 : ({place.X:0.0}, {place.Y:0.0}) マス : {column},{row}"));
    }

    void View_GUI_KeyShow()
    {
        if (tool.Keys.AnyWentDown)
            m_view_key_log = GamePadManager.Instance.Hearing(tool.Keys, this, static _ => GamePadController.KeyStateLog());
        _lines.Add($"KEY : {m_view_key_log}");
    }
}
