using Fernway.Script;

namespace Fernway.Field;

// What the field asks of the screens that open over it. The screens lie in a higher room and enter themselves into MapScene.

/// <summary>A window over the field, such as a shop. While it is open, the party waits.</summary>
public interface IFieldDialog
{
    bool CheckEnable();

    /// <summary>One frame of keys and taps; nothing while it is closed.</summary>
    void InputProc();

    /// <summary>The party is taken elsewhere: the window goes at once, and nothing more comes of it.</summary>
    void Dismiss();
}

/// <summary>The window that tells what the party has just got.</summary>
public interface IRewardDialog : IFieldDialog
{
    /// <param name="saveP">The inventory row of a piece that came strengthened, else -1.</param>
    void ProcStart(LoadDataManager.eTreasureType type, int id, int count, int saveP);
}

/// <summary>The menu. The field covers the screen and hides itself before the menu begins, and comes back after it has ended.</summary>
public interface IFieldMenu
{
    void Initialize(MapScene scene);

    /// <summary>One frame; true once the menu has ended and has covered the screen again.</summary>
    bool TurnProc();

    void RequestMenuEnd();

    /// <summary>Marks of what is new go with a look at it, and nobody would miss that.</summary>
    void LetLooksGo();

    /// <summary>Takes the pages away, and saves what was changed.</summary>
    void Free();
}

/// <summary>The two screens that only scripts open: the save slots and the party editor.</summary>
public interface IStoryScreens
{
    /// <param name="ended">The player leaves the screen. It stands until it is destroyed.</param>
    void OpenSaves(int backKind, Action ended);
    void StepSaves();
    void SetSavesFilter(float alpha);
    void DestroySaves();

    /// <param name="formation">A kept formation, or -1 for the party itself.</param>
    void OpenParty(int formation, Action ended);
    void StepParty();
    void DestroyParty();
}
