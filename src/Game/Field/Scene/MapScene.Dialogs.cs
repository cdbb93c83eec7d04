using Fernway.Script;

namespace Fernway.Field;

// What opens the windows over the field: shop, jobs and reward, and the save slots and party editor of the scripts.
public sealed partial class MapScene
{
    /// <summary>The way back of the save slots that leads to the title.</summary>
    const int SaveBackToTitle = 2;

    /// <summary>A screen that only scripts open. It stands until its script takes it away.</summary>
    enum ScreenState { Closed, Open, Left }

    ScreenState _saves, _party;

    /// <summary>Whose they are.</summary>
    ScriptLine? _screenLine;

    public IRewardDialog? m_treasure_ctrl { get; set; }
    public IStoryScreens? StoryScreens { get; set; }

    /// <summary>Carries the shop's id.</summary>
    public event Action<int>? ShopWanted;
    public event Action? JobsWanted;

    /// <summary>The player has asked for the large map.</summary>
    public event Action? MapWanted;

    public void Shop_RequestProcStart(int index) => ShopWanted?.Invoke(index);
    public void Job_RequestProcStart() => JobsWanted?.Invoke();

    /// <summary>Tells of a reward that has been given already.</summary>
    /// <param name="saveP">The inventory row of a piece that came strengthened, else -1.</param>
    public void Treasure_RequestProcStart(LoadDataManager.eTreasureType type, int id, int count, int saveP) =>
        m_treasure_ctrl?.ProcStart(type, id, count, saveP);

    public bool Treasure_CheckProc() => m_treasure_ctrl?.CheckEnable() == true;

    /// <param name="backBtnKind">What the way back does: 0 closes, 1 asks first, 2 leads to the title.</param>
    public void Save_SetEnable(int backBtnKind)
    {
        (_saves, _screenLine) = (ScreenState.Open, EventManager.Instance.Playing?.Line);
        StoryScreens!.OpenSaves(backBtnKind, () =>
        {
            // On the way to the title the slots stay in view, and their script waits until it is thrown away.
            if (backBtnKind == SaveBackToTitle)
                RequestChangeTitleScene(coveredAtOnce: true);
            else
                _saves = ScreenState.Left;
        });
    }

    /// <summary>For the command that waits: true until the player has left the slots.</summary>
    public bool Save_MainProc() => _saves == ScreenState.Open;

    public void Save_SetBackHideFilterAlpha(float alpha) => StoryScreens!.SetSavesFilter(alpha);

    public void Save_Destroy()
    {
        StoryScreens!.DestroySaves();
        _saves = ScreenState.Closed;
    }

    /// <param name="tempKind">A kept formation, or -1 for the party itself.</param>
    public void PartyEdit_SetEnable(int tempKind)
    {
        (_party, _screenLine) = (ScreenState.Open, EventManager.Instance.Playing?.Line);
        StoryScreens!.OpenParty(tempKind, () => _party = ScreenState.Left);
    }

    /// <summary>For the command that waits: true until the player has left the editor.</summary>
    public bool PartyEdit_MainProc() => _party == ScreenState.Open;

    public void PartyEdit_Destroy()
    {
        StoryScreens!.DestroyParty();
        _party = ScreenState.Closed;
    }

    /// <summary>What the player has left goes, though its scripts have ended without taking it away.</summary>
    public void DestroyLeftScreens()
    {
        if (_screenLine is not { Running: 0 })
            return;
        if (_saves == ScreenState.Left)
            Save_Destroy();
        if (_party == ScreenState.Left)
            PartyEdit_Destroy();
    }
}
