using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Cameras.Zones;

/// <summary>What cameras in levels look at: the player's bike or, when a drive is shown, that one.</summary>
/// <param name="IsShown">It is a recorded drive.</param>
internal readonly record struct RiddenBike(Vector3 Position, Quaternion Heading, bool IsAlive, bool IsShown)
{
    /// <summary>None before the first bike, and between two of them.</summary>
    public static RiddenBike? Find()
    {
        LevelController? run = LevelController.Instance;
        if (run?.PlayerBike is { } bike) return new RiddenBike(bike.LookAtPosition, Rotations.Look(bike.LevelForward), bike.IsAlive, IsShown: false);
        if (run is { GameType: GameType.Repaly, ReplayGhost: { } ghost }) return new RiddenBike(ghost.Position, Rotations.Look(ghost.LevelForward), IsAlive: true, IsShown: true);
        return null;
    }

    /// <summary>The player's bike, if a collider is a part of it and its rider hasn't crashed.</summary>
    public static bool IsLiving(Engine.Physics.Collider other) => Shell.Helpers.GetBike(other.Object) is { IsAlive: true };
}
