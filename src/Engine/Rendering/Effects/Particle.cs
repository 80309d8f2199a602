using System.Numerics;

namespace Korvalo.Engine.Rendering.Effects;

/// <summary>One flying thing, in the space of its system.</summary>
internal struct Particle
{
    public Vector3 Place;
    public Vector3 Velocity;

    /// <summary>Along each axis, in metres.</summary>
    public Vector3 Size;

    /// <summary>Amounts of light and opacity.</summary>
    public Vector4 Colour;

    /// <summary>What it turns about if it tumbles freely.</summary>
    public Vector3 Axis;

    /// <summary>In radians.</summary>
    public float Angle;

    /// <summary>In radians per second.</summary>
    public float Spin;

    /// <summary>In seconds.</summary>
    public float Age;

    /// <summary>In seconds.</summary>
    public float Lifetime;

    public readonly float Progress => Age / Lifetime;
}
