/*
 * Keeps settings as plain ints in one array, m_sys_i, which the Sys_ methods of SaveDataManager
 * reach through the Sys property and the SYS_ numbers. The constructor fills in the defaults of a
 * new set, and Limit is meant for one that came from a file. The setters for sound also tell
 * AudioManager when a value differs from the stored one; those for the small map raise a flag that
 * lies outside the array and is polled. Words that are filled by loading pass no setter, so
 * Share_AllUpdate has to follow before the sound matches them.
 */
using Fernway.Frame;
using static Fernway.Save.SaveDataManager;

namespace Fernway.Save;

/// <summary>The player's settings, and the few things that all games of a player share, as numbered words.</summary>
public sealed class SystemSettings
{
    public readonly int[] m_sys_i = new int[SYS_LENGTH];

    /// <summary>
    /// A new array holds zeros, so just the words that start with something else are set. Zero is a
    /// real choice and not "unset": in SYS_LOW_MODE it means on, so without its line here a new
    /// player would begin in low mode.
    /// </summary>
    public SystemSettings()
    {
        m_sys_i[SYS_PAD_FIXED] = SYS_PAD_E_FLOAT;
        m_sys_i[SYS_BGM_VOLUME] = 70;
        m_sys_i[SYS_SE_VOLUME] = 70;
        m_sys_i[SYS_TALK_SPEED] = 1;
        m_sys_i[SYS_MINIMAP_SIZE] = SYS_MINIMAP_SIZE_NORMAL;
        m_sys_i[SYS_MINIMAP_ALPHA] = 70;
        m_sys_i[SYS_PAD_ALPHA] = 100;
        m_sys_i[SYS_PAD_SIZE] = SYS_PAD_SIZE_NORMAL;
        m_sys_i[SYS_LOW_MODE] = SYS_LOW_MODE_OFF;
        m_sys_i[SYS_SAVE_SLOT_INDEX] = 1;
    }

    /// <summary>Brings the amounts of a file into their ranges. What an unknown choice means is up to those who ask for it.</summary>
    internal void Limit()
    {
        // Each pair is a word and the highest value it may hold. The pad size is a choice, but is
        // held to its last one, 3, all the same; the slot index ends at SLOT_LENGTH - 1 because
        // slots count from 0. Words that are not listed stay as they were read.
        foreach (var (word, most) in (ReadOnlySpan<(int, int)>)
            [
                (SYS_POINT, ConstantName.GEM_MAX), (SYS_ROGUE_HIGHSCORE, ConstantName.ROGUE_SCORE_TOTAL_MAX),
                (SYS_BGM_VOLUME, 100), (SYS_SE_VOLUME, 100), (SYS_MINIMAP_ALPHA, 100), (SYS_PAD_ALPHA, 100),
                (SYS_PAD_SIZE, SYS_PAD_SIZE_EX), (SYS_SAVE_SLOT_INDEX, SLOT_LENGTH - 1),
            ])
            SaveStream.Limit(ref m_sys_i[word], most);
    }
}

public sealed partial class SaveDataManager
{
    // Words without a name are 0 in every file that exists, whatever their default says: a new setting goes behind the last, at SYS_LENGTH.
    public const int
        SYS_FIRST_PLAY = 0, SYS_MOVE_TYPE = 1, SYS_PAD_FIXED = 2, SYS_TOUCH_HOLD = 3, SYS_LOCALE = 4, SYS_POINT = 5,
        SYS_BGM_MUTE = 6, SYS_SE_MUTE = 7, SYS_BGM_VOLUME = 8, SYS_SE_VOLUME = 9, SYS_BTL_SPEED = 10, SYS_TALK_SPEED = 11,
        SYS_MINIMAP_SIZE = 12, SYS_MINIMAP_ALPHA = 13, SYS_PAD_ALPHA = 14, SYS_PAD_SIZE = 15, SYS_LOW_MODE = 16,
        SYS_REVIEW_USED = 25, SYS_TAP_EFFECT = 26, SYS_SAVE_SLOT_INDEX = 27, SYS_ROGUE_HIGHSCORE = 29, SYS_LOCALE_INIT = 30,
        SYS_LOCALE_NEXT_PLAY_SET = 31, SYS_LENGTH = 50;

