using System.Numerics;

namespace Fernway.Battle;

/// <summary>The numbers that jump off a fighter. Each is made first and waits; later it is started, by its turn or by a blow that lands.</summary>
public sealed class BattleNumberCreator : Component
{
    /// <summary>Seconds between two digits of a number that is started by its turn.</summary>
    const float DigitDelayTime = 0.1f;
    const float MarkScale = 2.5f;

    /// <summary>How a number moves: it grows, jumps, and fades.</summary>
    sealed record Motion(float Size = 1, float Jump = 70)
    {
        public const float PlayTime = 2.1f;

        public static readonly Curve Height = new((0, 0), (0.12f, 1), (0.3f, 0.55f), (0.4f, 0.7f), (0.5f, 0.55f), (1, 0.6f));
        public static readonly Curve Alpha = new((0, 1), (0.75f, 1), (1, 0));
        public static readonly Curve Scale = new((0, 1.6f), (0.12f, 1), (1, 1));
    }

    static readonly Motion Usual = new(), Big = new(1.4f, 90), Small = new(0.8f, 50);

    sealed class Number(UiRect box)
    {
        public readonly UiRect Box = box;
        public readonly List<Image> Digits = [];
        public Motion Motion = Usual;
        /// <summary>Lies behind the number of a critical blow.</summary>
        public readonly Image Mark = box.Box("mark").Sign("critical").Object.Get<Image>()!;
        public int Id, Length;
        public float Delay, Rate;
        public bool Used, Waiting, AtOnce;
        public double Start;
    }

    readonly List<Number> m_view_list = [];
    int _created;

    /// <summary>Where numbers live.</summary>
    public required UiRect Space { get; init; }

    /// <summary>A number, or the word for a miss, at a point of the world; answers the id by which it is started.</summary>
    public int Create(int value, NumberKind kind, bool critical, Vector3 at, float delay, float rate)
    {
        var number = m_view_list.Find(static number => !number.Used);
        if (number == null)
            m_view_list.Add(number = new Number(Space.Box("number").Sized(0, 0)));
        (number.Id, number.Used, number.Waiting, number.Delay, number.Rate) = (++_created, true, true, delay, rate);
        number.Motion = critical ? Big : kind == NumberKind.SpRecovery ? Small : Usual;
        number.Box.Object.WorldPosition = at;
        if (kind == NumberKind.Miss)
            Write(number, "miss");
        else
            Write(number, Math.Abs((long)value), kind switch
            {
                NumberKind.HpRecovery => "digit_hp_",
                NumberKind.SpRecovery => "digit_sp_",
                _ => critical ? "digit_break_" : "digit_",
            });
        (number.Mark.Enabled, number.Mark.Color) = (critical, Color.Clear);
        return number.Id;
    }

    /// <summary>Starts a number that waits. With <paramref name="wait_cancel"/> all of it comes now, else one digit after the other.</summary>
    public void PlayWaitingAnimation(int id, bool wait_cancel)
    {
        if (Find(id) is not { Waiting: true } number)
            return;
        (number.Waiting, number.AtOnce) = (false, wait_cancel);
        number.Start = Engine.Current.Time.Now + (wait_cancel ? 0 : number.Delay);
    }

    public bool IsWaiting(int id) => Find(id) is { Waiting: true };
    public bool CheckPlayEnd(int id) => Find(id) == null;

    /// <summary>Numbers run on while everything else waits.</summary>
    protected override void Step()
    {
        foreach (var number in m_view_list)
            if (number is { Used: true, Waiting: false })
                Play(number);
    }

    Number? Find(int id)
    {
        foreach (var number in m_view_list)
            if (number.Used && number.Id == id)
                return number;
        return null;
    }

    static void Play(Number number)
    {
        var playTime = Motion.PlayTime * number.Rate;
        var over = true;
        for (var i = 0; i < number.Length; i++)
        {
            var begun = Engine.Current.Time.Now - number.Start - (number.AtOnce ? 0 : DigitDelayTime * i * number.Rate);
            var progress = playTime > 0 ? (float)(begun / playTime) : 1;
            over &= progress >= 1;
            var digit = number.Digits[i];
            var rect = digit.Object.Rect;
            digit.Color = Color.White.WithAlpha(progress < 0 ? 0 : Motion.Alpha[progress]);
            rect.AnchoredPosition = rect.AnchoredPosition with { Y = number.Motion.Jump * Motion.Height[progress] };
            digit.Object.Scale = new Vector2(number.Motion.Size * Motion.Scale[progress]);
        }
        if (number.Mark.Enabled)
            ShowMark(number, playTime > 0 ? (float)((Engine.Current.Time.Now - number.Start) / playTime) : 1);
        if (!over)
            return;
        number.Used = false;
        number.Box.Object.Active = false;
    }

    static void ShowMark(Number number, float progress)
    {
        number.Mark.Color = Color.White.WithAlpha(progress < 0 ? 0 : Motion.Alpha[progress]);
        number.Mark.Object.Scale = new Vector2(MarkScale * Motion.Scale[progress]);
        number.Mark.Object.Rect.AnchoredPosition = new Vector2(0, number.Motion.Jump * Motion.Height[progress]);
    }

    static void Write(Number number, long value, string digits)
    {
        number.Length = 0;
        do
        {
            Add(number, $"{digits}{value % 10}");
            value /= 10;
        }
        while (value > 0);
        // The ones are the first digit, and stand at the right.
        var width = number.Digits[0].Object.Rect.Size.X * number.Motion.Size;
        for (var i = 0; i < number.Length; i++)
            number.Digits[i].Object.Rect.AnchoredPosition = new Vector2(width * ((number.Length - 1) / 2f - i), 0);
    }

    static void Write(Number number, string word)
    {
        number.Length = 0;
        Add(number, word);
        number.Digits[0].Object.Rect.AnchoredPosition = Vector2.Zero;
    }

    static void Add(Number number, string piece)
    {
        number.Box.Object.Active = true;
        if (number.Digits.Count == number.Length)
            number.Digits.Add(number.Box.Box("digit").Object.Add<Image>());
        var digit = number.Digits[number.Length++];
        digit.Sprite = Skin.Current[piece];
        digit.SetNativeSize();
        digit.Color = Color.Clear;
    }
}
