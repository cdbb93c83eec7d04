using System.Numerics;

namespace Fernway.Battle;

/// <summary>What lasts on a fighter: up to five icons with the turns that are left. More than that take turns.</summary>
public sealed class BuffIcons
{
    const int BUFF_LENGTH = 5;
    const float Size = 45, Pitch = 48;

    readonly BaseData _fighter;
    readonly (Image Icon, Label Turn, Label Name)[] _slots = new (Image, Label, Label)[BUFF_LENGTH];
    bool m_buff_name_show;
    int m_buff_count, m_buff_page_count;

    /// <param name="box">The first icon lies at its left end.</param>
    public BuffIcons(UiRect box, BaseData fighter)
    {
        _fighter = fighter;
        for (var i = 0; i < BUFF_LENGTH; i++)
        {
            var slot = box.Box("buff").Sized(Size, Size);
            slot.Pin(0, 0).At(i * Pitch, 0);
            var turn = slot.Box("turn").Sized(24, 24);
            turn.Pin(1, 0).At(4, -4);
            var name = slot.Box("name").Sized(0, Size);
            name.Pin(0, 0.5f).At(Size + 8, 0);
            _slots[i] = (slot.Object.Add<Image>(), turn.Text("", 24, Color.White).Outlined(),
                name.Text("", Kit.TextSmall, Color.White, new(0, 0.5f)).Outlined());
        }
        Buff_Update();
    }

    /// <summary>The fighter's buffs have changed.</summary>
    public void Buff_Update()
    {
        m_buff_count = BitOperations.PopCount(_fighter.Buff_Kinds);
        if (m_buff_page_count * BUFF_LENGTH >= m_buff_count)
            m_buff_page_count = 0;
        var seen = 0;
        var shown = 0;
        for (var kinds = _fighter.Buff_Kinds; kinds != 0; kinds &= kinds - 1)
            if (seen++ >= m_buff_page_count * BUFF_LENGTH && shown < BUFF_LENGTH)
                Show(_slots[shown++], (eBuff)BitOperations.TrailingZeroCount(kinds));
        for (; shown < BUFF_LENGTH; shown++)
            _slots[shown].Icon.Object.Active = false;
    }

    /// <summary>Turns the page, if there is another one.</summary>
    public void Buff_SpriteProc()
    {
        if (m_buff_count <= BUFF_LENGTH)
            return;
        m_buff_page_count++;
        Buff_Update();
    }

    /// <summary>Below each other with their names, or in a row without.</summary>
    public void Buff_NameUpdate(bool names)
    {
        m_buff_name_show = names;
        for (var i = 0; i < BUFF_LENGTH; i++)
            _slots[i].Icon.Object.Rect.AnchoredPosition = names ? new(0, i * Pitch) : new(i * Pitch, 0);
        Buff_Update();
    }

    void Show((Image Icon, Label Turn, Label Name) slot, eBuff buff)
    {
        slot.Icon.Object.Active = true;
        slot.Icon.Sprite = Skin.Current[$"buff_{buff.GetIconIndex()}"];
        var turns = _fighter.Buff_GetTurn(buff);
        slot.Turn.Text = turns > 0 ? $"{turns}" : "";
        slot.Name.Text = m_buff_name_show ? buff.GetName() : "";
    }
}
