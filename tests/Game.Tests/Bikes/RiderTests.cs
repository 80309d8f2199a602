using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Bikes.Rider;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Tests.Bikes;

public sealed class RiderTests : IDisposable
{
    private readonly RideStage _stage = new();

    private DriverAnimations Rider => _stage.Bike.Object.Get<DriverAnimations>()!;

    private float Lean => Rider.AnimationHelperTransform!.LocalPosition.Z;

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void HeLeansWithTheControlsAndHoldsOnAllTheWhile()
    {
        Animator animator = Rider.Animator!;
        Hold(lean: 1f, seconds: 0.5f);
        Assert.Equal((1f, 1f), (MathF.Round(Lean, 2), animator.Speed));
        Assert.Equal(Rider.ForwardPosition.Z, -Rider.HipConstraint!.Offset.Y, 0.01f);

        // From one end to the other it is twice as far, at half the pace.
        Hold(lean: -1f, seconds: 0.1f);
        Assert.Equal(0.5f, animator.Speed);
        AssertHandsAreOnTheBar();
        Hold(lean: -1f, seconds: 0.6f);
        Assert.Equal(-1f, Lean, 0.01f);

        Hold(lean: 0f, seconds: 0.6f);
        Assert.Equal((0f, 1f, "ride"), (MathF.Round(Lean, 2), animator.Speed, animator.State));
        AssertHandsAreOnTheBar();
    }

    [Fact]
    public void HeSitsWhileHeWaitsAndCheersWithAFistAtTheGoal()
    {
        _stage.Run.StartTheGame();
        _stage.Roll(50f, 0.5f);
        Assert.Equal("ride", Rider.Animator!.State);

        _stage.Bike.Body.Velocity = default;
        _stage.Game.RunSeconds(3f);
        Assert.Equal("wait", Rider.Animator.State);
        Assert.Equal(-0.165f, Rider.AnimationHelperTransform!.LocalPosition.Y, 0.01f);
        AssertHandsAreOnTheBar();

        _stage.Run.SetGoalReached(wasFinishedByDebug: false);
        _stage.Game.RunSeconds(1f);
        Assert.Equal("cheer", Rider.Animator.State);
        Transform hand = _stage.Bike.Holder.FindBelow("R.Hand")!.Transform;
        Assert.True(hand.Position.Y > Rider.HeadTransform!.Position.Y);
    }

    [Fact]
    public void ACrashLetsHimGoAndHeComesToLieInOnePiece()
    {
        _stage.Run.StartTheGame();
        _stage.Roll(50f, 0.5f);
        List<RigidBody> parts = Rider.GetDriverTransform()!.Object.GetAllInChildren<RigidBody>(includeInactive: true);
        _stage.Bike.KillPlayer(new BikeController.DeathParameters { DeathMode = BikeController.PlayerDeathMode.SoftFail });
        Assert.True(Rider.IsRunning && parts.TrueForAll(static part => part.IsKinematic));

        _stage.Bike.KillPlayer(new BikeController.DeathParameters());
        Assert.True(parts.TrueForAll(part => part.IsRunning && !part.IsKinematic && part.Object.Parent == _stage.Bike.Holder));
        _stage.Game.RunSeconds(6f);

        Vector3 hips = Rider.RagdollTransform!.Position;
        Assert.All(parts, part => Assert.InRange(Vector3.Distance(part.Position, hips), 0f, 1.1f));
        Assert.All(parts, part => Assert.InRange(part.Position.Y, 0f, 0.6f));
        Assert.InRange(hips.Z, _stage.Bike.Position.Z - 15f, _stage.Bike.Position.Z + 15f);
        Assert.True(parts.TrueForAll(static part => part.Velocity.Length() < 0.3f));
    }

    /// <summary>Else who lands on his head ends like a pocket knife.</summary>
    [Fact]
    public void HisKneesDontComeToHisChest()
    {
        _stage.Bike.KillPlayer(new BikeController.DeathParameters());
        RigidBody hips = Find("Spine"), thigh = Find("L.Hip");
        for (int i = 0; i < 60; i++)
        {
            Vector3 fold = Vector3.Cross(thigh.Transform.Up, hips.Transform.Up).ToDirection() * 150f;
            thigh.AddTorque(fold, ForceMode.Force);
            hips.AddTorque(-fold, ForceMode.Force);
            _stage.Game.RunFrames();
        }

        Assert.InRange(Vectors.AngleBetween(hips.Transform.Up, thigh.Transform.Up), 65f, 180f);

        RigidBody Find(string part) => _stage.Bike.Holder.FindBelow(part)!.Get<RigidBody>()!;
    }

    [Fact]
    public void WhoFallsInABendStaysOnTheRoad()
    {
        var bend = new PathPiece { Type = PathPiece.PieceType.Circle, Radius = 30f, Angle = 120f };
        using var stage = new RideStage(new PiecePath { UseAsPlayerPath = true, PathPieces = [bend] });
        stage.Run.StartTheGame();
        stage.Roll(70f, 0.5f);
        Vector3 crash = stage.Bike.Position;
        stage.Bike.KillPlayer(new BikeController.DeathParameters());
        stage.Game.RunSeconds(5f);

        Vector3 rider = stage.Bike.Object.Get<DriverAnimations>()!.RagdollTransform!.Position;
        Vector3 road = LevelPath.Instance!.GetClosestPathPosition(rider).Position;
        Assert.InRange(Vector3.Distance(rider, road with { Y = rider.Y }), 0f, 1.5f);
        Assert.InRange(Vector3.Distance(rider, crash), 3f, 17f);
    }

    private void Hold(float lean, float seconds)
    {
        _stage.Hands.Lean = lean;
        _stage.Game.RunSeconds(seconds);
    }

    private void AssertHandsAreOnTheBar()
    {
        Vector3 bar = Rider.HandIKTarget!.Position;
        foreach (string name in new[] { "L.Hand", "R.Hand" })
        {
            Vector3 hand = _stage.Bike.Holder.FindBelow(name)!.Transform.Position;
            Assert.Equal(0.35f, Vector3.Distance(hand, bar), 0.01f);
        }
    }
}
