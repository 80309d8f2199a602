using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Building;

/// <summary>Two legs that spread from one place, with braces between them that cross each other. Angles in degrees.</summary>
/// <param name="Ahead">Where the first leg spreads to. All directions have a length of 1.</param>
/// <param name="Right">What the legs spread about.</param>
/// <param name="Down">Where the braces follow each other.</param>
/// <param name="Length">Metres of each leg.</param>
/// <param name="Angle">Between a leg and the way down.</param>
/// <param name="Spacing">Metres from brace to brace.</param>
/// <param name="Slope">Of the braces.</param>
internal readonly record struct Fork(Vector3 Ahead, Vector3 Right, Vector3 Down, float Length, float Angle, float Spacing, float Slope)
{
    public IEnumerable<(Vector3 From, Vector3 To)> GetBeams(Vector3 top)
    {
        yield return (top, top + Ahead.TurnAbout(-Right, Angle - 90f) * Length);
        yield return (top, top + Ahead.TurnAbout(-Right, -90f - Angle) * Length);

        // A little beside each other, so that they don't flicker where they cross.
        Vector3 aside = Right * -0.01f;
        Vector3 falling = Ahead.TurnAbout(Right, Slope), rising = Ahead.TurnAbout(Right, -Slope);
        for (float down = Spacing; down < Length; down += Spacing)
        {
            float opposite = down * Sine(Angle);
            float upper = opposite / Sine(90f - Angle + Slope), lower = opposite / Sine(90f - Angle - Slope);
            Vector3 middle = top + Down * down;
            yield return (middle - falling * upper + aside, middle + falling * lower + aside);
            yield return (middle + rising * upper + aside * 2f, middle - rising * lower + aside * 2f);
        }
    }

    private static float Sine(float degrees) => MathF.Sin(degrees * Rotations.ToRadians);
}
