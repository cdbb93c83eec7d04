using Fernway.Field;
using Fernway.Ui;

namespace Fernway.Menus;

/// <summary>Builds the screens that scripts open over the field: the save slots and the party editor.</summary>
public sealed class StoryScreens : Component, IStoryScreens
{
    SaveUIController? m_save_ctrl;
    PartyUIController? m_party_ctrl;

    public void OpenSaves(int backKind, Action ended)
    {
        DestroySaves();
        m_save_ctrl = SaveUIController.Make(Object, FrontOrder.ScriptScreen);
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
        DestroyParty();
        m_party_ctrl = PartyUIController.Make(Object, FrontOrder.ScriptScreen);
        m_party_ctrl.Initialize(formation, useProcEndDialog: true, dataChange: null, Leaving(m_party_ctrl.Object, ended), filterHide: false);
    }

    public void StepParty() => m_party_ctrl?.MainProc();

    public void DestroyParty()
    {
        m_party_ctrl?.Object.DestroyNow();
        m_party_ctrl = null;
    }

    /// <summary>The screen stands on, and its script may go on over it: from now on taps are meant for that.</summary>
    static Action Leaving(SceneObject screen, Action ended) => () =>
    {
        Kit.Screen(screen, "Left", FrontOrder.ScriptScreen, static cover => cover.Object.Add(new WindowCover { IsClear = true }));
        ended();
    };

    protected override void Created() => Get<MapScene>()!.StoryScreens = this;
}
