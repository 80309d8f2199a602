using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>A ball or rod to shape a surface with: all points within a radius of its core. Its numbers are sound.</summary>
/// <param name="From">One end of the core; for a ball both are its middle.</param>
public sealed record VolumeBody(Vector3 From, Vector3 To, float Radius)
{
    /// <summary>In metres: the smallest cells that a volume gets.</summary>
    public const float VOLUME_MIN_STEP = 0.1f;

    private const int VOLUME_UNSET_ACCURACY = 8;

    public float Blend { get; init; } = 1f;

    public bool LimitToBlend { get; init; }

    public int Accuracy { get; init; } = 12;

    public bool Carve { get; init; }

    public bool Separate { get; init; }

    public bool PunchThrough { get; init; }

    /// <summary>In metres: cells are at least this large.</summary>
    public float LeastStep { get; init; } = VOLUME_MIN_STEP;

    public float HighestPoint => MathF.Max(From.Y, To.Y) + Radius;

    public float LowestPoint => MathF.Min(From.Y, To.Y) - Radius;

    public Vector3 Centre => (From + To) / 2f;

    /// <summary>The half size of its core seen from above, across and along.</summary>
    public Vector2 FootprintExtents => new(MathF.Abs(From.X - To.X) / 2f, MathF.Abs(From.Z - To.Z) / 2f);

    private float CoreLength => Vector3.Distance(From, To);

    /// <summary>It hovers over the surface, which only swells up towards it.</summary>
    public bool IsDetached => Separate && !Carve;

    public bool TouchesSurface => !IsDetached || !LimitToBlend;

    public int EffectiveVolumeAccuracy => Accuracy < 3 ? VOLUME_UNSET_ACCURACY : Accuracy;

    /// <summary>In metres: the size of the cells that the surface has under it.</summary>
    public float VolumeStep => MathF.Max(LeastStep, 2f * Radius / EffectiveVolumeAccuracy);

    /// <summary>How far it stands out of the surface to the side that it pushes it.</summary>
    public float RiseFrom(float surface) => Carve ? surface - LowestPoint : HighestPoint - surface;

    /// <summary>How far from its core it changes a surface that it stands out of so far.</summary>
    public float ReachFrom(float rise)
    {
        if (!TouchesSurface) return 0f;
        if (LimitToBlend) return Radius + Blend;
        return Radius + Blend + MathF.Max(0f, IsDetached ? rise - Radius - Blend : rise);
    }

    /// <summary>False for most places that are farther from its core, seen from above. It is quick, for surfaces with many volumes.</summary>
    public bool IsNear(float x, float z, float reach) =>
        x > MathF.Min(From.X, To.X) - reach && x < MathF.Max(From.X, To.X) + reach
        && z > MathF.Min(From.Z, To.Z) - reach && z < MathF.Max(From.Z, To.Z) + reach;

    public VolumeColumn SampleColumn(float x, float z)
    {
        var start = new Vector2(From.X, From.Z);
        Vector2 way = new Vector2(To.X, To.Z) - start;
        Vector2 aside = new Vector2(x, z) - start;
        float lengthSquared = way.LengthSquared();
        float place = lengthSquared > 1e-12f ? Numbers.Clamp01(Vector2.Dot(aside, way) / lengthSquared) : 0f;
        float distance = (aside - way * place).Length();

        (float low, float high) = (float.MaxValue, float.MinValue);
        AddSphereSpan(From, x, z, ref low, ref high);
        AddSphereSpan(To, x, z, ref low, ref high);
        AddRodSpan(aside, ref low, ref high);
        return low <= high
            ? new VolumeColumn(distance, (low + high) / 2f, (high - low) / 2f)
            : new VolumeColumn(distance, float.Lerp(From.Y, To.Y, place), 0f);
    }

    /// <summary>How far it pushes the surface at a place, up or down. Less than nothing beyond the foot of its slope.</summary>
    /// <param name="surface">The height of the surface without volumes.</param>
    /// <param name="fillet">Metres within which that meets the surface softly.</param>
    public float PushAt(in VolumeColumn column, float surface, out float fillet)
    {
        if (IsDetached)
        {
            float below = LowestPoint - surface;
            fillet = Math.Clamp(below - Blend, 0f, Blend);
            return VolumeSwellHeight(column.Distance, below);
        }

        fillet = Math.Clamp(RiseFrom(surface), 0f, Blend);
        float middle = Carve ? surface - column.Middle : column.Middle - surface;
        return LimitToBlend ? VolumeSurfaceHeightLocal(column, middle) : VolumeSurfaceHeight(column, middle);
    }

    /// <summary>Its own shape, and slopes of 45 degrees around it.</summary>
    private float VolumeSurfaceHeight(in VolumeColumn column, float middle) =>
        column.Distance < Radius ? middle + column.Half : middle - (column.Distance - Radius);

    /// <summary>Its own shape, which ends within the blend.</summary>
    private float VolumeSurfaceHeightLocal(in VolumeColumn column, float middle)
    {
        if (column.Distance < Radius) return middle + column.Half;
        return Blend <= 0.00001f ? 0f : middle * MathF.Max(0f, 1f - (column.Distance - Radius) / Blend);
    }

    /// <summary>The surface keeps away from what hovers over it.</summary>
    private float VolumeSwellHeight(float distance, float below) => below - Blend - MathF.Max(0f, distance - Radius);

    private void AddSphereSpan(Vector3 centre, float x, float z, ref float low, ref float high)
    {
        float squared = Radius * Radius - (new Vector2(x, z) - new Vector2(centre.X, centre.Z)).LengthSquared();
        if (squared <= 0f) return;
        float half = MathF.Sqrt(squared);
        Widen(centre.Y - half, centre.Y + half, ref low, ref high);
    }

    /// <summary>The part between the round ends.</summary>
    /// <param name="aside">From the core's first end to the line, seen from above.</param>
    private void AddRodSpan(Vector2 aside, ref float low, ref float high)
    {
        float length = CoreLength;
        if (length <= 1e-6f) return;
        Vector3 axis = (To - From) / length;
        float level = 1f - axis.Y * axis.Y;
        float squared = aside.LengthSquared() - Radius * Radius;
        if (level <= 1e-6f)
        {
            if (squared <= 0f) Widen(MathF.Min(From.Y, To.Y), MathF.Max(From.Y, To.Y), ref low, ref high);
            return;
        }

        // Heights above the first end at which the line enters and leaves an endless rod.
        float along = aside.X * axis.X + aside.Y * axis.Z;
        float middle = along * axis.Y / level;
        float root = middle * middle - (squared - along * along) / level;
        if (root < 0f) return;
        (float from, float to) = (middle - MathF.Sqrt(root), middle + MathF.Sqrt(root));

        // And those at which it passes the rod's ends.
        if (MathF.Abs(axis.Y) > 1e-6f)
        {
            (float first, float last) = (-along / axis.Y, (length - along) / axis.Y);
            (from, to) = (MathF.Max(from, MathF.Min(first, last)), MathF.Min(to, MathF.Max(first, last)));
        }
        else if (along < 0f || along > length)
        {
            return;
        }

        if (from <= to) Widen(From.Y + from, From.Y + to, ref low, ref high);
    }

    private static void Widen(float from, float to, ref float low, ref float high) => (low, high) = (MathF.Min(low, from), MathF.Max(high, to));
}
