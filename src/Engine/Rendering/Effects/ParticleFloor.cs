namespace Korvalo.Engine.Rendering.Effects;

/// <summary>A flat ground below an object, on which its particles land.</summary>
public sealed class ParticleFloor
{
    /// <summary>In metres above the object's origin, along its own up.</summary>
    public float Height;

    /// <summary>Share of the speed that a bounce gives back.</summary>
    public float Bounce = 0.35f;

    /// <summary>Share of the speed along the ground that each touch takes.</summary>
    public float Friction = 0.3f;
}
