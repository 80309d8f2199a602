using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Replays;

/// <summary>Rides a recorded drive again.</summary>
public partial class GhostBikeController : Component
{
    public event Action? OnBikeDestroyed;

    public event Action<BikeController.DeathParameters>? OnGhostDied;

    /// <summary>The bike that is followed while a drive is watched.</summary>
    public bool IsReplayGhost { get; private set; }

    /// <summary>Its drive has come to its end.</summary>
    public bool IsFinished { get; private set; }

    /// <summary>The run's time at which it finished.</summary>
    public float FinishTime { get; private set; }

    /// <summary>The route's heading where the ghost is, in degrees about the up axis.</summary>
    public float YRotation { get; private set; }

    public RigidBody Body { get; private set; } = null!;

    /// <summary>What is seen of the wheel.</summary>
    public Transform? RearWheelTransform { get; private set; }

    /// <summary>What is seen of the wheel.</summary>
    public Transform? FrontWheelTransform { get; private set; }

    /// <summary>Its ride is over, at the goal or because a developer says so.</summary>
    public void SetGoalReached()
    {
        if (IsFinished) return;
        IsFinished = true;
        FinishTime = LevelController.Instance?.GameTime ?? 0f;
    }

    /// <summary>Has it followed in the player's place.</summary>
    public void SetReplayGhost() => IsReplayGhost = true;

    /// <summary>Of two replayed bikes each takes the other's part.</summary>
    public void RevertIsReplayBike() => IsReplayGhost = !IsReplayGhost;

    /// <summary>Beyond the goal a ghost can crash like everybody else.</summary>
    public void SetDeathAfterFinished()
    {
        if (IsFinished) Callbacks.Raise(OnGhostDied, new BikeController.DeathParameters(), this);
    }

    /// <summary>A part of the ghost's rider touched something solid.</summary>
    public void SetBodyCollision(Collider other)
    {
    }

    protected override void OnDestroyed() => Callbacks.Raise(OnBikeDestroyed, this);
}
