using Fernway.Save;
using Fernway.Ui;
using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>
/// The faces of the characters who can wear a piece of equipment. In a shop, arrows compare it with what each wears now.
/// </summary>
sealed class WearerGrid
{
    public const int CHARA_ICON_MAX_LENGTH = 30;

    const int Columns = 10;
    const float TitleHeight = 48, LinePitch = 76, ArrowSize = 32;

    readonly (SceneObject Frame, Image Face, SceneObject Up, SceneObject Down)[] _entries =
        new (SceneObject, Image, SceneObject, SceneObject)[CHARA_ICON_MAX_LENGTH];
    readonly SceneObject _nobody;
    readonly bool _compares;

    /// <param name="box">Has its width already; its height follows the number of faces.</param>
    /// <param name="marksPlaces">Draws the empty places too, in a window that has room for all of them.</param>
    public WearerGrid(UiRect box, bool compares, bool marksPlaces)
    {
        (Box, _compares) = (box, compares);
        Line("title", 0, TitleHeight).Text(UTIL_EQUIP_CHARA_ICON_TITLE_ID, Kit.TextSmall, Kit.Orange, new(0, 0.5f));
        var pitch = MathF.Floor(box.Size.X / Columns);
        for (var i = 0; i < _entries.Length; i++)
        {
            var place = box.Box("entry").Pin(0, 1).At(i % Columns * pitch, -TitleHeight - i / Columns * LinePitch)
                .Sized(pitch - 2, LinePitch - 2);
            if (marksPlaces)
                place.Box("socket").Fill(2, 2, 2, 2).Fill(Kit.Vacant);
            var frame = place.Box("frame").Fill().Row();
            var face = frame.Box("chara").Sized(72, 63).Object.Add<Image>();
            _entries[i] = (frame.Object, face, Arrow(frame, "rise", 1), Arrow(frame, "fall", -1));
        }
        _nobody = Line("none", TitleHeight, LinePitch).Text(SHOP_NON_EQU_CHARA_ID, Kit.TextSmall).Object;

        UiRect Line(string name, float top, float height) => box.Box(name).Pin(0, 1).At(0, -top).Sized(box.Size.X, height);
    }

    public UiRect Box { get; }

    public void Show(ShownItem item)
    {
        var save = SaveDataManager.Instance;
        var count = Math.Min(save.Chara_GetCanEquipCount(item.Category), _entries.Length);
        _nobody.Active = count == 0;
        Box.Size = Box.Size with { Y = TitleHeight + Math.Max(1, (count + Columns - 1) / Columns) * LinePitch };
        for (var i = 0; i < _entries.Length; i++)
        {
            var (frame, face, up, down) = _entries[i];
            // That nobody can is not written across empty places.
            (frame.Parent!.Active, frame.Active) = (count > 0, i < count);
            if (i >= count)
                continue;
            var id = save.Chara_GetCanEquipIDAtIndex(item.Category, i);
            face.Sprite = Skin.Current[$"face_{id}"];
            var (now, then) = _compares && item.Kind != ITEM_KIND_RING ? item.CompareStatus(id) : default;
            (up.Active, down.Active) = (then > now, then < now);
        }
    }

    static SceneObject Arrow(UiRect frame, string sign, int direction)
    {
        var arrow = frame.Box(sign).Pin(1, 0).At(6, -2).Sign(sign).Sized(ArrowSize, ArrowSize);
        arrow.Object.Add(new Bobbing { Direction = direction });
        return arrow.Object;
    }
}
