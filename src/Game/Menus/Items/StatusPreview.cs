/*
 * Lists a character's ten statuses in two columns and previews what swapping one piece of
 * equipment does to them. The constructor lays out the strips once; Show then gets each status
 * twice, as worn and with the given row, and leaves it to StatusChange to hide the arrow where
 * both are equal.
 */
using Fernway.Save;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Menus;

/// <summary>A character's ten statuses, and beside each that another piece of equipment would change, what it would become.</summary>
sealed class StatusPreview
{
    const int EQU_STA_LENGTH = 10, PerColumn = 5;
    const float NameHeight = 84;

    readonly int _character;
    readonly StatusChange[] _lines = new StatusChange[EQU_STA_LENGTH];

    public StatusPreview(UiRect window, int character)
    {
        _character = character;
        var space = window.Box("status_space").Fill(Kit.Margin, Kit.Margin, Kit.Margin, Kit.Margin);
        space.Box("chara").Pin(0, 1).At(8, 0).Sized(72, 63).Object.Add(new Image { Sprite = Skin.Current[$"face_{character}"] });
        space.Box("name").Pin(0, 1).At(96, 0).Sized(space.Size.X - 96, 64)
            .Text(LoadDataManager.Instance.Chara_GetName(character, true), alignment: new(0, 0.5f));
        // The 8 is added because the last row needs no gap below it. With a height of 500, (500 -
        // 84 + 8) / 5 gives a pitch of 84 and strips 76 high.
        var (width, pitch) = ((space.Size.X - 8) / 2, MathF.Floor((space.Size.Y - NameHeight + 8) / PerColumn));
        for (var i = 0; i < _lines.Length; i++)
        {
            // Index 7 goes to column 1, row 2, both counted from 0.
            var line = space.Box($"status_{i + 1}").Pin(0, 1).At(i / PerColumn * (width + 8), -NameHeight - i % PerColumn * pitch)
                .Sized(width, pitch - 8).Row();
            line.Box("title").Fill(Kit.Gap).Text(ShownStatuses.All[i].Name, Kit.TextTiny, Kit.Green, new(0, 0.5f));
            _lines[i] = new StatusChange(line, Kit.TextSmall);
        }
    }

    /// <param name="row">Of the kind's inventory; the remove entry counts the slot as empty, -1 as it is.</param>
    public void Show(int kind, int row)
    {
        for (var i = 0; i < _lines.Length; i++)
            _lines[i].Show(Equip_GetStatusValue(i, kind, EQUIP_WORN), Equip_GetStatusValue(i, kind, row), hidesEqual: true);
    }

    /// <summary>
    /// Only the slot of the given kind takes the row; the others stay as worn.
    /// </summary>
    int Equip_GetStatusValue(int status, int kind, int row) => SaveDataManager.Instance.Chara_GetStatus(_character, ShownStatuses.All[status].Type,
        weapon: kind == ITEM_KIND_WEAPON ? row : EQUIP_WORN,
        armor: kind == ITEM_KIND_ARMOR ? row : EQUIP_WORN,
        ring: kind == ITEM_KIND_RING ? row : EQUIP_WORN);
}
