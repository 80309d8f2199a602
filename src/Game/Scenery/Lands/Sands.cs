using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Dunes that one wind has blown: long crests, with a bright side and one in the shade.</summary>
internal static class Sands
{
    /// <summary>Metres from crest to crest.</summary>
    private const float Distance = 42f;

    private const float FarDistance = 130f;

    /// <summary>The height of dunes near a track, from -1 to 1.</summary>
    public static float Wave(float x, float z, float seed) => 2f * Crest(x, z, Distance, seed) - 1f;

    /// <summary>Whether the light falls on that side of a dune.</summary>
    /// <param name="height">The land's height by x and z.</param>
    public static bool IsBright(Func<float, float, float> height, float x, float z) => height(x, z + 0.6f) <= height(x, z - 0.6f);

    /// <summary>A row of dunes as high as hills, before the sky.</summary>
    public static LandShape ShapeFar((float From, float To) across, (float From, float To) along, Func<float, float, float> level, float size, float seed)
    {
        return Landforms.Hills(across, along, 9f, Height, place => IsBright(Height, place.X, place.Z) ? "ridge_top" : "ridge");

        float Height(float x, float z)
        {
            // They begin as low as the land before them ends.
            float share = Numbers.SmoothStep((across.To - x) / 50f);
            return level(x, z) - 6f + share * size * (34f * Crest(x, z, FarDistance, seed) + 5f * Landforms.Wave(x, z, 50f, seed));
        }
    }

    /// <summary>From 0 in the hollows to 1: a long slope up with the wind, and a short one down.</summary>
    private static float Crest(float x, float z, float distance, float seed)
    {
        const float lee = 0.34f;
        float way = (z * 0.85f + x * 0.55f + distance * 0.4f * Landforms.Wave(x, z, distance * 1.4f, seed)) / distance;
        way -= MathF.Floor(way);
        return way < lee ? MathF.Sin(way / lee * MathF.PI * 0.5f) : 1f - Numbers.SmoothStep((way - lee) / (1f - lee));
    }
}
