using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Roads.Extending;

/// <summary>
/// A field of bumps that corners are pushed by. It knows only places, so that corners at the same place stay together, and no gap opens.
/// </summary>
/// <param name="Reach">How far corners are pushed at most along each axis.</param>
/// <param name="Size">About as wide is one bump; more than 0.</param>
/// <param name="Spacing">How far apart corners may be to follow the bumps well; 0 where those that are there suffice.</param>
public readonly record struct Bumps(Vector3 Reach, float Size, float Spacing, int Seed)
{
    private const int NOISE_MAX_ROWS_PER_AXIS = 256;

    /// <summary>Gives each axis a pattern of its own.</summary>
    private static readonly Vector3[] NOISE_AXIS_OFFSETS = [Vector3.Zero, new(71.3f, 19.7f, 43.1f), new(-37.9f, 88.1f, 12.3f)];

    /// <summary>Where in the endless field the pattern of a seed begins.</summary>
    public static Vector3 NoiseSeedOffset(int seed) => new Vector3(1.731f, 2.417f, 0.913f) * (seed % 1000);

    /// <summary>Where rows of corners are needed between two ends: evenly spread, and never farther apart than the spacing.</summary>
    public static float[] DetailPlanes(float min, float max, float spacing)
    {
        float range = max - min;
        if (!(spacing > 0f && spacing < range)) return [];
        int count = (int)MathF.Min(MathF.Ceiling(range / spacing) - 1f, NOISE_MAX_ROWS_PER_AXIS);
        return [.. Enumerable.Range(1, count).Select(i => min + i * range / (count + 1))];
    }

    /// <summary>How far a corner at a place is pushed.</summary>
    public Vector3 OffsetAt(Vector3 place)
    {
        Vector3 start = place / Size + NoiseSeedOffset(Seed);
        Vector3 offset = Vector3.Zero;
        for (int axis = 0; axis < 3; axis++)
        {
            if (Reach[axis] != 0f) offset[axis] = Reach[axis] * Noise.Simplex(start + NOISE_AXIS_OFFSETS[axis]);
        }

        return offset;
    }
}
