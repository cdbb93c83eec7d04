namespace Fernway.Frame;

/// <summary>Switches packed into words: bit n lies in word n / 32.</summary>
public static partial class Util
{
    public static bool BitCheck(ReadOnlySpan<int> bits, int number) => (bits[number >> 5] & 1 << number) != 0;
    public static void BitOn(Span<int> bits, int number) => bits[number >> 5] |= 1 << number;
    public static void BitOff(Span<int> bits, int number) => bits[number >> 5] &= ~(1 << number);
}
