using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>What all volumes together do to the height of a surface at one place, in metres.</summary>
/// <param name="Hill">How far they lift it.</param>
/// <param name="Carved">How far they lower it.</param>
/// <param name="Punched">How far those of them lower it that may go right through.</param>
public readonly record struct VolumeHeights(float Hill, float Carved, float Punched)
{
    public float Displacement => Hill - Carved;

    /// <param name="surface">The height there without volumes.</param>
    public static VolumeHeights VolumeDisplacementAt(IReadOnlyList<VolumeBody> volumes, float x, float z, float surface)
    {
        (float hill, float carved, float punched) = (0f, 0f, 0f);
        foreach (VolumeBody volume in volumes)
        {
            if (!volume.TouchesSurface) continue;
            float reach = volume.ReachFrom(volume.RiseFrom(surface));
            if (!volume.IsNear(x, z, reach)) continue;
            VolumeColumn column = volume.SampleColumn(x, z);
            if (column.Distance >= reach) continue;
            float push = volume.PushAt(column, surface, out float fillet);
            if (!volume.Carve)
            {
                hill = SmoothMax(hill, push, fillet);
                continue;
            }

            carved = SmoothMax(carved, push, fillet);
            if (volume.PunchThrough) punched = SmoothMax(punched, push, fillet);
        }

        return new VolumeHeights(hill, carved, punched);
    }

    /// <summary>The larger of both, rounded off where they are nearer to each other than the width.</summary>
    public static float SmoothMax(float a, float b, float width)
    {
        if (width <= 0.00001f) return MathF.Max(a, b);
        float share = Numbers.Clamp01(0.5f + (b - a) / (2f * width));
        return a + (b - a) * share + width * share * (1f - share);
    }
}
