using Fernway.Script;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Battle;

/// <summary>A piece of news from a level-up; a skill or passive is shown below the text, with its icon.</summary>
public sealed record Announcement(string Text, (int Icon, string Name)? Subject = null)
{
    const int CHARA_SLOT_LENGTH = 2;

    /// <summary>
    /// What a rise from one level to another has brought a character: passive slots, then skills, then passives. Their names carry the
    /// stars of the new level.
    /// </summary>
    public static IEnumerable<Announcement> Of(LoadDataManager data, int chara, int from, int to)
    {
        for (var slot = 0; slot < CHARA_SLOT_LENGTH; slot++)
            if (data.Chara_CheckLearnSlot(chara, slot, from, to))
                yield return new(Named(RESULT_RELEASE_SLOT_ID));
        foreach (var (skill, _) in data.Chara_CheckLearnResultSkill(chara, from, to))
            yield return new(Named(RESULT_SKILL_LEARN_ID),
                (data.m_skill_i[skill, LoadDataManager.SKILL_I_ICON_ID], data.Skill_GetNameAtLevel(skill, chara, to)));
        foreach (var (psv, _) in data.Chara_CheckLearnResultPsv(chara, from, to))
            yield return new(Named(RESULT_PSV_LEARN_ID),
                (data.m_psv_i[psv, LoadDataManager.PSV_I_ICON_ID], data.Psv_GetNameAtLevel(psv, chara, to)));

        string Named(int text) => GetLocaleText(text).Replace("【キャラクター名】", data.Chara_GetName(chara, true));
    }
}
