using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;

namespace Korvalo.Forge.Rides;

/// <summary>A bike that is put to the test on one kind of ground. It is made afresh for every ride.</summary>
public sealed record TrialBike(string Name, BikeStatValues Stats, Func<SceneObject> Create, GroundKind Ground)
{
    /// <summary>False with all upgrades.</summary>
    public bool IsNew { get; init; } = true;

    /// <summary>Told of every ride that ends, to draw it for example.</summary>
    public Action<TrialRide>? OnRideEnded { get; init; }

    public TrialYard CreateYard() => new(Ground);
}
