using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Rides;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Shell;

namespace Korvalo.Showroom;

/// <summary>Rides the player's bike over a stretch of a level by rule, and again from its start when he is through or has fallen.</summary>
internal sealed class TirelessRider : Component
{
    private const float SpawnHeight = 0.8f;

    /// <summary>Seconds that one sees of a fall.</summary>
    private const float Fall = 1.6f;

    /// <summary>Metres along z.</summary>
    public float From, To;

    /// <summary>Kilometres per hour.</summary>
    public float Pace = 50f;

    private BikeController? _bike;
    private RiderRule? _rule;
    private double _fallen;

    private static LevelController Run => LevelController.Instance!;

    protected override void OnStart() => Begin();

    protected override void OnFrame()
    {
        if (Run.PlayerBike.OrNull() is not { } bike) return;
        if (bike != _bike)
        {
            var hands = new BikeHands();
            (_bike, _rule, bike.Controls, _fallen) = (bike, new RiderRule(bike, hands) { WantedSpeed = Pace }, hands, 0d);
        }

        if (bike.IsAlive) _rule!.Act();
        else if (_fallen == 0d) _fallen = World.Clock.Time;
        if (bike.Position.Z > To || (_fallen > 0d && World.Clock.Time > _fallen + Fall)) Begin();
    }

    private void Begin()
    {
        // What players press then, so that no word about the fall stays.
        if (_fallen > 0d) InGameUIController.Instance!.OnCheckpointButtonClicked();
        var above = new Vector3(0f, 60f, From);
        float ground = World.Physics.RayCast(above, -Vector3.UnitY, 120f, out RayHit hit, Layers.WheelMask) ? hit.Point.Y : 0f;
        Run.DestroyPlayerBike();
        Run.SpawnBike(new Vector3(0f, ground + SpawnHeight, From), Quaternion.Identity, Run.MetaData!.Object, default);
        Run.SetReplayCheckpoint();
        Run.StartTheGame();
    }
}
