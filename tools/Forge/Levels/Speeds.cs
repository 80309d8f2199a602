using Korvalo.Engine.Maths;
using Korvalo.Game.Bikes;

namespace Korvalo.Forge.Levels;

/// <summary>How fast a stock bike gets, and how fast it must be, in km/h and metres.</summary>
public static class Speeds
{
    /// <summary>Metres per second squared at full gas: 90 km/h in 3 s.</summary>
    private const float Pull = 8f;

    private const float Top = 98f;

    private static readonly PhysicsHAXParameters Flight = new();

    /// <summary>The speed after so many metres of full gas.</summary>
    public static float AfterRun(float speed, float length) =>
        MathF.Min(Top, MathF.Sqrt(speed * speed / (3.6f * 3.6f) + 2f * Pull * MathF.Max(0f, length)) * 3.6f);

    /// <summary>The speed from which so many metres of full gas lead to a wanted one.</summary>
    public static float BeforeRun(float wanted, float length) =>
        MathF.Sqrt(MathF.Max(0f, wanted * wanted / (3.6f * 3.6f) - 2f * Pull * length)) * 3.6f;

    /// <summary>The metres of full gas that a speed takes from another.</summary>
    public static float GetRunUp(float from, float to) => MathF.Max(0f, (to * to - from * from) / (3.6f * 3.6f * 2f * Pull));

    /// <summary>The least speed that carries a bike over a gap; infinite where none does.</summary>
    /// <param name="drop">How much lower the far edge lies.</param>
    /// <param name="kick">Degrees that the near edge points up.</param>
    public static float ToFly(float gap, float drop, float kick)
    {
        for (float speed = 5f; speed <= Top; speed += 1f)
        {
            if (FlyTo(gap, speed / 3.6f, kick * Rotations.ToRadians) > -drop) return speed;
        }

        return float.PositiveInfinity;
    }

    /// <summary>The height at which a bike passes a place ahead, from where it left the ground.</summary>
    private static float FlyTo(float distance, float speed, float angle)
    {
        const float step = 0.02f;
        (float ahead, float up) = (speed * MathF.Cos(angle), speed * MathF.Sin(angle));
        (float way, float height) = (0f, 0f);
        while (way < distance && height > -100f)
        {
            up -= (9.81f + Flight.ExtraFall) * step;
            (ahead, up) = (ahead * (1f - Flight.DragInAir * step), up * (1f - Flight.DragInAir * step));
            way += ahead * step;
            height += up * step;
        }

        return height;
    }
}
