/*
 * Checks what is added to a bike for the eye: leaning in curves, dust from the wheels, weights on
 * springs, and that riding on allocates nothing. Most of these tests build a RideStage, start the
 * run and use Roll, which forces the speed in every frame, so the results don't depend on the
 * engine. The spring needs no bike and runs in a bare TestGame.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes.Effects;
using Korvalo.Game.Bikes.Looks;
using Korvalo.Game.Data;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Tests.Bikes;

public sealed class BikeLooksTests
{
    [Theory]
    [InlineData(45f, 42.5f, 90f, -2.5f)]
    [InlineData(45f, 42.5f, -90f, 2.5f)]
    [InlineData(5f, 42.5f, 90f, 0f)]
    [InlineData(80f, 95f, 90f, 0f)]
    public void BikesLeanIntoCurvesTheMoreTheFasterAndTighter(float speed, float radius, float angle, float lean)
    {
        var path = new PiecePath { UseAsPlayerPath = true, PathPieces = [new PathPiece { Type = PathPiece.PieceType.Circle, Radius = radius, Angle = angle }] };
        using var stage = new RideStage(path);
        TiltBike tilt = stage.Bike.Object.Get<TiltBike>()!;
        tilt.maximumTiltAngle = 10f;
        // Quick smoothing lets the lean settle before it is read.
        tilt.smoothingFactorPositionnn = tilt.smoothingFactorRotationnn = 100f;
        stage.Run.StartTheGame();
        stage.Roll(speed, 1.5f);
        Assert.Equal(lean, tilt.Lean, 0.1f);

        // The bike itself stays upright, what is seen of it leans by as much.
        SceneObject visuals = stage.Bike.Object.FindChild("Visuals")!;
        Assert.Equal(0f, stage.Bike.Body.Transform.Right.Y, 0.001f);
        // A roll by an angle lifts the right axis by its sine: 2.5 degrees give 0.044.
        Assert.Equal(MathF.Abs(MathF.Sin(lean * MathF.PI / 180f)), MathF.Abs(visuals.Transform.Right.Y), 0.003f);
        Assert.NotNull(visuals.FindBelow("fork_lower"));
    }

    [Fact]
    public void OnAStraightLevelEverythingStaysWhereItIs()
    {
        using var stage = new RideStage();
        // Without a curve the tilt switches itself off and the parts are not moved below a
        // "Visuals" object.
        Assert.False(stage.Bike.Object.Get<TiltBike>()!.IsRunning);
        Assert.Null(stage.Bike.Object.FindChild("Visuals"));
    }

    [Fact]
    public void WheelsRaiseDustOnlyOnTheGroundAndOnlyWhenTheyAreQuick()
    {
        using var stage = new RideStage();
        // The theme has to be listed before SetDustByTheme is asked for it.
        GameData.Instance!.DustEffect.ThemeInfos.Add(new() { Theme = Theme.Dunes, IsDustEnabled = true });
        BikeEffects effects = stage.Bike.Object.Get<BikeEffects>()!;
        effects.SetDustByTheme(Theme.Dunes);
        ParticleSystem[] dust = [.. stage.Bike.Object.Children.Where(static child => child.Name == "Wheel dust").Select(static child => child.Get<ParticleSystem>()!)];
        stage.Run.StartTheGame();
        stage.Roll(17f, 0.3f);
        // One value per wheel: 17 km/h is too slow for dust, 30 km/h is enough.
        Assert.Equal([0f, 0f], dust.Select(static each => each.Rate.Most));
        stage.Roll(30f, 0.3f);
        Assert.Equal([effects.DustRate, effects.DustRate], dust.Select(static each => each.Rate.Most));
        effects.SetDustByTheme(Theme.None);
        stage.Roll(30f, 0.1f);
        Assert.Equal([0f, 0f], dust.Select(static each => each.Rate.Most));
    }

    [Fact]
    public void AWeightOnASpringIsNeverFartherAwayThanItsBandIsLong()
    {
        using var game = new TestGame();
        var mass = new RigidBody { HasGravity = false };
        var weight = new SceneObject("weight") { Components = { mass } };
        var spring = new Spring { SpringObj = weight.Transform };
        var bike = new SceneObject("bike") { Components = { spring }, Children = { weight } };
        spring.SpringTarget = bike.Transform;
        game.Scene.Add(bike);
        game.RunFrames(2);
        bike.Transform.Position = new Vector3(0f, 3f, 0f);
        game.RunFrames(2);
        // The target jumped to 3, so the weight has been pulled along at once to within 2 of it;
        // the rest of the way is left to the spring.
        Assert.InRange(mass.Position.Y, 1f, 1.3f);
        game.RunSeconds(20f);
        Assert.Equal(3f, mass.Position.Y, 0.1f);
        bike.Destroy();
        game.RunFrames(2);
        Assert.True(weight.IsDestroyed);
    }

    [Fact]
    public void ASteadyRideTakesNoMemory()
    {
        using var stage = new RideStage();
        stage.Run.StartTheGame();
        long allocated = long.MaxValue;
        // The first rounds may allocate while code is compiled and buffers grow, so one round
        // without any is enough. Starting from the largest value makes the loop run at least once.
        // Only this thread's allocations count.
        for (int tries = 0; tries < 20 && allocated > 0; tries++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            stage.Roll(50f, 0.5f);
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Assert.Equal(0, allocated);
    }
}
