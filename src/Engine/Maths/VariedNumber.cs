namespace Korvalo.Engine.Maths;

/// <summary>A number that is drawn anew each time: one between two, or one that follows a curve over time.</summary>
public readonly record struct VariedNumber(float Least, float Most, Curve? Course = null)
{
    public static implicit operator VariedNumber(float value) => new(value, value);

    public static implicit operator VariedNumber(Curve course) => new(0f, 0f, course);

    /// <param name="time">Where on the curve, if there is one.</param>
    /// <param name="chance">0 for the least, 1 for the most.</param>
    public float At(float time, float chance) => Course?.At(time) ?? float.Lerp(Least, Most, chance);
}
