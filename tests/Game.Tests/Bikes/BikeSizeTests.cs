/*
 * Checks that a resized bike keeps its proportions, stands on its wheels and still rides, whether
 * it is resized on arrival or later. The tests share one RideStage per case and compare against
 * sizes measured before the change.
 */
namespace Korvalo.Game.Tests.Bikes;

public sealed class BikeSizeTests : IDisposable
{
    private readonly RideStage _stage = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>Challenges resize the bike as soon as it is there, before its wheels have started.</summary>
    [Theory]
    [InlineData(0.65f, true)]
    [InlineData(0.65f, false)]
    [InlineData(1.5f, true)]
    public void ResizedBikesStandAndRideOnTheirWheels(float scale, bool isNew)
    {
        // Measured on the bike that the stage made, before Spawn can replace it.
        float wheelbase = GetWheelbase(), radius = _stage.Bike.RearWheel.Radius;
        void Resize() => _stage.Run.PlayerBike!.ScaleBike(scale);
        if (isNew)
        {
            // Has to be subscribed before Spawn, as the event comes while the new bike is being
            // set.
            _stage.Run.OnPlayerBikeSet += Resize;
            _stage.Spawn();
        }
        else
        {
            _stage.Game.RunSeconds(1f);
            Resize();
        }

        _stage.Game.RunSeconds(1f);
        _stage.Run.StartTheGame();
        _stage.Hands.Move = 1f;
        _stage.Game.RunSeconds(2f);
        Assert.Equal(wheelbase * scale, GetWheelbase(), 0.05f);
        // The ground is at zero, so the centre of a wheel standing on it is as high as its radius.
        Assert.Equal(radius * scale, _stage.Bike.RearWheel.Position.Y, 0.02f);
        Assert.InRange(_stage.Bike.GetPlayerCurrentSpeed(), 10f, 30f);
    }

    [Theory]
    [InlineData(0f)]
    [InlineData(-1f)]
    [InlineData(float.PositiveInfinity)]
    [InlineData(float.NaN)]
    public void WhatIsNoSizeChangesNothing(float scale)
    {
        float wheelbase = GetWheelbase();
        Assert.Throws<ArgumentOutOfRangeException>(() => _stage.Bike.ScaleBike(scale));
        Assert.Equal(wheelbase, GetWheelbase());
    }

    /// <summary>
    /// A distance between world positions, so it holds however the bike is pitched.
    /// </summary>
    private float GetWheelbase() => (_stage.Bike.FrontWheel.Position - _stage.Bike.RearWheel.Position).Length();
}
