using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Green mountains with a beach around them, far out in the sea.</summary>
internal static class Isles
{
    /// <summary>Metres from one to the next.</summary>
    private const float Distance = 58f;

    /// <summary>Metres above the water where sand ends.</summary>
    private const float Beach = 2.2f;

    /// <param name="sea">The water's height there.</param>
    /// <param name="size">How high they stand: 1 is usual.</param>
    public static LandShape Shape((float From, float To) across, (float From, float To) along, Func<float, float, float> sea, float size, int seed)
    {
        Func<float, float, float> rise = Landforms.Peaks(Choose(across, along, size, seed));
        LandShape isles = Landforms.Hills(across, along, 6f, Height, Paint);
        isles.Remove(place => place.Y < sea(place.X, place.Z) - 2f);
        return isles;

        float Height(float x, float z) => sea(x, z) + rise(x, z) + 1.5f;

        string Paint(Vector3 place)
        {
            if (place.Y < sea(place.X, place.Z) + Beach) return "field";
            return rise(place.X, place.Z + 1f) < rise(place.X, place.Z - 1f) ? "ridge_top" : "ridge";
        }
    }

    private static (float X, float Z, float Tall, float Wide)[] Choose((float From, float To) across, (float From, float To) along, float size, int seed)
    {
        var random = new RandomSource(seed);
        var isles = new List<(float, float, float, float)>();
        for (float z = along.From; z < along.To; z += Distance * random.Between(0.5f, 1.5f))
        {
            // Every third one is a mountain, the others lie low before it.
            bool isTall = isles.Count % 3 == 0;
            float tall = isTall ? random.Between(38f, 56f) * size : random.Between(12f, 24f) * size;
            float wide = isTall ? random.Between(44f, 56f) : random.Between(26f, 36f);
            isles.Add((across.To - wide - 6f - random.Between(0f, isTall ? 90f : 40f), z, tall, wide));
        }

        return [.. isles];
    }
}
