using System.Numerics;
using Fernway.Frame;
using Fernway.Ui;

namespace Fernway.Battle;

/// <summary>
/// The numbers that jump off a fighter. Each is made first and waits unseen; the queue or an effect's blow starts it. Numbers have a
/// step of their own, so they run on while the queue is held.
/// </summary>
public sealed class BattleNumberCreator(UiRect space) : Component
{
    public const int MOTION_KIND_DEFAULT = 0, MOTION_KIND_MISS = 1, MOTION_KIND_CRITICAL = 2, MOTION_KIND_BIG = 3, MOTION_KIND_SP = 4;
    public const int NUMBER_KIND_MISS = -999, NUMBER_KIND_CRITICAL = -998;
    const int OTHER_SPRITE_KIND_MISS = 0, OTHER_SPRITE_KIND_CRITICAL = 1;

    /// <summary>One place of the pool; its digits, the ones first, are kept for the next number.</summary>
    sealed class BattleNumberViewCtrl(UiRect box)
    {
        public readonly UiRect m_view_obj = box;
        public readonly List<Image> m_root_list = [];
        public bool m_is_view, m_is_waiting, AtOnce;
        public int m_motion_ctrl_index, Length;
        public float Delay, TimeRate;
        public double Start;
    }

    readonly List<BattleNumberViewCtrl> m_view_list = [];
    readonly List<int> m_num_div_list = [];

    public BattleNumberCreatorObject SelfData { get; } = new();

    /// <summary>Makes a number at a point of the world, moved by <paramref name="addPos"/> pixels; answers its index.</summary>
    public int Create(Sprite?[] sprites, int value, int motionKind, Vector3 pos, float delay, float timeRate, Vector2 addPos = default)
    {
        DivisionNumber(value);
        var index = m_view_list.FindIndex(static number => !number.m_is_view);
        if (index < 0)
        {
            index = m_view_list.Count;
            m_view_list.Add(new(space.Box("number").Sized(0, 0)));
        }
        var number = m_view_list[index];
        (number.m_is_view, number.m_is_waiting, number.m_motion_ctrl_index) = (true, true, motionKind);
        (number.Length, number.Delay, number.TimeRate) = (m_num_div_list.Count, delay, timeRate);
        number.m_view_obj.Object.WorldPosition = pos;
        number.m_view_obj.AnchoredPosition += addPos;
        var motion = SelfData.MotionList[motionKind];
        for (var i = 0; i < number.Length; i++)
        {
            if (i == number.m_root_list.Count)
                number.m_root_list.Add(number.m_view_obj.Box("digit").Object.Add<Image>());
            var digit = number.m_root_list[i];
            (digit.Sprite, digit.Color) = (sprites[m_num_div_list[i]], Color.Clear);
            digit.Object.Rect.Sized(motion.SizeWidth, motion.SizeHeight);
        }
        return index;
    }

    /// <summary>Starts a waiting number: all of it now with <paramref name="waitCancel"/>, else digit by digit after its delay.</summary>
    public void PlayWaitingAnimation(int index, bool waitCancel)
    {
        var number = m_view_list[index];
        if (number.m_is_waiting)
            (number.m_is_waiting, number.AtOnce, number.Start) = (false, waitCancel, Engine.Current.Time.Now);
    }

    public bool CheckPlayEndAtIndex(int index) => !m_view_list[index].m_is_view;
    public int GetMotionIndex(int index) => m_view_list[index].m_motion_ctrl_index;

    protected override void Step()
    {
        foreach (var number in m_view_list)
            if (number is { m_is_view: true, m_is_waiting: false })
                Play(number);
    }

    void DivisionNumber(int value)
    {
        m_num_div_list.Clear();
        var rest = value switch
        {
            NUMBER_KIND_MISS => OTHER_SPRITE_KIND_MISS,
            NUMBER_KIND_CRITICAL => OTHER_SPRITE_KIND_CRITICAL,
            _ => Math.Abs((long)value),
        };
        do
            m_num_div_list.Add((int)(rest % 10));
        while ((rest /= 10) > 0);
    }

    void Play(BattleNumberViewCtrl number)
    {
        var motion = SelfData.MotionList[number.m_motion_ctrl_index];
        var (now, playTime) = (Engine.Current.Time.Now, motion.PlayTime * number.TimeRate);
        for (var i = 0; i < number.Length; i++)
        {
            var start = number.Start + (number.AtOnce ? 0 : SelfData.DigitDelayTime * i * number.TimeRate + number.Delay);
            if (now < start)
                continue;
            var progress = 1 - Util.Remaining(start + playTime, now, playTime);
            var ended = progress > 0.9999f;
            var digit = number.m_root_list[i];
            digit.Color = Color.White.WithAlpha(ended ? 0 : motion.IsAlphaUse ? motion.AlphaCurve[progress] : 1);
            digit.Object.Rect.At(motion.MarginX * ((number.Length - 1) / 2f - i) + motion.MoveXDiff * motion.MoveXCurve[progress],
                motion.MoveYDiff * motion.MoveYCurve[progress]);
            digit.Object.Scale = motion.IsScaleUse ? new(motion.ScaleXCurve[progress], motion.ScaleYCurve[progress]) : Vector2.One;
            if (ended && i == number.Length - 1)
                number.m_is_view = false;
        }
    }
}
