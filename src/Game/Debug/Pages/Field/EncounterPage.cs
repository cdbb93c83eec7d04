/*
 * Prepares a battle with one of two special enemies. EncounterPage opens SpecialEncounterPage with
 * a flag that picks the enemy, and the flag then decides which counters are read, which table is
 * looked up and which rows are drawn. The battle buttons end in Store, which hands the table to
 * UserCacheManager and leaves the page.
 */
using System.Numerics;
using Fernway.Field;
using Fernway.Frame;
using Fernway.Save;
using Fernway.Script;

namespace Fernway.Debug;

/// <summary>The way to the field's two special enemies.</summary>
public sealed class EncounterPage : DebugPage
{
    protected override void Draw()
    {
        UseHorizontalScope(() =>
        {
            Button("エンカウント選択", OpenEmpty);
            Button("エンカウント編集", OpenEmpty);
        });
        UseHorizontalScope(() =>
        {
            Button("ゴールド敵", () => Open(new SpecialEncounterPage(keeper: false)));
            Button("HP持越し敵", () => Open(new SpecialEncounterPage(keeper: true)));
        });
    }
}

/// <summary>
/// The counters of the gold enemy, or of the keeper, whose wounds last from one battle to the next. The page stores their battle as the
/// pending one; it starts none.
/// </summary>
public sealed class SpecialEncounterPage(bool keeper) : DebugPage
{
    const int Stages = 5;

    static SaveDataManager Save => SaveDataManager.Instance;
    static LoadDataManager Tables => LoadDataManager.Instance;

    protected override void Draw()
    {
        // Adding 0 reads the step counter without moving it. It is shown against the count from
        // the tables.
        var (steps, due) = keeper
            ? (Save.User_Enc_SP_AddCount_Keeper(0), Tables.Enc_SP_GetCount_Keeper())
            : (Save.User_Enc_SP_AddCount_Gold(0), Tables.Enc_SP_GetCount_Gold());
        UseHorizontalScope(() => Button($"歩数： {steps} / {due}", null));
        UseHorizontalScope(() => Button("エンカウント実行", () =>
            Store(keeper ? Tables.Enc_SP_GetTable_Keeper(Save.User_Enc_SP_GetKillCount()) : Tables.Enc_SP_GetTable_Gold())));
        if (!keeper)
            return;
        // The keeper's table depends on how often it was beaten, so the first stage looks up 0
        // wins and the fifth 4. These buttons leave the saved kill count alone.
        Rows(Stages, Stages, wins =>
            Button($"{wins + 1}段階", () => Store(Tables.Enc_SP_GetTable_Keeper(wins)), size: new Vector2(244.8f, 117)));
        UseHorizontalScope(() =>
        {
            // The labels are buttons too: pressing one sets its number back to 0.
            Button($"残りHP：{Save.User_Enc_SP_GetHP()}", () => Save.User_Enc_SP_SetHP(0));
            Button($"倒した回数：{Save.User_Enc_SP_GetKillCount()}", () => Save.User_Enc_SP_SetKillCount(0));
        });
    }

    void Store(int table)
    {
        // Without a live field nothing is stored and the page stays open. The background is
        // searched from the field and the way the party travels, so it must be found before the
        // battle is stored.
        if (LiveField == null)
            return;
        var background = CharacterManager.Instance.Encounter_SearchBtlBG(Save.User_GetRiderType());
        UserCacheManager.Instance.SetEncounterTable(table, !keeper, keeper, false, background);
        Back();
    }
}
