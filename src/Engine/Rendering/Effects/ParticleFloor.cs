namespace Korvalo.Engine.Rendering.Effects;

/// <summary>
/// A flat ground on which particles land. It lies as the solid ground below the object does when a round begins;
/// where there is none, at the object's feet.
/// </summary>
public sealed class ParticleFloor
{
    /// <summary>In metres around the object: beyond it they fall on, as off the edge of a track.</summary>
    public float Reach = 2.5f;

    /// <summary>Share of the speed that a bounce gives back.</summary>
    public float Bounce = 0.35f;

    /// <summary>Share of the speed along the ground that each touch takes.</summary>
    public float Friction = 0.3f;
}
