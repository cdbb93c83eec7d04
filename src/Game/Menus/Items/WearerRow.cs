using static Fernway.Save.SaveDataManager;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The faces of all who can wear a piece of equipment; with arrows, also whether it makes them stronger than what they wear.</summary>
sealed class WearerRow
{
    public const float Height = 168;
    const float FaceWidth = 72, FaceHeight = 63, Pitch = FaceWidth + 12;

    readonly List<(Image Face, SceneObject Up, SceneObject Down)> _faces = [];
    readonly bool _compares;

    public WearerRow(UiRect box, bool compares)
    {
        _compares = compares;
        box.Box("title").Pin(0, 1).Sized(box.Size.X, 44).Text(UTIL_EQUIP_CHARA_ICON_TITLE_ID, Kit.TextSmall, Kit.Orange, new(0, 0.5f));
        for (var x = 0f; x + FaceWidth <= box.Size.X; x += Pitch)
        {
            var face = box.Box("chara").Pin(0, 1).At(x, -48).Sized(FaceWidth, FaceHeight);
            _faces.Add((face.Object.Add<Image>(), Arrow(face, "arrow_up"), Arrow(face, "arrow_down")));
        }
    }

    public void Show(ShownItem item)
    {
        var save = SaveDataManager.Instance;
        for (var i = 0; i < _faces.Count; i++)
        {
            var (face, up, down) = _faces[i];
            var id = save.Chara_GetCanEquipIDAtIndex(item.Category, i);
            face.Object.Active = id != -1;
            if (id == -1)
                continue;
            face.Sprite = Skin.Current[$"face_{id}"];
            var (now, then) = Compare(item, id);
            up.Active = then > now;
            down.Active = then < now;
        }
    }

    /// <summary>A character's attack or defence now, and with the item. Rings are compared by nobody.</summary>
    (int Now, int Then) Compare(ShownItem item, int id)
    {
        if (!_compares || item.Kind == ITEM_KIND_RING)
            return (0, 0);
        return item.CompareStatus(id);
    }

    static SceneObject Arrow(UiRect face, string sign)
    {
        var arrow = face.Box(sign).Pin(0.5f, 1).At(0, -FaceHeight - 4).Sign(sign);
        arrow.Object.Add<Bobbing>();
        return arrow.Object;
    }
}
