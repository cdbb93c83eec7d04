using static Fernway.Save.SaveDataManager;

namespace Fernway.SaveTrials;

/// <summary>The managers that a saved game needs, with the game's real tables, over a folder of its own.</summary>
sealed class TrialGame : IDisposable
{
    public TrialGame(string folder)
    {
        Engine.Storage = new Storage(folder);
        Engine.Device.Log = Log.Add;
        Engine.Set<IMapSizes>(new Field.MapSizes());
        var root = Engine.Tree.Persistent;
        Events = root.Add<EventManager>();
        Data = root.Add<LoadDataManager>();
        Save = root.Add<SaveDataManager>();
        for (var tables = Data.DataListLoading(); tables.MoveNext();) { }
        // Without it the game would take the settings for those of a first start, and forget them.
        Save.Share_FirstPlayCheck();
        Save.Private_AllInitialize(keepTimeAndMaterials: false);
        Save.Private_FirstPlaySetting();
    }

    public Engine Engine { get; } = new();
    public List<string> Log { get; } = [];
    public EventManager Events { get; }
    public LoadDataManager Data { get; }
    public SaveDataManager Save { get; }

    /// <summary>A number in every corner of the game, so that a mixture of two games shows.</summary>
    public int Mark
    {
        get => Save.User_GetGold();
        set
        {
            Save.User_AddGold(value - Save.User_GetGold());
            Array.Fill(Events.Flags.m_ef, (uint)value, 2, 10);
            Array.Fill(Save.Marks.m_treasure_i, value);
            Array.Fill(Save.Marks.m_monster_i, value);
            Save.Characters.m_chara_s[0] = $"{value}";
        }
    }

    public bool IsWhole =>
        Events.Flags.m_ef.AsSpan(2, 10).IndexOfAnyExcept((uint)Mark) == -1
        && Save.Marks.m_treasure_i.AsSpan().IndexOfAnyExcept(Mark) == -1
        && Save.Marks.m_monster_i.AsSpan().IndexOfAnyExcept(Mark) == -1
        && Save.Characters.m_chara_s[0] == $"{Mark}";

    public bool SaveBoth() => Save.SaveLoadProc(isSave: true, FILE_AUTO) && Save.SaveLoadProc(isSave: true, FILE_SHARE);

    public void Dispose() => Engine.Dispose();
}
