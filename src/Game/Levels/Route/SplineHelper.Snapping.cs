/*
 * While the world is not playing, this watches the start spot and goal of the player's route and
 * puts both back on the spline once either has moved. OnStart finds the level's data, and OnFrame
 * looks up the two transforms below it and compares their poses with the remembered ones. A snap
 * writes StartSpotPos01 and GoalPosition01, between which the rest of the class counts progress
 * and length.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Route;

/// <content>Keeps start spot and goal on the spline while a level is being made.</content>
public sealed partial class SplineHelper
{
    /// <summary>
    /// The pose at the last noticed move or snap. As it begins at the origin, a thing standing
    /// elsewhere counts as moved at the first look.
    /// </summary>
    private (Vector3 Position, Quaternion Rotation) _previousStartSpot = (Vector3.Zero, Quaternion.Identity);
    private (Vector3 Position, Quaternion Rotation) _previousGoal = (Vector3.Zero, Quaternion.Identity);
    private LevelMetaData? _levelMetaData;

    public Transform? StartSpotTransform { get; private set; }

    public Transform? GoalTransform { get; private set; }

    protected override void OnStart()
    {
        if (World.IsPlaying || !UseAsPlayerPath) return;
        _levelMetaData = Object.GetInParents<LevelMetaData>();
        if (_levelMetaData is null) D.LogError("Place this under LevelMetaData!", this);
    }

    protected override void OnFrame()
    {
        if (World.IsPlaying || !UseAsPlayerPath || !TryGetReferences()) return;

        // Both are always looked at, so that each remembers its place.
        bool hasStartMoved = HasMoved(StartSpotTransform!, ref _previousStartSpot);
        bool hasGoalMoved = HasMoved(GoalTransform!, ref _previousGoal);
        if ((hasStartMoved || hasGoalMoved) && SnapStartSpotAndGoalToPath) SnapStartSpotAndGoal();
    }

    private bool TryGetReferences()
    {
        StartSpotTransform ??= _levelMetaData?.Object.GetInChildren<StartSpot>()?.Transform;
        GoalTransform ??= _levelMetaData?.Object.GetInChildren<Goal>()?.Transform;
        return StartSpotTransform is not null && GoalTransform is not null;
    }

    private static bool HasMoved(Transform thing, ref (Vector3 Position, Quaternion Rotation) previous)
    {
        // Measured from the remembered pose, not from the last frame, so slow drags add up: three
        // steps of 0.4 m make 1.2 m and count. A change of height alone doesn't.
        const float noticedMetres = 1f, noticedDegrees = 1f;
        bool isSame = thing.Position.DistanceIgnoreY(previous.Position) < noticedMetres
            && thing.Rotation.ApproximatelyEquals(previous.Rotation, noticedDegrees);
        if (!isSame) previous = (thing.Position, thing.Rotation);
        return !isSame;
    }

    private void SnapStartSpotAndGoal()
    {
        StartSpotPos01 = Snap(StartSpotTransform!, PreserveStartSpotYOnSnap);
        GoalPosition01 = Snap(GoalTransform!, PreserveGoalYOnSnap);
        // Remembers the poses after the snap, or its own shift could pass for a new move in the
        // next frame.
        _previousStartSpot = (StartSpotTransform!.Position, StartSpotTransform.Rotation);
        _previousGoal = (GoalTransform!.Position, GoalTransform.Rotation);
        // Below 0, Length is measured again, now between the new places.
        _length = -1f;
    }

    /// <summary>Puts a thing on the spline, looking along it. Answers its place there.</summary>
    private float Snap(Transform thing, bool keepsHeight)
    {
        Vector3 position = thing.Position;
        // Both searches cover the whole spline, so the old places of start spot and goal don't
        // limit the new ones.
        PathPosition place = keepsHeight
            ? GetPathPositionXZOnlyFull(position)
            : GetPathPosition(position, useOnlyStartToGoalPartOfThePath: false);
        thing.SetPose(keepsHeight ? place.Position with { Y = position.Y } : place.Position, Rotations.Look(place.Forward));
        return place.Percentage01;
    }
}
