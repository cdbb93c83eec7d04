namespace Fernway.Field;

// The ways out of a map.
public sealed partial class MapScene
{
    /// <summary>The party leaves for another map; without one it goes on where the save says.</summary>
    public event Action<MapDataExit?>? MapChangeWanted;

    public void Load_RequestMapChange(string _map_name, int _locat_number) => Leave(new MapDataExit(_map_name, _locat_number));

    /// <summary>A saved game was read: it goes on from there. The scripts that ran here know nothing of it.</summary>
    public void Load_RequestSavedPlace()
    {
        EventManager.Instance.DeleteAllEventer();
        Leave(null);
    }

    /// <summary>Whoever asks while the party is on its way already is not heard.</summary>
    void Leave(MapDataExit? exit)
    {
        if (m_load_proc || UserSceneManager.Instance.IsNowLoadingProc)
            return;
        // The field stands still from now on: the loading screen takes a moment to cover it.
        m_load_proc = true;
        MapChangeWanted?.Invoke(exit);
    }
}