    public const int SYS_MOVE_TYPE_PAD = 0, SYS_MOVE_TYPE_TOUCH = 1;
    /// <summary>
    /// The word is called SYS_PAD_FIXED, yet 1 in it means a floating pad: it holds one of these
    /// kinds, not a yes or no.
    /// </summary>
    public const int SYS_PAD_E_FIXED = 0, SYS_PAD_E_FLOAT = 1;
    public const int SYS_TOUCH_KIND_CLICK = 0, SYS_TOUCH_KIND_HOLD = 1;
    public const int SYS_MINIMAP_SIZE_SMALL = 0, SYS_MINIMAP_SIZE_NORMAL = 1, SYS_MINIMAP_SIZE_BIG = 2;
    public const int SYS_PAD_SIZE_SMALL = 0, SYS_PAD_SIZE_NORMAL = 1, SYS_PAD_SIZE_BIG = 2, SYS_PAD_SIZE_EX = 3;
    public const int SYS_LOW_MODE_ON = 0, SYS_LOW_MODE_OFF = 1;

    /// <summary>The bonuses. Each has its off switch in the word behind its number; the vehicle's switch is never read.</summary>
    public const int SYS_BONUS_EXP = 17, SYS_BONUS_GOLD = 19, SYS_BONUS_RIDER = 21, SYS_BONUS_DAMAGE = 23;

    bool _minimapChanged;

    /// <summary>
    /// Looked up again at every access, so the methods below work on whatever set Share holds at
    /// that moment.
    /// </summary>
    int[] Sys => Share.Sys.m_sys_i;

    public int Sys_GetMoveType() => Sys[SYS_MOVE_TYPE];
    public bool Sys_CheckMoveType(int type) => Sys[SYS_MOVE_TYPE] == type;
    public void Sys_SetMoveType(int type) => Sys[SYS_MOVE_TYPE] = type;

    public int Sys_GetPadKind() => Sys[SYS_PAD_FIXED];
    public bool Sys_CheckPadKind(int type) => Sys[SYS_PAD_FIXED] == type;
    public void Sys_SetPadKind(int type) => Sys[SYS_PAD_FIXED] = type;

    public int Sys_GetTouchKind() => Sys[SYS_TOUCH_HOLD];
    public bool Sys_CheckTouchKind(int value) => Sys[SYS_TOUCH_HOLD] == value;
    public void Sys_SetTouchKind(int value) => Sys[SYS_TOUCH_HOLD] = value;

    public bool Sys_GetBgmMute() => Sys[SYS_BGM_MUTE] != 0;
    public void Sys_SetBgmMute(bool mute)
    {
        if (ChangeSetting(SYS_BGM_MUTE, mute ? 1 : 0))
            AudioManager.Instance.BGM_SetMute(mute);
    }

    public bool Sys_GetSeMute() => Sys[SYS_SE_MUTE] != 0;
    public void Sys_SetSeMute(bool mute)
    {
        if (ChangeSetting(SYS_SE_MUTE, mute ? 1 : 0))
            AudioManager.Instance.SE_SetMute(mute);
    }

    /// <summary>Volumes are percentages.</summary>
    public int Sys_GetBgmVolume() => Sys[SYS_BGM_VOLUME];
    /// <summary>
    /// Takes a percentage and hands on a fraction: 70 is stored as 70 and reaches the sound as 0.7.
    /// The value is stored as given, so the caller keeps it within 0 to 100.
    /// </summary>
    public void Sys_SetBgmVolume(int value)
    {
        if (ChangeSetting(SYS_BGM_VOLUME, value))
            AudioManager.Instance.BGM_SetVolume(value / 100f);
    }

    public int Sys_GetSeVolume() => Sys[SYS_SE_VOLUME];
    public void Sys_SetSeVolume(int value)
    {
        if (ChangeSetting(SYS_SE_VOLUME, value))
            AudioManager.Instance.SE_SetVolume(value / 100f);
    }

    /// <summary>Hands the loaded settings to the sound.</summary>
    public void Share_AllUpdate()
    {
        // All four are passed on without a comparison. The setters could not do this after
        // loading: given the value that already stands in the array, they see no change and stay
        // silent.
        var audio = AudioManager.Instance;
        audio.BGM_SetVolume(Sys_GetBgmVolume() / 100f);
        audio.BGM_SetMute(Sys_GetBgmMute());
        audio.SE_SetVolume(Sys_GetSeVolume() / 100f);
        audio.SE_SetMute(Sys_GetSeMute());
    }

    /// <summary>
    /// Stores the value in any case and tells whether it differs from the one before, so the old
    /// value has to be compared before it is overwritten.
    /// </summary>
    bool ChangeSetting(int word, int value)
    {
        var changed = Sys[word] != value;
        Sys[word] = value;
        return changed;
    }

    public int Sys_GetBattleSpeed() => Sys[SYS_BTL_SPEED];
    public void Sys_SetBattleSpeed(int value) => Sys[SYS_BTL_SPEED] = value;

