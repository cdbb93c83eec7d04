/*
 * Lays out ten rows of a name and two numbers, and fills them in one of two ways. Show with a
 * character alone puts the share of the equipment beside each value; Show with a slot and a row
 * puts the value after a change there. Both write to the same labels, so the later call replaces
 * the earlier, and both leave the text and colour of the second number to Compare.
 */
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The ten values that make a character strong, each with a second one beside it: what equipment adds, or what it would become.</summary>
sealed class StatusLines
{
    /// <summary>In the order in which they are shown.</summary>
    static readonly (int Name, int Type)[] Shown =
    [
        (UTIL_HP_ID, STATUS_HP), (UTIL_SP_ID, STATUS_SP), (UTIL_STAMINA_ID, STATUS_STAMINA), (UTIL_ATTACK_ID, STATUS_AT),
        (UTIL_GUARD_ID, STATUS_DF), (UTIL_SPEED_ID, STATUS_SPEED), (UTIL_CRITICAL_ID, STATUS_CR),
        (UTIL_CRITICAL_DAMAGE_ID, STATUS_CR_AT), (UTIL_SPLIT_ID, STATUS_SPLIT), (UTIL_AVOID_ID, STATUS_AVOID),
    ];

    readonly (Label Value, Label Beside)[] _lines = new (Label, Label)[Shown.Length];

    /// <summary>
    /// The number of columns must divide the ten rows evenly. With 2 there are 5 rows in each, and
    /// entry 7 lands in column 1, row 2; with 3 there would be 3 in each, and entry 9 would fall
    /// into a fourth column outside the box.
    /// </summary>
    public StatusLines(UiRect box, int columns, float lineHeight)
    {
        var perColumn = Shown.Length / columns;
        // One gap is added before dividing because each line gives one up again, so the last
        // column ends flush with the box: 620 wide with a gap of 20 gives two lines of 300, at 0
        // and 320.
        var width = (box.Size.X + Kit.Gap) / columns;
        for (var i = 0; i < Shown.Length; i++)
        {
            var line = box.Box($"status_{i + 1}").Pin(0, 1).At(i / perColumn * width, -(i % perColumn) * lineHeight)
                .Sized(width - Kit.Gap, lineHeight - 6).Row();
            line.Box("name").Fill(Kit.Gap).Text(Shown[i].Name, Kit.TextTiny, Kit.Green, new(0, 0.5f));
            _lines[i] = (line.Box("prev").Fill(right: 124).Text("", Kit.TextSmall, alignment: new(1, 0.5f)),
                line.Box("after").Fill(right: Kit.Gap).Text("", Kit.TextSmall, alignment: new(1, 0.5f)));
        }
    }

    /// <summary>What a character has, and how much of it comes from equipment.</summary>
    public void Show(int character)
    {
        var save = SaveDataManager.Instance;
        for (var i = 0; i < _lines.Length; i++)
        {
            var value = save.Chara_GetStatus(character, Shown[i].Type);
            var added = value - save.Chara_GetStatus(character, Shown[i].Type, calcEquip: false);
            _lines[i].Value.Text = $"{value}";
            // For zero the minus text is built too, but Compare throws it away.
            Compare(_lines[i].Beside, added, added > 0
                ? GetLocaleText(UTIL_STATUS_EQUIP_PLUS_ID).Replace("【上昇値】", $"{added}")
                : GetLocaleText(UTIL_STATUS_EQUIP_MINUS_ID).Replace("【減少値】", $"{added}"));
        }
    }

    /// <summary>What a character has, and what it would become with another piece in a slot.</summary>
    public void Show(int character, int slotKind, int row)
    {
        var save = SaveDataManager.Instance;
        for (var i = 0; i < _lines.Length; i++)
        {
            var now = save.Chara_GetStatus(character, Shown[i].Type);
            // A kind that is neither weapon nor armor is treated as a ring.
            var then = slotKind switch
            {
                ITEM_KIND_WEAPON => save.Chara_GetStatus(character, Shown[i].Type, weapon: row),
                ITEM_KIND_ARMOR => save.Chara_GetStatus(character, Shown[i].Type, armor: row),
                _ => save.Chara_GetStatus(character, Shown[i].Type, ring: row),
            };
            _lines[i].Value.Text = $"{now}";
            Compare(_lines[i].Beside, then - now, $"→ {then}");
        }
    }

    static void Compare(Label label, int difference, string text)
    {
        // An equal value leaves the second label empty, so going from 100 to 112 shows the new
        // number in red, to 90 in blue, and to 100 nothing.
        label.Text = difference == 0 ? "" : text;
        label.Color = difference > 0 ? Kit.Red : Kit.Blue;
    }
}
