/*
 * Edits the party in two modes: exchanging members and locking them. PartyPlacesPage serves both,
 * with its flag deciding what colours mean and what a press does. In exchange mode a press opens
 * PartyChoicePage for that place, which writes the choice to the save data and goes back. Only
 * closing PartyDebugPage tells a live field that the party has changed.
 */
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;

namespace Fernway.Debug;

/// <summary>The four places of the party. On the field, new members walk along when the page closes.</summary>
public sealed class PartyDebugPage : DebugPage
{
    protected override void Draw() => UseHorizontalScope(() =>
    {
        Button("追加・解放", () => Open(new PartyPlacesPage(locks: false)));
        Button("固定", () => Open(new PartyPlacesPage(locks: true)));
    });

    /// <summary>
    /// Runs whether or not anything was changed; without a live field there is nothing to tell.
    /// </summary>
    protected internal override void Closed() => LiveField?.Party_Changed();
}

/// <summary>The member at each place of the party. A press exchanges the member, or toggles the lock.</summary>
public sealed class PartyPlacesPage(bool locks) : DebugPage
{
    static SaveDataManager Save => SaveDataManager.Instance;

    protected override void Draw() => Rows(SaveDataManager.PARTY_MAX, 1, place =>
    {
        // An id of -1 means that the place is empty.
        if (Save.Party_GetID(place) is var id && id == -1)
            Button("設定なし", () => Press(place, id), locks ? eColorList.Gray : eColorList.Red);
        else
            Button($"{id} : {LoadDataManager.Instance.Chara_GetName(id, false)}", () => Press(place, id), ColorOf(id), alignLeft: true);
    });

    /// <summary>
    /// Red marks a locked member in lock mode but an unlocked one in exchange mode. The other cases
    /// are blue for unlocked in lock mode and gray for locked in exchange mode.
    /// </summary>
    eColorList ColorOf(int id) => (locks, Save.Chara_CheckPartyLock(id)) switch
    {
        (true, true) or (false, false) => eColorList.Red,
        (true, false) => eColorList.Blue,
        (false, true) => eColorList.Gray,
    };

    /// <summary>
    /// Exchanging depends on Party_CheckWriteEntry allowing the place. Locking needs a member, so
    /// an empty place ignores the press.
    /// </summary>
    void Press(int place, int id)
    {
        if (!locks && Save.Party_CheckWriteEntry(place))
            Open(new PartyChoicePage(place));
        else if (locks && id != -1)
            Save.Chara_SetPartyLock(id, !Save.Chara_CheckPartyLock(id));
    }
}

/// <summary>Chooses the character for a place of the party. A member from another place swaps with it.</summary>
public sealed class PartyChoicePage(int place) : DebugPage
{
    static SaveDataManager Save => SaveDataManager.Instance;

    protected override void Draw()
    {
        // Taking out is offered only for a filled place and while more than one member remains, so
        // this page can't empty the party. The value is a number because it also counts the extra
        // cell.
        var canLeave = Save.Party_GetCount() > 1 && Save.Party_GetID(place) != -1 ? 1 : 0;
        Rows(canLeave + LoadDataManager.CHARA_MAX, 2, i =>
        {
            // With the extra cell, i = 0 gives -1, the button for taking out, and i = 1 gives
            // character 0; without it, i is the id itself.
            var id = i - canLeave;
            if (id == -1)
                Button("パーティーから外す", () => Choose(id), eColorList.Blue);
            else if (Save.Chara_CheckActive(id))
                Button(NameOf(id), () => Choose(id), eColorList.Red, alignLeft: true);
            else
                Button(NameOf(id), null, alignLeft: true);
        });
    }

    static string NameOf(int id) => $"　{id} : {LoadDataManager.Instance.Chara_GetName(id, false)}";

    /// <summary>
    /// A character already in the party changes places through Party_ChangeNumber, since entering
    /// them again would be a second entry; others are entered at this place.
    /// </summary>
    void Choose(int id)
    {
        if (id == -1)
            Save.Party_Release(place);
        else if (Save.Party_CheckEntryChara(id) is var other and not -1)
            Save.Party_ChangeNumber(place, other);
        else
            Save.Party_Entry(place, id, -1);
        // Returns to the list of places after each choice.
        Back();
    }
}
