using System.Collections;
using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels;

/// <summary>Where runs begin. It brings the player's bike, or the replayed ones, as soon as the level is complete.</summary>
public sealed class StartSpot : Component
{
    /// <summary>While the level is tried out, this model is ridden in place of the player's own.</summary>
    public Bike overrideWith;

    /// <summary>Below this object. Turned, it turns the bike, which then waits in the air.</summary>
    public SceneObject? rotateBikeSpawn;

    public Bike OverrideWithBike => overrideWith;

    public void SetOverridedBike(Bike bike) => overrideWith = bike;

    protected override void OnStart()
    {
        if (LevelController.Instance is { } run) StartRoutine(run.IsReplay ? SpawnReplay(run) : SpawnBike(run));
    }

    private IEnumerator SpawnBike(LevelController run)
    {
        while (ILevels.Current is { IsHidden: true, AreCreatablesCreated: false }) yield return null;

        SceneObject level = run.MetaData?.Object ?? Object.Parent ?? Object;
        run.SpawnBike(Transform.Position, Transform.Rotation, level, run.DEBUG_TESTAUSTILA ? overrideWith : Bike.Null);
        if (rotateBikeSpawn is null) yield break;
        bool isTurned = MathF.Abs(rotateBikeSpawn.Transform.LocalRotation.W) <= 0.999999f;
        if (isTurned) StartRoutine(RotateBike(run, rotateBikeSpawn.Transform.Rotation));
        rotateBikeSpawn.IsActiveItself = false;
    }

    private IEnumerator RotateBike(LevelController run, Quaternion rotation)
    {
        yield return null;
        if (run.PlayerBike is not { } bike) yield break;
        bike.Holder.Transform.Rotation = rotation;
        bike.ForceHold(Transform.Position);
    }

    private IEnumerator SpawnReplay(LevelController run)
    {
        yield return null;
        run.SpawnReplayBike(Transform.Position, Transform.Rotation);
        if (Object.Children.Count > 0) Object.Children[0].IsActiveItself = false;
    }
}
