namespace Korvalo.Engine.Rendering.Effects;

/// <summary>How the sheets or meshes of particles are turned.</summary>
public enum ParticleFacing
{
    /// <summary>Towards the camera.</summary>
    Camera,

    /// <summary>Along their flight, and stretched by their speed.</summary>
    Flight,

    /// <summary>Each about an axis of its own, as things tumble.</summary>
    Free,

    /// <summary>Flat on the ground below the object.</summary>
    Ground,
}
