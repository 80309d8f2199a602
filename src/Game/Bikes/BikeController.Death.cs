using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes;

/// <summary>How the ride ends: in a crash, by a rule that was broken, or at the goal.</summary>
public sealed partial class BikeController
{
    private const string DeathAchievement = "achievement_steep_learning_curve";

    private readonly HashSet<int> _bodyColliderIDs = [];
    private readonly List<Collider> _bodyColliders = [];
    private bool _isSoftKilled;
    private float _friction;
    private Vector3 linearVelocityOnFreeze;
    private Vector3 angularVelocityOnFreeze;

    /// <summary>
    /// The one way to die. The run hears of it first, then those who listen to this bike. Nobody dies twice, but after a soft fail
    /// bike and rider can still crash.
    /// </summary>
    public void KillPlayer(DeathParameters parameters)
    {
        if (!CanApplyDeath(parameters)) return;
        HeedChallenges(parameters);
        if (parameters.DeathMode == PlayerDeathMode.SoftFail) ApplySoftFail();
        else Crash(parameters);

        if (IsAlive)
        {
            IsAlive = false;
            Level.SetPlayerDead(parameters);
        }

        Callbacks.Raise(OnPlayerDied, parameters, this);
        AchievementManager.AchievementProgressed(DeathAchievement, 1f, forceSend: false);
    }

    public bool CanApplyDeath(DeathParameters parameters) =>
        !_isReplayBike && (IsAlive || (_isSoftKilled && parameters.DeathMode == PlayerDeathMode.KillDriverAndExplodeBike));

    /// <summary>Lets the bike crash although the run is lost already.</summary>
    public void ApplySoftFail() => _isSoftKilled = true;

    public void SetBikeExploded() => KillPlayer(new DeathParameters { FailReason = FailReason.Explosion });

    /// <summary>A wheel rolls on something deadly.</summary>
    public void SetWeelCollisionOnDeadlyStuff() => KillPlayer(new DeathParameters());

    /// <summary>A part of the rider touched something solid. Touches below the bike's centre are harmless.</summary>
    public void SetBodyCollision(SceneObject source, Collider other)
    {
        if (IsGarageBike || Vectors.AngleBetween(source.Transform.Position - Position, Up) > 90f) return;
        if ((IsAlive || _isSoftKilled) && !IsHarmless(other)) KillPlayer(new DeathParameters());
    }

    public bool IsBodyCollider(int id) => _bodyColliderIDs.Contains(id);

    /// <summary>For developers: the bike counts as finished, and nobody is told.</summary>
    public void ForceReachGoal() => IsGoalReached = true;

    /// <summary>For developers: stops the bike where it is, or lets it go on as it went.</summary>
    public void FreezePlayer()
    {
        if (Body.IsKinematic)
        {
            Body.IsKinematic = false;
            Body.Velocity = linearVelocityOnFreeze;
            Body.AngularVelocity = angularVelocityOnFreeze;
            return;
        }

        (linearVelocityOnFreeze, angularVelocityOnFreeze) = (Body.Velocity, Body.AngularVelocity);
        Body.Velocity = Body.AngularVelocity = Vector3.Zero;
        Body.IsKinematic = true;
    }

    /// <summary>Engine, frame and wheels count; the rider has his own way to notice things.</summary>
    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (_isReplayBike || !IsAlive || IsGarageBike || !(IsBodyCollider(own.Id) || own.Object.Get<Wheel>() is not null)) return;
        SceneObject thing = other.Object;
        switch (thing.Tag)
        {
            case Tags.KillZone:
                KillPlayer(new DeathParameters { FailReason = thing.Get<KillZoneType>()?.FailReason ?? FailReason.Killzone });
                break;
            case Tags.Deadly:
                KillPlayer(new DeathParameters());
                break;
            case Tags.Checkpoint:
                Level.SetCheckpointReached(thing);
                break;
            case Tags.Goal:
                EnterGoal(thing.Get<Goal>());
                break;
        }
    }

    /// <summary>Crosses the finish, from where on the bike brakes by itself.</summary>
    public void EnterGoal(Goal? goal)
    {
        goalEntrySpeed = Velocity;
        if (goal is not null) goalEntryBrakeModifier = goal.goalEntryBrakeModifier;
        if (!IsAlive || IsGoalReached) return;
        IsGoalReached = true;
        Level.SetGoalReached(goal);
    }

    private static bool IsHarmless(Collider other)
    {
        SceneObject thing = other.Object;
        if (thing.Layer is Layers.Bike or Layers.GhostBikes or Layers.Harmless or Layers.HarmlessToo || thing.Tag == Tags.SafeZone) return true;
        return thing.Layer == Layers.PhysicsObjects && thing.GetInParents<PhysicsObject>() is { ShouldKillPlayer: false };
    }

    /// <summary>Challenges that a death fails have their own words for it.</summary>
    private static void HeedChallenges(DeathParameters parameters)
    {
        if (!LevelChallengeController.HasActiveChallenges) return;
        string outOfLives = LevelChallengeController.GetOutOfLivesString();
        if (outOfLives.Length > 0) Fail(LevelChallengeType.LimitedLives, outOfLives);
        if (LevelChallengeController.IsChallengeTypeActive(LevelChallengeType.ZeroDeaths))
        {
            Fail(LevelChallengeType.ZeroDeaths, LevelChallengeController.GetCustomDeathMessage(LevelChallengeType.ZeroDeaths));
        }

        void Fail(LevelChallengeType challenge, string message)
        {
            parameters.CustomDeathMessage = message;
            parameters.FailReason = FailReason.Custom;
            parameters.FailedChallenges.Add(challenge);
        }
    }

    /// <summary>The body tumbles on like any other thing.</summary>
    private void Crash(DeathParameters parameters)
    {
        _isSoftKilled = false;
        IsEnabled = false;
        CrashCollider?.IsActiveItself = true;
        Body.AngularDrag = AngularDrag;
        if (_groundDrag >= 0f) Body.LinearDrag = _groundDrag;
        foreach (Collider collider in Object.GetAllInChildren<Collider>()) collider.Material = null;
        Body.Locks = MotionLocks.None;
        if (parameters.ForceParameters is { } push) Body.AddForce(push.GetForce(Transform, parameters.KillerTransform), push.ForceMode);
    }

    private void RememberBodyColliders()
    {
        _bodyColliders.Clear();
        _bodyColliderIDs.Clear();
        ColliderParent?.CollectInChildren(_bodyColliders, includeInactive: true);
        foreach (Collider collider in _bodyColliders) _bodyColliderIDs.Add(collider.Id);
    }

    /// <summary>
    /// The living bike slides without friction, and what has not touched yet doesn't push. Nor does a step that a wheel is being lifted over.
    /// </summary>
    private void ModifyContacts(in ContactPair pair)
    {
        if (!IsAlive || !_bodyColliderIDs.Contains(pair.Own.Id)) return;
        pair.Friction = _friction;
        pair.Bounciness = 0f;
        bool isPassing = FrontWheel.IsPassingStep || RearWheel.IsPassingStep;
        for (int i = 0; i < pair.Count; i++)
        {
            if (pair.Has(i) && (pair[i].Separation > 0f || isPassing)) pair.Drop(i);
        }
    }
}
