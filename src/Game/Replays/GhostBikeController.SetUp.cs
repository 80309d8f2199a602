using System.Collections;
using System.Numerics;
using Korvalo.Common.Drives;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Bikes.Effects;
using Korvalo.Game.Bikes.Looks;
using Korvalo.Game.Bikes.Rider;
using Korvalo.Game.Bikes.Sound;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Replays;

/// <content>Makes a ghost of an ordinary bike: what the player would ride, hear or earn with goes.</content>
public sealed partial class GhostBikeController
{
    /// <summary>Brings the bike as soon as it has a place: an opponent with the player's bike, the player's own ghost when the run begins.</summary>
    /// <param name="overridePosition">Where it begins; without it where the player's bike stands.</param>
    public void Initialize(TrackData data, Vector3? overridePosition = null, Quaternion? overrideRotation = null)
    {
        _trackData = data;
        _course = new DriveCourse(data);
        StartRoutine(SpawnWhenReady(overridePosition, overrideRotation));
    }

    /// <summary>Puts a new bike for the same drive elsewhere.</summary>
    public void ResetOnCheckpoint(Vector3 position, Quaternion rotation)
    {
        Callbacks.Raise(OnBikeDestroyed, this);
        _model?.DestroyNow();
        SpawnModel(Run, position, rotation);
        if (IsReplayGhost) SetReplayGhost();
    }

    private static bool CanSpawn(LevelController run)
    {
        if (run.MetaData is null) return false;
        return run.IsReplay || (run.PlayerBike is not null && (run.IsVersusLevel || run.IsGameRunning));
    }

    private IEnumerator SpawnWhenReady(Vector3? position, Quaternion? rotation)
    {
        while (LevelController.Instance is not { } run || !CanSpawn(run)) yield return null;
        BikeController? player = Run.PlayerBike;
        SpawnModel(Run, position ?? player!.Position, rotation ?? player!.Body.Rotation);
    }

    private void SpawnModel(LevelController run, Vector3 position, Quaternion rotation)
    {
        SceneObject level = run.MetaData!.Object;
        Object.MoveTo(level, keepWorldPose: true);
        _isVersus = run.IsVersusLevel;
        _model = run.SpawnBike(position, rotation, level, GetBuiltBike(_trackData.Bike));
        _model.MoveTo(Object, keepWorldPose: true);
        _model.SetLayerOfAll(IsReplayGhost ? Layers.Bike : Layers.GhostBikes);

        BikeController bike = _model.GetInChildren<BikeController>()!;
        _wheels = bike.Wheels;
        (FrontWheelTransform, RearWheelTransform) = (bike.GetFrontVisualWheel(), bike.GetRearVisualWheel());
        Body = bike.Body;
        Body.Locks = MotionLocks.None;
        _rider = _model.GetInChildren<DriverAnimations>();
        Dress(_model);
        Strip(_model, isReplay: run.IsReplay);
        Inhabit(_model);
        if (!_isVersus) Fade(_model);

        if (!IsReplayGhost) run.SetGhost(this);
        if (_isVersus) LevelPath.Instance?.Goal?.StartToListenGhostFinish(this);
        _isInitialized = true;
    }

    /// <summary>Drives may come from games that have more bikes. The player's own stands in for those.</summary>
    private static Bike GetBuiltBike(Bike bike)
    {
        BikeDataStorageSO bikes = GameData.Instance!.BikeDataStorageSO;
        return bikes.GetBikeIndexFromId(bike) > 0 && bikes.GetBikeDataForId(bike).BikePrefab is not null ? bike : Bike.Null;
    }

    private void Dress(SceneObject model)
    {
        model.GetInChildren<BikeVisualController>()?.SetGhostBike(_trackData.Bike, _trackData.BikeSkin);
        model.GetInChildren<CharacterVisualController>()?.SetGhost(_trackData);
        if (_isVersus) model.GetInChildren<BikeCanvas>(includeInactive: true)?.Set(_trackData.Profile?.Name, _trackData.Profile?.Flag);
        else model.GetInChildren<BikeEffects>()?.DisableExhaustEffect();
    }

    private static void Strip(SceneObject model, bool isReplay)
    {
        foreach (ForwardCollision relay in model.GetAllInChildren<ForwardCollision>(includeInactive: true)) relay.DestroyNow();
        model.GetInChildren<BikeController>()?.DestroyNow();
        model.GetInChildren<TrickController>()?.DestroyNow();
        model.GetInChildren<BikeEffects>()?.DestroyNow();
        model.GetInChildren<MenuBikeParts>()?.DestroyNow();
        if (!isReplay) model.GetInChildren<BikeSoundController>()?.DestroyNow();
    }

    /// <summary>Lets the parts of the bike follow the ghost.</summary>
    private void Inhabit(SceneObject model)
    {
        _rider?.SetGhostGhostBike(this);
        foreach (BodyPartCollisionDetector part in model.GetAllInChildren<BodyPartCollisionDetector>())
        {
            part.SetGhost(this);
            part.Object.Get<RigidBody>()?.IsKinematic = true;
        }

        foreach (Wheel wheel in _wheels) wheel.SetGhostWheel(this);
    }

    /// <summary>The player's own ghost can be seen through. Its simpler forms do, for it has no details.</summary>
    private static void Fade(SceneObject model)
    {
        if (GameData.Instance!.GhostMaterial is not { } material) return;
        foreach (MeshDrawable part in model.GetAllInChildren<MeshDrawable>(includeInactive: true))
        {
            part.Mesh = part.Mesh?.Far ?? part.Mesh;
            part.Materials = [material];
            part.CastsShadows = false;
        }
    }
}
