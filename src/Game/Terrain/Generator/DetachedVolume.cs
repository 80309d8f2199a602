/*
 * Builds a closed surface around the line between a volume's two ends. TraceProfile gives half an
 * outline, which BuildDetachedVolume turns around the axis, one ring of corners for each outline
 * point, and AddRing joins each ring to the one before. AddRing finds corners by number alone, so
 * it needs a body that began empty and around + 1 corners in each ring.
 */
using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>Makes a ball or rod that can be seen and ridden on.</summary>
internal static class DetachedVolume
{
    public static SurfaceBody BuildDetachedVolume(VolumeBody volume, in SurfaceTiles tiles)
    {
        int accuracy = volume.EffectiveVolumeAccuracy;
        int around = Math.Max(6, 2 * accuracy);
        List<Vector2> profile = TraceProfile(volume, Math.Max(2, (accuracy + 1) / 2));
        Vector3 axis = (volume.From - volume.To).ToDirection();
        if (axis == Vector3.Zero) axis = Vector3.UnitY;
        // An almost upright axis is crossed with z, as its product with y would be close to zero.
        Vector3 first = Vector3.Cross(axis, MathF.Abs(axis.Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY).ToDirection();
        Vector3 second = Vector3.Cross(first, axis);
        int tilesAround = tiles.CountAround(MathF.Tau * volume.Radius);

        var body = new SurfaceBody();
        float length = 0f;
        for (int row = 0; row < profile.Count; row++)
        {
            if (row > 0) length += Vector2.Distance(profile[row - 1], profile[row]);
            // The last corner lies exactly on the first, since i % around is 0 again, but has its
            // own u, so that the texture doesn't run backwards across the seam.
            for (int i = 0; i <= around; i++)
            {
                (float sine, float cosine) = MathF.SinCos(i % around * MathF.Tau / around);
                Vector3 aside = (first * cosine + second * sine) * profile[row].Y;
                var uv = new Vector2(tilesAround * i / (float)around, length / tiles.Depth);
                body.Add(volume.Centre + axis * profile[row].X + aside, tiles.InColumn(uv));
            }

            if (row > 0) AddRing(body, row, around, hasTip: row == 1, hasEnd: row == profile.Count - 1);
        }

        return body;
    }

    /// <summary>Half of its outline from tip to tip: along the axis, and away from it.</summary>
    private static List<Vector2> TraceProfile(VolumeBody volume, int quarter)
    {
        float half = Vector3.Distance(volume.From, volume.To) / 2f;
        var profile = new List<Vector2>();
        for (int i = 0; i <= quarter; i++) profile.Add(At(i) + new Vector2(half, 0f));
        // A rod has step quarter twice, once at each end of its straight part; for a ball that
        // would double the widest ring. With quarter 2 this makes 6 rows or 5.
        for (int i = half > 0.00001f ? 0 : 1; i <= quarter; i++) profile.Add(At(quarter + i) - new Vector2(half, 0f));
        return profile;

        Vector2 At(int step)
        {
            // Both tips are one point each, to the last digit.
            if (step % (2 * quarter) == 0) return new Vector2(step == 0 ? volume.Radius : -volume.Radius, 0f);
            (float sine, float cosine) = MathF.SinCos(step * MathF.PI / (2f * quarter));
            return new Vector2(cosine, sine) * volume.Radius;
        }
    }

    private static void AddRing(SurfaceBody body, int row, int around, bool hasTip, bool hasEnd)
    {
        for (int i = 0; i < around; i++)
        {
            int upper = (row - 1) * (around + 1) + i, lower = upper + around + 1;
            // At a tip the whole ring is one point, so this triangle would have no area.
            if (!hasTip) body.Triangles.AddRange([upper, upper + 1, lower]);
            if (!hasEnd) body.Triangles.AddRange([lower, upper + 1, lower + 1]);
        }
    }
}
