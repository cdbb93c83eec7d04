namespace Fernway.Debug;

/// <summary>
/// Lines over the running game, also while the tool is closed: how fast it runs, where the leader stands, which keys are held.
/// </summary>
public sealed class DebugLabels
{
    const float LineHeight = 49;

    /// <summary>A line that can be switched on; it says nothing when it has no text.</summary>
    public sealed class Line(string name, Func<string?> text)
    {
        public string Name => name;
        public bool On { get; set; }
        internal string? Text => text();
    }

    public DebugLabels() => Lines =
    [
        new Line("FPS", () => $"FPS : {Engine.Current.Tree.Persistent.Below<FPSManager>()?.GetFPS()}"),
        new Line("メモリ", () => $"Memory : {Device.UsedMemory}KB  {Device.UsedMemory / 1024f:0.0}MB"),
        new Line("マップデータ", MapText),
        new Line("キーデータ", () => $"KEY : {string.Join('/', Enum.GetValues<GamePadController.Key>().Where(GamePadController.PRESS_KEY))}"),
    ];

    public Line[] Lines { get; }

    static string? MapText()
    {
        if (CharacterManager.InstanceOrNull?.MainPlayer_GetCtrl() is not { } leader)
            return null;
        // The leader stands on the lower edge of his chip.
        var place = leader.Place;
        var (column, row) = ((int)(place.X / Util_Game.MAP_CHIP_SIZE_UNIT), (int)(-place.Y / Util_Game.MAP_CHIP_SIZE_UNIT - 0.5f));
        return $"{UserCacheManager.Instance.m_map_name}  ({place.X:0.0}, {place.Y:0.0}) マス : {column},{row}";
    }

    internal void Draw(DebugGui gui)
    {
        var count = Lines.Count(line => line.On);
        if (count > 0)
            gui.Area(1070, 10, 840, LineHeight * count, true, () =>
            {
                foreach (var line in Lines)
                    if (line.On && line.Text is { } text)
                        gui.Label(text, 840, LineHeight - 3, 28);
            });
    }
}
