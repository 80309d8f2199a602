using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels;

/// <summary>Where the player comes back to after a death.</summary>
public sealed class RideCheckpoint
{
    /// <summary>The room that a new bike needs is a ball this far above its place.</summary>
    private const float RoomHeight = 1f;

    private const float RoomRadius = 0.9f;
    private const float HighestLift = 2f;

    /// <summary>Metres between the bike and what it was lifted out of.</summary>
    private const float LiftMargin = 0.05f;

    /// <summary>Bikes pass through ghosts, who ride on meanwhile, and through what lies about.</summary>
    private const int InTheWay = ~((1 << Layers.Bike) | (1 << Layers.GhostBikes) | (1 << Layers.Trash));

    private readonly List<Collider> _obstacles = [];

    /// <summary>There is such a place.</summary>
    public bool IsReached { get; internal set; }

    /// <summary>How many checkpoints were touched.</summary>
    public int ReachedCount { get; internal set; }

    public Vector3 Position { get; private set; }

    public Quaternion Rotation { get; private set; } = Quaternion.Identity;

    /// <summary>The one that was touched last; none where the player comes back to another place.</summary>
    public CheckPoint? Last { get; internal set; }

    /// <summary>Keeps a place as it is.</summary>
    internal void Store(Vector3 position, Quaternion rotation) => (IsReached, Position, Rotation) = (true, position, rotation);

    /// <summary>Keeps a place beside the route as the one upon it where the rider would be.</summary>
    /// <param name="rider">Nobody, if a developer has jumped there.</param>
    internal void StoreOnRoute(Vector3 place, BikeController? rider, float sideways)
    {
        if (LevelPath.Instance is { IsInitialized: true, IsCurvedLevel: true } path)
        {
            PathPosition onRoute = path.SaveCheckpointPosition(place, rider?.PathTrackingId);
            Store(onRoute.Position with { Y = place.Y }, Rotations.About(Vector3.UnitY, rider?.YRotation ?? onRoute.Angle));
            return;
        }

        Store(place with { X = sideways }, Quaternion.Identity);
    }

    /// <summary>Lifts the place out of whatever has moved there.</summary>
    internal void MakeRoom(PhysicsWorld physics)
    {
        _obstacles.Clear();
        physics.CollectTouched(Position + new Vector3(0f, RoomHeight, 0f), RoomRadius, _obstacles, InTheWay, seesTriggers: false);
        if (_obstacles.Count == 0) return;

        float depth = _obstacles[0].WorldBounds.Max.Y - Position.Y;
        if (depth > 0f) Position += Vector3.UnitY * (depth > HighestLift ? HighestLift : depth + LiftMargin);
    }
}
