using Fernway.Script;

namespace Fernway.Field;

// What opens the windows over the field: shop, jobs and reward, and the save slots and party editor of the scripts.
public sealed partial class MapScene
{
    /// <summary>The way back of the save slots that leads to the title.</summary>
    const int SaveBackToTitle = 2;

    bool m_save_proc, m_party_proc, _partyLeft;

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
        // They fade in from black.
        EventManager.Instance.Take(Holding.Picture);
        m_save_proc = true;
        StoryScreens!.OpenSaves(backBtnKind, () =>
        {
            // On the way to the title the slots stay in view, and their script waits until it is thrown away.
            if (backBtnKind == SaveBackToTitle)
                RequestChangeTitleScene();
            else
                m_save_proc = false;
        });
    }

    /// <summary>One frame of the save slots; true while they are open.</summary>
    public bool Save_MainProc()
    {
        if (m_save_proc)
            StoryScreens!.StepSaves();
        return m_save_proc;
    }

    public void Save_SetBackHideFilterAlpha(float alpha) => StoryScreens!.SetSavesFilter(alpha);

    public void Save_Destroy()
    {
        StoryScreens!.DestroySaves();
        m_save_proc = false;
    }

    /// <param name="tempKind">A kept formation, or -1 for the party itself.</param>
    public void PartyEdit_SetEnable(int tempKind)
    {
        (m_party_proc, _partyLeft) = (true, false);
        StoryScreens!.OpenParty(tempKind, () => _partyLeft = true);
    }

    /// <summary>One frame of the party editor; true until the player leaves it. It stands until <see cref="PartyEdit_Destroy"/>.</summary>
    public bool PartyEdit_MainProc()
    {
        if (m_party_proc && !_partyLeft)
            StoryScreens!.StepParty();
        return m_party_proc && !_partyLeft;
    }

    public void PartyEdit_Destroy()
    {
        StoryScreens!.DestroyParty();
        m_party_proc = false;
    }
}
