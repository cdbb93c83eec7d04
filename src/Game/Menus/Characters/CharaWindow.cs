using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Menus;

/// <summary>One of the two windows that stand side by side and tell of one character. It fills itself only when it is told to.</summary>
public abstract class CharaWindow
{
    /// <summary>The screens that show such windows: the character page, the party editor and the job dialog.</summary>
    public const int PROC_TYPE_STATUS = 0, PROC_TYPE_PARTYS = 1, PROC_TYPE_JOB = 2;

    public const float Width = 880, Height = 800, Side = 60, Top = 132;

    /// <summary>The party editor has no buttons below the windows, which therefore stand lower there.</summary>
    const float TopInPartyEditor = 180;

    /// <param name="side">0 for the left of the screen, 1 for the right.</param>
    protected CharaWindow(UiRect box, int side) =>
        Window = box.Pin(side, 1).At(side == 0 ? Side : -Side, -Top).Sized(Width, Height).Window();

    public int m_proc_type { get; private set; } = -1;

    /// <summary>The character that is shown.</summary>
    public int m_chara_index { get; private set; } = -1;

    protected UiRect Window { get; }

    protected static SaveDataManager Save => SaveDataManager.Instance;
    protected static LoadDataManager Tables => LoadDataManager.Instance;

    public void ChangeCharacter(int character)
    {
        m_chara_index = character;
        UpdateUI();
    }

    /// <summary>Fills both pages anew from the saved state.</summary>
    public abstract void UpdateUI();

    protected void Initialize(int procType, int character)
    {
        m_proc_type = procType;
        Window.At(Window.AnchoredPosition.X, m_proc_type == PROC_TYPE_PARTYS ? -TopInPartyEditor : -Top);
        ChangeCharacter(character);
    }
}
