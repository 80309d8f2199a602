/*
 * Checks the changes that challenges make to a bike, its size and its bounce, and that it holds
 * still until the run begins. The tests work on a PlainRide, and the last one starts it in a state
 * other than running.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Tests.Bikes;

public sealed class BikeModifierTests
{
    [Theory]
    [InlineData(0f)]
    [InlineData(-1.5f)]
    [InlineData(float.PositiveInfinity)]
    [InlineData(float.NaN)]
    public void WhatIsNoSizeChangesNothing(float scale)
    {
        using var ride = new PlainRide();
        Assert.Throws<ArgumentOutOfRangeException>(() => ride.Bike.ScaleBike(scale));
        // Both values are compared exactly, so the scale must be refused before any part is
        // resized. NaN needs care there, as it fails every ordered comparison.
        Assert.Equal((0.33f, 1.35f), (ride.Bike.FrontWheel.Radius, Wheelbase(ride.Bike)));
    }

    [Fact]
    public void SizesMultiplyAndTheBikeStandsOnItsWheelsWithTheJumpItHad()
    {
        using var ride = new PlainRide();
        float jump = ride.Bike.Force.JumpForce;
        // Scales build on each other: 1.5 twice makes 2.25, so the wheelbase grows from 1.35 to
        // about 3.04.
        for (int i = 0; i < 2; i++) ride.Bike.ScaleBike(1.5f);
        ride.Hold(0f, 2f);
        Assert.Equal(1.35f * 2.25f, Wheelbase(ride.Bike), 0.001f);
        Assert.Equal(jump, ride.Bike.Force.JumpForce);
        Assert.True(ride.Bike is { IsAlive: true, AreBothWheelsOnGround: true });
        Assert.InRange(ride.Bike.Position.Y, 1.4f, 1.9f);
    }

    [Theory]
    [InlineData(3f, 8f)]
    [InlineData(0.6f, 0f)]
    public void OnlyHardLandingsBounceWhereBikesAreBouncy(float height, float speed)
    {
        using var ride = new PlainRide();
        // The threshold of 18 km/h is 5 units a second, and the two heights are chosen to land on
        // either side of it.
        ride.Bike.SetSuperBouncyEnabled(speedThresholdForBounceKmh: 18f, bounceVelocityRatio: 0.9f);
        ride.Bike.Body.Position += new Vector3(0f, height, 0f);
        float fastest = 0f;
        for (int i = 0; i < 70; i++)
        {
            ride.Game.RunFrames();
            // Only the highest upward speed is kept, and it starts from zero, so a landing without
            // a bounce leaves it near zero.
            fastest = MathF.Max(fastest, ride.Bike.Velocity.Y);
        }

        Assert.Equal(speed, fastest, 1f);
    }

    /// <summary>However it comes down on the slope.</summary>
    [Theory]
    [InlineData(0f)]
    [InlineData(0.5f)]
    public void WaitsOnASlopeUntilTheRunBegins(float drop)
    {
        using var ride = new PlainRide(GameState.NotStarted);
        ride.Ground.Transform.Rotation = Rotations.FromEuler(new Vector3(-15f, 0f, 0f));
        ride.Bike.Body.Position = new Vector3(0f, 1f + drop, 0f);
        // The gas is held all the while and must not move the bike.
        ride.Hold(1f, 3f);
        Assert.Equal(0f, ride.Bike.Position.Z, 0.1f);

        ride.Run.GameState = GameState.Running;
        ride.Hold(1f, 1f);
        Assert.True(ride.Bike.Position.Z > 2f);
    }

    /// <summary>
    /// Local positions keep this independent of where the bike stands and how it is turned.
    /// </summary>
    private static float Wheelbase(BikeController bike) => bike.FrontWheel.Transform.LocalPosition.Z - bike.RearWheel.Transform.LocalPosition.Z;
}
