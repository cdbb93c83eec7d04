/*
 * Lists the monsters by their table row, which serves as the line's id, and shows text, element
 * and a creature for the chosen one. ShowDetail fills the text at once but only starts loading the
 * animation; Step polls that load and places the creature in the camp when it is done. _load is
 * therefore non-null only while a picture is awaited.
 */
using System.Numerics;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>The monster book: whom the party has met, and what is known about them.</summary>
sealed class MonsterPage : LinePage
{
    const float PictureScale = 0.01f;

    /// <summary>Over the window that tells of it.</summary>
    static readonly Vector2 Picture = new(1.15f, -0.24f);

    TextPane _text = null!;
    Image _element = null!;
    AssetLoad<KeyframeData>? _load;
    SceneObject? _creature;
    /// <summary>
    /// Kept from ShowDetail because Show, frames later, needs the row for the height offset.
    /// </summary>
    int _creatureOf = -1;

    static SaveDataManager Save => SaveDataManager.Instance;
    static LoadDataManager Tables => LoadDataManager.Instance;

    public override int Id => MenuScene.MENU_MONSTER;

    protected override string Title => GetLocaleText(MENU_TOP_BTN_MONSTER_ID);
    public override bool Dims => false;

    /// <summary>
    /// Rows with sort value -1 are left out. The number shown is the place after sorting, not the
    /// id: if row 7 sorts first, it reads "No.01" and has id 7. Monsters not yet released keep
    /// their number under a substitute name.
    /// </summary>
    protected override IEnumerable<ListLine> Lines(int tab) => Enumerable.Range(0, Tables.m_monster_length)
        .Where(static row => Tables.Monster_GetSort(row) != -1)
        .OrderBy(static row => Tables.Monster_GetSort(row))
        .Select(static (row, place) => new ListLine(row, $"No.{place + 1:00}  {NameOf(row)}"));

    static string NameOf(int row) => Save.Monster_CheckRelease(row) ? Tables.Monster_GetName(row) : GetLocaleText(MENU_MONSTER_NOT_FOUND_NAME_ID);

    protected override void BuildDetail(UiRect screen)
    {
        var pane = screen.Box("delta_space").Pin(1, 0).At(-60, 36).Sized(880, 380).Window();
        _text = new TextPane(pane);
        _element = pane.Box("element").Pin(1, 1).At(-Kit.Margin, -Kit.Margin).Sized(60, 60).Object.Add<Image>();
    }

    protected override void ShowDetail(int id)
    {
        // Dropping the old load as well keeps a picture that arrives late from appearing beside
        // another monster's text.
        _creature?.Destroy();
        (_creature, _load, _creatureOf) = (null, null, id);
        // An empty list gives -1, which is ruled out before it can reach the save data.
        var known = id != -1 && Save.Monster_CheckRelease(id);
        _element.Enabled = known;
        if (!known)
        {
            _text.Show(GetLocaleText(MENU_MONSTER_NOT_FOUND_NAME_ID), GetLocaleText(MENU_MONSTER_NOT_FOUND_ID));
            return;
        }
        _element.Sprite = Skin.Current[$"element_{Tables.Monster_GetElement(id)}"];
        _text.Show(Tables.Monster_GetName(id), string.Join("\n\n", Facts(id)));
        _load = Engine.Current.Assets.Load<KeyframeData>("Effects_Enemy_" + Tables.Monster_GetEff(id));
    }

    static IEnumerable<string> Facts(int id)
    {
        yield return Tables.Monster_GetFlavor(id);
        yield return $"{GetLocaleText(MENU_MONSTER_PLACE_ID)}\n{Tables.Monster_GetPlace(id)}";
        // A slot holding -1 is skipped before it can index the passive table; the others appear
        // only if their show flag is set.
        for (var i = 0; i < MonsterPassives; i++)
            if (Tables.Monster_GetPsvID(id, i) is var passive and not -1 && Tables.m_psv_b[passive, LoadDataManager.PSV_B_SITUATION_SHOW])
                yield return $"{Tables.Psv_GetName(passive)}\n{Tables.Psv_GetText(passive)}";
    }

    const int MonsterPassives = 5;

    public override void Step()
    {
        if (_load is { Done: true })
            Show(_load.Result);
        // Runs before the base step, which returns early while a message is open, so the text
        // still takes keys then.
        _text.KeyProc();
        base.Step();
    }

    /// <summary>It stands where the party has its fire.</summary>
    void Show(KeyframeData? picture)
    {
        _load = null;
        // The table gives the offset in hundredths: 50 moves y from -0.24 to 0.26.
        _creature = Menu.Camp.Place("creature", Picture + new Vector2(0, Tables.Monster_GetEffY(_creatureOf) / 100f));
        _creature.Scale = new Vector2(PictureScale);
        _creature.Add(new KeyframePlayer { Data = picture, Order = 10 });
    }

    public override void Destroy()
    {
        // The creature was placed through the camp, so it is removed here separately from the
        // page's screen.
        _creature?.Destroy();
        base.Destroy();
    }
}
