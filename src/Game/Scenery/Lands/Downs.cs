using System.Numerics;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Long soft hills before the sky.</summary>
internal static class Downs
{
    private const float Height = 36f;

    /// <param name="level">The height of the far row without its hills.</param>
    public static LandShape Shape((float From, float To) across, (float From, float To) along, Func<float, float, float> level, float size, int seed)
    {
        return Landforms.Hills(across, along, 9f, HeightAt, Paint);

        float HeightAt(float x, float z) =>
            level(x, z) - 12f + Height * size * (0.5f + 0.5f * Landforms.Wave(x, z, 75f, seed)) + MathF.Max(0f, -x - 150f) * 0.08f;

        string Paint(Vector3 place) => Landforms.Wave(place.X, place.Z, 26f, seed + 5f) > 0.1f ? "ridge_top" : "ridge";
    }
}
