namespace Fernway.Ui;

// The dialogs that the whole game shares. Each is built when it is first needed: by then the language is known.
public sealed partial class UIManager
{
    public SysMesController m_sysmes_ctrl => Object.GetOrAdd<SysMesController>();
    public SelectController m_sel_ctrl => Object.GetOrAdd<SelectController>();
    public Telop Caption => Object.GetOrAdd<Telop>();
    public InputFieldManager m_input_field_ctrl => Object.GetOrAdd<InputFieldManager>();

    /// <summary>All of them go without an answer: whoever opened them is gone.</summary>
    public void DismissDialogs()
    {
        Get<SysMesController>()?.Dismiss();
        Get<SelectController>()?.Dismiss();
        Get<Telop>()?.Dismiss();
        Get<InputFieldManager>()?.Dismiss();
        ResetButtonData();
    }

    /// <summary>Opens a notice or a question. The caller then steps it once a frame.</summary>
    public void SysMes_Register(SysMes message) => m_sysmes_ctrl.Register(message);

    /// <summary>One frame of keys and taps.</summary>
    /// <returns>True in the frame of the answer.</returns>
    public bool SysMes_InputProcess() => m_sysmes_ctrl.InputProcess();
    public bool SysMes_CheckEnabled() => Get<SysMesController>() is { IsOpen: true };

    /// <summary>Whether a script opened the last message, also after it has closed.</summary>
    public bool SysMes_CheckEvtEnabled() => Get<SysMesController>() is { m_evt_enable: true };

    /// <summary>Opens a question with two to four answers, and with a part of a picture that shows the asker.</summary>
    public void Select_Register(string question, Texture? picture, Rect part, params string[] answers) =>
        m_sel_ctrl.Register(question, picture, part, answers);

    /// <summary>The number of the answer in the frame in which it is chosen, else -1.</summary>
    public int Select_InputProcess() => m_sel_ctrl.InputProcess();

    /// <summary>True until the question has faded out.</summary>
    public bool Select_CheckEnabled() => Get<SelectController>() is { IsSeen: true };

    /// <inheritdoc cref="Telop.Telop_Show"/>
    public void Telop_Show(string text, Rect area, Color? frameColor, bool evt, int horizontalAlign) =>
        Caption.Telop_Show(text, area, frameColor, evt, horizontalAlign);
    public void Telop_SetHideTime(float seconds) => Caption.Telop_SetHideTime(seconds);
    public bool Telop_Proc() => Caption.Telop_Proc();

    public bool Telop_CheckEnabled() => Get<Telop>() is { IsOpen: true };

    /// <summary>Opens the name entry for a character.</summary>
    public void InputField_ProcStart(int id) => m_input_field_ctrl.ProcStart(id);

    public bool InputField_CheckEnabled() => Get<InputFieldManager>() is { IsOpen: true };

    /// <summary>False once the name entry has closed.</summary>
    public bool InputField_InputProc() => Get<InputFieldManager>()?.InputProc() ?? false;
}
