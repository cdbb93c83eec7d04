namespace Fernway.Field;

// The ways out of a map: to another one, to a saved place, and to the title.
public sealed partial class MapScene
{
    const float MAP_CHANGE_FADE_TIME = 0.5f;

    bool m_rogue_like_next;

    /// <summary>The party leaves for another map; without one it goes on where the save says.</summary>
    public event Action<MapDataExit?>? MapChangeWanted;

    /// <summary>The player has had enough for now.</summary>
    public event Action? TitleWanted;

    /// <param name="_use_fade">The party is seen leaving before the loading screen comes.</param>
    public void Load_RequestMapChange(string _map_name, int _locat_number, bool _use_fade = false) =>
        Leave(new MapDataExit(_map_name, _locat_number), _use_fade);

    /// <summary>To a place on the sea, where Bobkin carries the party.</summary>
    public void Load_RequestSeaArrival(string _map_name, int _x, int _y)
    {
        _seaArrival = new MapDataLocation { m_pos_x = _x, m_pos_y = _y };
        Load_RequestMapChange(_map_name, -1);
    }

    /// <summary>From floor to floor up the tower. Whoever is not climbing yet begins on the first one.</summary>
    public void Load_RequestNextFloor()
    {
        m_rogue_like_next = true;
        Load_RequestMapChange(LoadDataManager.RogueMapName, -1);
    }

    /// <summary>A saved game was read: it goes on from there. The scripts that ran here know nothing of it.</summary>
    public void Load_RequestSavedPlace()
    {
        EventManager.Instance.DeleteAllEventer();
        Leave(null, fade: false);
    }

    /// <summary>To the title. Whoever asks saves before, if that is wanted.</summary>
    public void RequestChangeTitleScene()
    {
        m_turn_state = TURN_LEAVING;
        CharacterManager.Instance.Player_Stop();
        TitleWanted?.Invoke();
    }

    /// <summary>Whoever asks while the party is on its way already is not heard.</summary>
    void Leave(MapDataExit? exit, bool fade)
    {
        if (m_load_proc || UserSceneManager.Instance.IsNowLoadingProc)
            return;
        // The field stands still from now on: the loading screen takes a moment to cover it.
        m_load_proc = true;
        CharacterManager.Instance.Player_Stop();
        if (!fade)
        {
            MapChangeWanted?.Invoke(exit);
            return;
        }
        // Should the other map be damaged, the party sees this one again.
        _covered = true;
        FadeManager.Instance.FadeOut(MAP_CHANGE_FADE_TIME, () => MapChangeWanted?.Invoke(exit), Color.Black);
    }
}