    public int Sys_GetTalkSpeed() => Sys[SYS_TALK_SPEED];
    public void Sys_SetTalkSpeed(int type) => Sys[SYS_TALK_SPEED] = type;

    public int Sys_GetPadAlpha() => Sys[SYS_PAD_ALPHA];
    public void Sys_SetPadAlpha(int alpha) => Sys[SYS_PAD_ALPHA] = alpha;

    public int Sys_GetPadSize() => Sys[SYS_PAD_SIZE];
    public void Sys_SetPadSize(int type) => Sys[SYS_PAD_SIZE] = type;

    public int Sys_GetLowMode() => Sys[SYS_LOW_MODE];
    public bool Sys_CheckLowMode() => Sys[SYS_LOW_MODE] == SYS_LOW_MODE_ON;
    public void Sys_SetLowMode(int value) => Sys[SYS_LOW_MODE] = value;

    public int Sys_GetTapEffect() => Sys[SYS_TAP_EFFECT];
    /// <summary>
    /// Zero means that the effect is shown, so a file or a new set that never had this word filled
    /// counts as on.
    /// </summary>
    public bool Sys_CheckTapEffect() => Sys[SYS_TAP_EFFECT] == 0;
    public void Sys_SetTapEffect(int value) => Sys[SYS_TAP_EFFECT] = value;

    public bool Sys_GetReviewUsed() => Sys[SYS_REVIEW_USED] == 1;
    public void Sys_SetReviewUsed(bool enable) => Sys[SYS_REVIEW_USED] = enable ? 1 : 0;

    public int Sys_GetSaveSlotIndex() => Sys[SYS_SAVE_SLOT_INDEX];
    public void Sys_SetSaveSlotIndex(int index) => Sys[SYS_SAVE_SLOT_INDEX] = index;

    public int Sys_GetRogueHighScore() => Sys[SYS_ROGUE_HIGHSCORE];
    /// <summary>
    /// Replaces the record even with a lower score; whoever calls this compares first.
    /// </summary>
    public void Sys_SetRogueHighScore(int value) => Sys[SYS_ROGUE_HIGHSCORE] = Math.Clamp(value, 0, ConstantName.ROGUE_SCORE_TOTAL_MAX);

    /// <summary>
    /// A negative value spends gems. The sum stops at 0 and at GEM_MAX, so spending 50 out of 30
    /// leaves 0 and reports nothing.
    /// </summary>
    public void Sys_AddGem(int value) => AddClamped(ref Sys[SYS_POINT], value, ConstantName.GEM_MAX);

    public int Sys_GetMinimapSize() => Sys[SYS_MINIMAP_SIZE];
    public void Sys_SetMinimapSize(int type)
    {
        Sys[SYS_MINIMAP_SIZE] = type;
        // Raised even if the same size is set again. Size and opacity share this one flag, so
        // whoever sees it has to apply both.
        _minimapChanged = true;
    }

    public int Sys_GetMinimapAlpha() => Sys[SYS_MINIMAP_ALPHA];
    public void Sys_SetMinimapAlpha(int alpha)
    {
        Sys[SYS_MINIMAP_ALPHA] = alpha;
        _minimapChanged = true;
    }

    /// <summary>True once after each change of the small map's size or opacity.</summary>
    public bool Sys_CheckMinimapSettingChanged()
    {
        var changed = _minimapChanged;
        // Reading takes the flag down, so one change is seen by one caller; a second one asking in
        // the same frame would get false.
        _minimapChanged = false;
        return changed;
    }

    /// <summary>
    /// The switches are reversed: 0 is on. For SYS_BONUS_GOLD, 19, the word asked is 20; the
    /// vehicle's bonus is on whatever word 22 holds, and a number that is no bonus gives 1 and so
    /// counts as off.
    /// </summary>
    public bool Sys_CheckCanUseBonus(int type) => Sys_GetBonusSwitch(type) == 0;

    /// <summary>What the player chose on the bonus page: 0 on, 1 off.</summary>
    public int Sys_GetBonusSwitch(int type) => type switch
    {
        SYS_BONUS_EXP or SYS_BONUS_GOLD or SYS_BONUS_DAMAGE => Sys[type + 1],
        SYS_BONUS_RIDER => 0,
        _ => 1,
    };

    public void Sys_SetBonusSwitch(int value, int type)
    {
        // The check keeps other numbers from hitting a neighbouring word: type 8 would otherwise
        // write word 9, the volume of the effects.
        if (type is SYS_BONUS_EXP or SYS_BONUS_GOLD or SYS_BONUS_RIDER or SYS_BONUS_DAMAGE)
            Sys[type + 1] = value;
    }
}
