using System.Numerics;
using Fernway.Script;
using Fernway.Ui;

namespace Fernway.Battle;

/// <summary>
/// A fighter's buffs: up to five icons with the turns that are left, and pages for more. It shows its own copy of them, because the
/// rules are a step ahead of what the player has seen.
/// </summary>
public sealed class BuffIcons
{
    const int BUFF_LENGTH = 5;
    const float Size = 45, Pitch = 48;

    readonly BaseData _fighter;
    readonly (Image Icon, Label Turn, Label Name)[] _slots = new (Image, Label, Label)[BUFF_LENGTH];
    readonly int[] m_buff_turns = new int[(int)eBuff.None + 1];
    ulong _kinds;
    bool m_buff_name_show;
    int m_buff_page_count;

    /// <param name="box">The first icon lies in its lower left corner.</param>
    public BuffIcons(UiRect box, BaseData fighter)
    {
        _fighter = fighter;
        for (var i = 0; i < BUFF_LENGTH; i++)
        {
            var slot = box.Box("buff").Sized(Size, Size).Pin(0, 0);
            var turn = slot.Box("turn").Sized(24, 24).Pin(1, 0).At(4, -4);
            var name = slot.Box("name").Sized(0, Size).Pin(0, 0.5f).At(Size + 8, 0);
            _slots[i] = (slot.Object.Add<Image>(), turn.Text("", Kit.TextTiny, Color.White).Outlined(),
                name.Text("", Kit.TextTiny, Color.White, BattleLayout.Left).Outlined());
        }
        Buff_NameUpdate(false);
    }

    /// <summary>Copies the fighter's buffs as they are now.</summary>
    public void Buff_Update()
    {
        _kinds = _fighter.Buff_Kinds;
        _fighter.m_buff_turns.CopyTo(m_buff_turns, 0);
        Redraw();
    }

    /// <summary>Changes one count and no icon.</summary>
    public void Buff_TurnUpdate(eBuff buff, int turn)
    {
        m_buff_turns[(int)buff] = turn;
        Redraw();
    }

    /// <summary>Turns the page, if there is another one.</summary>
    public void Buff_SpriteProc()
    {
        if (BitOperations.PopCount(_kinds) <= BUFF_LENGTH)
            return;
        m_buff_page_count++;
        Redraw();
    }

    /// <summary>In a column with their names, or in a row without.</summary>
    public void Buff_NameUpdate(bool enable)
    {
        m_buff_name_show = enable;
        Redraw();
    }

    void Redraw()
    {
        var count = BitOperations.PopCount(_kinds);
        if (m_buff_page_count * BUFF_LENGTH >= count)
            m_buff_page_count = 0;
        var (skipped, shown) = (0, 0);
        var onPage = Math.Min(BUFF_LENGTH, count - m_buff_page_count * BUFF_LENGTH);
        for (var kinds = _kinds; shown < onPage; kinds &= kinds - 1)
            if (skipped++ >= m_buff_page_count * BUFF_LENGTH)
                Show(shown++, onPage, (eBuff)BitOperations.TrailingZeroCount(kinds));
        for (; shown < BUFF_LENGTH; shown++)
            _slots[shown].Icon.Object.Active = false;
    }

    void Show(int place, int onPage, eBuff buff)
    {
        var (icon, turn, name) = _slots[place];
        icon.Object.Active = true;
        icon.Object.Rect.AnchoredPosition = m_buff_name_show ? new(0, (onPage - 1 - place) * Pitch) : new(place * Pitch, 0);
        icon.Sprite = BattleLayout.GetBuffSprite(buff);
        turn.Text = m_buff_turns[(int)buff] is >= 0 and var turns ? turns.ToString() : "";
        name.Text = m_buff_name_show ? buff.GetName() : "";
    }
}
