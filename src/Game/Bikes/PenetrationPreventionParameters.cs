using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>The short ray that notices a wheel sunk into the ground.</summary>
public sealed class PenetrationPreventionParameters
{
    public bool SkipPenetrationCheck;

    /// <summary>Degrees from straight down; negative looks ahead.</summary>
    public float RayAngle = -25f;

    /// <summary>Metres. A ray that reaches further takes a strut that is pressed hard, as in a loop, for a sunk wheel.</summary>
    public float RayLength = 0.22f;

    /// <summary>Metres that the ray starts behind its origin.</summary>
    public float StartOffset = 0.1f;

    /// <summary>Strength of the torque that lifts a sunk wheel of a bike with the newer physics.</summary>
    public float ExtraTorqueFactor = 1f;

    /// <summary>Starts the ray at a place of its own instead.</summary>
    public bool UseDirectionTransform;

    /// <summary>That place. The ray looks along its forward direction.</summary>
    public Transform? DirectionTransform;
}
