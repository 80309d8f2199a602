using Korvalo.Engine.Maths;

namespace Korvalo.Forge.Levels;

/// <summary>How fast a stock bike gets, and how fast it must be, in km/h and metres.</summary>
internal static class Speeds
{
    private const float Gravity = 9.81f;

    /// <summary>Metres per second squared at full gas: 90 km/h in 3 s.</summary>
    private const float Pull = 8f;

    private const float Top = 98f;

    /// <summary>The speed after so many metres of full gas.</summary>
    public static float AfterRun(float speed, float length) =>
        MathF.Min(Top, MathF.Sqrt(speed * speed / (3.6f * 3.6f) + 2f * Pull * MathF.Max(0f, length)) * 3.6f);

    /// <summary>The speed from which so many metres of full gas lead to a wanted one.</summary>
    public static float BeforeRun(float wanted, float length) =>
        MathF.Sqrt(MathF.Max(0f, wanted * wanted / (3.6f * 3.6f) - 2f * Pull * length)) * 3.6f;

    /// <summary>The metres of full gas that a speed takes from another.</summary>
    public static float GetRunUp(float from, float to) => MathF.Max(0f, (to * to - from * from) / (3.6f * 3.6f * 2f * Pull));

    /// <summary>The least speed that carries a bike over a gap; none is enough where it can't rise to the far edge.</summary>
    /// <param name="drop">How much lower the far edge lies.</param>
    /// <param name="kick">Degrees that the near edge points up.</param>
    public static float ToFly(float gap, float drop, float kick)
    {
        float angle = kick * Rotations.ToRadians;
        float fall = gap * MathF.Tan(angle) + drop;
        if (fall <= 0f) return float.PositiveInfinity;
        return MathF.Sqrt(Gravity * gap * gap / (2f * MathF.Cos(angle) * MathF.Cos(angle) * fall)) * 3.6f;
    }
}
