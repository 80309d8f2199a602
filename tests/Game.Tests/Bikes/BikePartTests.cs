/*
 * Checks two parts that act on a moving bike together: a ParentingZone that carries it along, and
 * a rider's collider that is on at low speed only. Moving the zone speeds the bike up, which in
 * turn has to switch the collider off.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;

namespace Korvalo.Game.Tests.Bikes;

public sealed class BikePartTests : IDisposable
{
    private readonly RideStage _ride = new();

    public void Dispose() => _ride.Dispose();

    [Fact]
    public void AZoneTakesTheBikeAlongAndARidersBodyIsThereAtLowSpeedOnly()
    {
        _ride.Spawn();
        _ride.Run.StartTheGame();
        var body = new BoxCollider { IsTrigger = true };
        _ride.Bike.Object.Children.Add(new SceneObject("body") { Components = { body, new ToggleCharacterBodyColliderDependingOnSpeed() } });
        // As wide as the ground, so the bike is inside from the start.
        var zone = new SceneObject("zone") { Components = { new BoxCollider { Size = new Vector3(900f), IsTrigger = true }, new ParentingZone() } };
        _ride.Game.Scene.Add(zone);
        _ride.Game.RunSeconds(1f);
        Assert.True(body.IsEnabled);

        // A long way in one step, so that it can be told from all else that moves a bike.
        float before = _ride.Bike.Velocity.Z;
        zone.Transform.LocalPosition += new Vector3(0f, 0f, 200f);
        _ride.Game.RunFrames(2);
        // The bike gains a limited speed, far less than a jump of 200 units would suggest.
        Assert.InRange(_ride.Bike.Velocity.Z - before, 3f, 4.2f);
        Assert.False(body.IsEnabled);
    }
}
