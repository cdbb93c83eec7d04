/*
 * Builds an engine with the event, data and save managers under its persistent root and fills the
 * data tables with neutral rows. The order matters: the Create calls size the tables before the
 * loops write into them. Tests then change single cells through Data, act through Save and look at
 * Events, Log or the folder. Disposing the world disposes the engine.
 */
using static Fernway.Script.LoadDataManager;

namespace Fernway.Tests.Save;

/// <summary>The managers that a save needs, over a player's folder and tables that are small enough to know by heart.</summary>
sealed class GameWorld : IDisposable
{
    public GameWorld()
    {
        Engine.Device.Log = Log.Add;
        var root = Engine.Tree.Persistent;
        Events = root.Add<EventManager>();
        Data = root.Add<LoadDataManager>();
        Save = root.Add<SaveDataManager>();

        Data.Chara_Create(32);
        Data.Job_Create(10);
        Data.Mat_Create(100);
        Data.Psv_Create(10);
        Data.Enemy_Create(5);
        Data.Map_Create(0);
        for (var kind = 0; kind < EQUIP_KIND_LENGTH; kind++)
            Data.Equip_Create(kind, 100);
        for (var id = 0; id < 32; id++)
        {
            Data.m_chara_s[id, CHARA_S_NAME] = $"chara {id}";
            Data.m_chara_sorts[id] = id;
            // New arrays hold zeros, and zero is a real id, so a reference that should point
            // nowhere has to be set to -1.
            foreach (var column in new[] { CHARA_I_WEAPON, CHARA_I_ARMOR, CHARA_I_RING, CHARA_I_SKILL_0, CHARA_I_SKILL_1 })
                Data.m_chara_i[id, column] = -1;
            Data.m_chara_i[id, CHARA_I_LEVEL] = 1;
        }
        for (var row = 0; row < 100; row++)
        {
            Data.m_mat_i[row, MAT_I_HAVE_LIMIT] = 99;
            Data.m_mat_i[row, MAT_I_EFF_TYPE] = -1;
            for (var kind = 0; kind < EQUIP_KIND_LENGTH; kind++)
                Data.m_equip_i[kind][row, EQUIP_I_EFF] = Data.m_equip_i[kind][row, EQUIP_I_STR_EFF_KIND] = -1;
        }
        // -1 means that the job replaces no other; a zero would name job 0.
        for (var job = 0; job < 10; job++)
            Data.m_job_i[job, JOB_I_OVERWRITE_ID] = -1;
    }

    public Engine Engine { get; } = new();
    public List<string> Log { get; } = [];
    public EventManager Events { get; }
    public LoadDataManager Data { get; }
    public SaveDataManager Save { get; }

    public string PathOf(string file) => Path.Combine(Engine.Storage.Folder, file);

    public void Dispose() => Engine.Dispose();
}
