using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering.Effects;

/// <summary>What moves all particles of a system in a frame, in the system's space.</summary>
internal readonly ref struct ParticleForces
{
    /// <summary>Metres per second gained in a second.</summary>
    public required Vector3 Gravity { get; init; }

    /// <summary>Metres per second on top of each particle's own.</summary>
    public required Vector3 Drift { get; init; }

    /// <summary>Share of the speed that the air takes in a second.</summary>
    public required float Drag { get; init; }

    /// <summary>Factor of the speed over a life.</summary>
    public required Curve? Pace { get; init; }

    public required ParticleFloor? Floor { get; init; }

    /// <summary>Its middle.</summary>
    public required Vector3 FloorPlace { get; init; }

    public required float FloorReach { get; init; }

    /// <summary>Away from the floor.</summary>
    public required Vector3 FloorUp { get; init; }
}
