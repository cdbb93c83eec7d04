using Fernway.Field;

namespace Fernway.Menus;

/// <summary>Builds the screens that scripts open over the field: the save slots and the party editor.</summary>
public sealed class StoryScreens : Component, IStoryScreens
{
    const int Order = 10;

    SaveUIController? m_save_ctrl;
    PartyUIController? m_party_ctrl;

    public void OpenSaves(int backKind, Action ended)
    {
        DestroySaves();
        m_save_ctrl = SaveUIController.Make(Object, Order);
        m_save_ctrl.Initialize(isLoad: false, backKind, ended);
    }

    public void StepSaves() => m_save_ctrl?.InputProc();
    public void SetSavesFilter(float alpha) => m_save_ctrl?.SetFilterAlpha(alpha);

    public void DestroySaves()
    {
        m_save_ctrl?.Object.DestroyNow();
        m_save_ctrl = null;
    }

    public void OpenParty(int formation, Action ended)
    {
        m_party_ctrl ??= PartyUIController.Make(Object, Order);
        m_party_ctrl.Initialize(formation, useProcEndDialog: true, dataChange: null, ended, filterHide: false);
    }

    public void StepParty() => m_party_ctrl?.MainProc();

    public void DestroyParty()
    {
        m_party_ctrl?.Object.DestroyNow();
        m_party_ctrl = null;
    }

    protected override void Created() => Get<MapScene>()!.StoryScreens = this;
}
