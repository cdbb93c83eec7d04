/*
 * Debug pages that edit the party straight in the running SaveDataManager. PartyPage draws one
 * button per place, and Press either opens PartyChoicePage for that place or flips the lock of
 * whoever stands there, depending on the mode. PartyChoicePage writes the choice to the save and
 * goes back.
 */
namespace Fernway.Debug;

/// <summary>The four places of the party: who stands there, and who is held there.</summary>
public sealed class PartyPage : DebugPage
{
    /// <summary>
    /// When false, a press picks who stands in a place; when true, it locks or unlocks them. The
    /// colours follow the same flag.
    /// </summary>
    bool _locks;

    static SaveDataManager Save => SaveDataManager.Instance;

    protected override void DrawHeader() => Row(() =>
    {
        Button("追加・解放", () => _locks = false, _locks ? eColorList.Gray : eColorList.Red);
        Button("固定", () => _locks = true, _locks ? eColorList.Red : eColorList.Gray);
    });

    protected override void Draw()
    {
        for (var p = 0; p < SaveDataManager.PARTY_MAX; p++)
        {
            // A lambda captures the for variable itself, not its value, so a late press would see
            // p at PARTY_MAX. These copies belong to one pass.
            var (place, id) = (p, Save.Party_GetID(p));
            Row(() =>
            {
                if (id == -1)
                    Button("設定なし", () => Press(place, id), _locks ? eColorList.Gray : eColorList.Red);
                else
                    Button($"{id} : {LoadDataManager.Instance.Chara_GetName(id, false)}", () => Press(place, id), ColorOf(id), alignLeft: true);
            });
        }
    }

    /// <summary>
    /// Red means locked in lock mode, but free in the other: a locked character is red there and
    /// gray here. The colour blocks nothing; Press does its own checks.
    /// </summary>
    eColorList ColorOf(int id) => (_locks, Save.Chara_CheckPartyLock(id)) switch
    {
        (true, true) or (false, false) => eColorList.Red,
        (true, false) => eColorList.Blue,
        (false, true) => eColorList.Gray,
    };

    void Press(int place, int id)
    {
        if (!_locks && Save.Party_CheckWriteEntry(place))
            Open(new PartyChoicePage(place));
        else if (_locks && id != -1)
            Save.Chara_SetPartyLock(id, !Save.Chara_CheckPartyLock(id));
    }
}

/// <summary>Who comes to a place of the party. Somebody who stands elsewhere in it changes places.</summary>
public sealed class PartyChoicePage(int place) : DebugPage
{
    static SaveDataManager Save => SaveDataManager.Instance;

    protected override void Draw()
    {
        // The last member gets no remove button, and neither does an empty place (-1), so this
        // page cannot empty the party.
        if (Save.Party_GetCount() > 1 && Save.Party_GetID(place) != -1)
            Row(() => Button("パーティーから外す", () =>
            {
                Save.Party_Release(place);
                Back();
            }, eColorList.Blue));
        Rows(LoadDataManager.CHARA_MAX, 2, id =>
        {
            var active = Save.Chara_CheckActive(id);
            Button($"　{id} : {LoadDataManager.Instance.Chara_GetName(id, false)}", active ? () => Choose(id) : null,
                active ? eColorList.Red : eColorList.Gray, alignLeft: true);
        });
    }

    void Choose(int id)
    {
        // The result is the place where the character already stands, or -1 if none. Choosing for
        // place 0 someone who stands in place 2 calls Party_ChangeNumber(0, 2).
        if (Save.Party_CheckEntryChara(id) is var other and not -1)
            Save.Party_ChangeNumber(place, other);
        else
            Save.Party_Entry(place, id, -1);
        Back();
    }
}
