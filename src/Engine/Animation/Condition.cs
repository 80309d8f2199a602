using System.Globalization;

namespace Korvalo.Engine.Animation;

/// <summary>One of the things that must hold for a way to open.</summary>
/// <param name="Sign">The parameter has to lie above (1) or below (-1) the number.</param>
internal readonly record struct Condition(int Parameter, int Sign, float Number)
{
    public static Condition[] Read(string text) =>
        [.. text.Split('&', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(ReadOne)];

    public bool Holds(float value) => Sign > 0 ? value > Number : value < Number;

    private static Condition ReadOne(string text)
    {
        if (text.StartsWith('!')) return new Condition(Animator.IdOf(text[1..].Trim()), -1, 0.5f);
        int sign = text.IndexOfAny(['<', '>']);
        if (sign < 0) return new Condition(Animator.IdOf(text), 1, 0.5f);
        float number = float.Parse(text.AsSpan(sign + 1), NumberStyles.Float, CultureInfo.InvariantCulture);
        return new Condition(Animator.IdOf(text[..sign].Trim()), text[sign] == '>' ? 1 : -1, number);
    }
}
