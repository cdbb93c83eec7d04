using System.Numerics;
using Fernway.Frame;

namespace Fernway.Ui;

/// <summary>How the cursor of a <see cref="BtnConnector"/> looks, sounds and clicks.</summary>
public sealed record CursorRegister
{
    /// <summary>Moves the hand from where it would point.</summary>
    public Vector2 m_add_pos { get; init; }

    /// <summary>Takes the place of <see cref="m_add_pos"/> in English.</summary>
    public Vector2? m_add_pos_en { get; init; }

    /// <summary>Off, the hand waits for the first move even for a player who uses keys.</summary>
    public bool m_start_show { get; init; } = true;

    /// <summary>Circle clicks the button under the cursor.</summary>
    public bool m_key_confirm { get; init; } = true;

    /// <summary>A move clicks the button that it reaches.</summary>
    public bool m_move_confirm { get; init; }

    /// <summary>The hand fades in when the screen opens.</summary>
    public bool m_fad_show { get; init; }

    public BtnConnector.eCursorAnim m_anim_type { get; init; } = BtnConnector.eCursorAnim.Pingpong_X;

    /// <summary>The sound of a move, -1 for none.</summary>
    public int m_se_no { get; init; } = ConstantName.SE_CURSOR_MOVE;
}
