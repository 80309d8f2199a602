namespace Korvalo.Engine.Cameras;

/// <summary>What a virtual camera lends the real one besides its pose.</summary>
public struct Lens()
{
    /// <summary>Upright opening in degrees.</summary>
    public float FieldOfView = 40f;

    public float NearDistance = 0.1f;

    public float FarDistance = 1000f;

    public ProjectionOverride ProjectionOverride = ProjectionOverride.None;

    public static Lens Blend(in Lens a, in Lens b, float t) => b with
    {
        FieldOfView = float.Lerp(a.FieldOfView, b.FieldOfView, t),
        NearDistance = float.Lerp(a.NearDistance, b.NearDistance, t),
        FarDistance = float.Lerp(a.FarDistance, b.FarDistance, t),
    };
}
