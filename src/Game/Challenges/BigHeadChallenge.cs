/*
 * Enlarges the rider's head and pushes the bike down at that point. Change prepares the bike it is
 * given and keeps its body and head, which FixedUpdateChallenge needs to apply the weight.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Bikes.Rider;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Challenges;

/// <summary>The rider's head is three times as large, and as heavy as it looks.</summary>
public sealed class BigHeadChallenge : BikeChallenge
{
    private const float SIZE_MULTIPLIER_DEFAULT_VALUE = 3f;

    /// <summary>Metres that cameras look higher, so that the head is in the picture.</summary>
    private const float CAMERA_LOOK_AT_TARGET_OFFSET_DEFAULT_VALUE = 0.4f;

    private const float HEAD_MASS_DEFAULT_VALUE = 1800f;

    private RigidBody? _bikeBody;
    private Transform? _headTransform;

    public override LevelChallengeType Type => LevelChallengeType.BigHead;

    protected override void Change(BikeController bike)
    {
        _bikeBody = bike.Body;
        _headTransform = bike.Object.GetInChildren<DriverAnimations>()?.HeadTransform;
        // Set rather than multiplied, so a second call for the same bike leaves it at 3.
        _headTransform?.LocalScale = new Vector3(SIZE_MULTIPLIER_DEFAULT_VALUE);
        bike.OffsetCameraLookAtTarget(CAMERA_LOOK_AT_TARGET_OFFSET_DEFAULT_VALUE);
    }

    protected override void FixedUpdateChallenge()
    {
        if (!_bikeBody.IsAlive() || _headTransform is null || !_headTransform.Object.IsAlive()) return;
        // The momentum that gravity gives this mass in one step: a step of 0.02 s would make it
        // gravity times 36. The body's own mass isn't changed.
        Vector3 weight = GameWorld.Current.Physics.Gravity * (HEAD_MASS_DEFAULT_VALUE * PhysicsWorld.StepTime);
        // Acting at the head and not at the centre of mass, it also tips the bike when the head is
        // off to one side.
        _bikeBody.AddForceAt(weight, _headTransform.Position);
    }
}
