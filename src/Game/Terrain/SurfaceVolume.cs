using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain.Generator;

namespace Korvalo.Game.Terrain;

/// <summary>A ball or rod that a surface is shaped with: it lifts a hill, or leaves a pit.</summary>
public sealed class SurfaceVolume
{
    private const float Farthest = 20000f;
    private const int FinestAccuracy = 200;

    /// <summary>Where its middle lies, as the surface does before any path bends it: that begins at height 0.</summary>
    public Vector3 Center = new(0f, -1.8f, 0f);

    public VolumeShape Shape = VolumeShape.Ball;

    /// <summary>In metres; 0 for no volume at all.</summary>
    public float Radius = 3f;

    /// <summary>Metres from tip to tip, for a <see cref="VolumeShape.Capsule"/>.</summary>
    public float Length = 8f;

    /// <summary>Degrees that a capsule is turned; one that isn't stands upright.</summary>
    public Vector3 Orientation;

    /// <summary>In metres: how softly it meets the surface.</summary>
    public float Blend = 1f;

    /// <summary>Ends at <see cref="Blend"/> beside the volume, in place of slopes of 45 degrees.</summary>
    public bool LimitToBlend;

    /// <summary>How many cells the surface has across the volume; under 3 for the usual number.</summary>
    public int Accuracy = 12;

    /// <summary>Leaves a pit.</summary>
    public bool Carve;

    /// <summary>Is a piece of its own. With <see cref="Carve"/> it is a hollow, and the surface above it stays as a lid.</summary>
    public bool Separate;

    /// <summary>Lets a pit that is deeper than its block go right through.</summary>
    public bool PunchThrough;

    /// <summary>None where it has no size.</summary>
    internal VolumeBody? ToSafe(SafeNumbers values)
    {
        float radius = Keep(nameof(Radius), Radius, -Farthest);
        if (radius <= 0.0001f) return null;
        Vector3 centre = KeepAll(nameof(Center), Center);
        float coreHalfLength = Shape == VolumeShape.Capsule ? MathF.Max(0f, Keep(nameof(Length), Length, 0f) / 2f - radius) : 0f;
        Vector3 turn = Shape == VolumeShape.Capsule ? KeepAll(nameof(Orientation), Orientation) : Vector3.Zero;
        Vector3 core = Vector3.Transform(Vector3.UnitY * coreHalfLength, Rotations.FromEuler(turn));
        return new VolumeBody(centre + core, centre - core, radius)
        {
            Blend = Keep(nameof(Blend), Blend, 0f),
            LimitToBlend = LimitToBlend,
            Accuracy = values.Keep(nameof(Accuracy), Accuracy, int.MinValue, FinestAccuracy),
            Carve = Carve,
            Separate = Separate,
            PunchThrough = PunchThrough,
        };

        float Keep(string name, float value, float least) => values.Keep(name, value, least, Farthest);

        Vector3 KeepAll(string name, Vector3 value) =>
            new(Keep(name, value.X, -Farthest), Keep(name, value.Y, -Farthest), Keep(name, value.Z, -Farthest));
    }
}
