using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Replays;

namespace Korvalo.Game.Bikes.Rider;

/// <summary>
/// Lets the rider of a bike or ghost lean with the controls, give with his knees when he jumps, and fly off when he crashes.
/// </summary>
public sealed partial class DriverAnimations : Component
{
    public Animator? Animator;

    /// <summary>Several take the place of the one, for riders who are put together.</summary>
    public Animator[] Animators = [];

    /// <summary>Switched on when the ride begins.</summary>
    public SceneObject[] ForceActivateThese = [];

    private BikeController? _bikeController;
    private GhostBikeController? _ghostBikeController;
    private IBikeButtons? _display;
    private bool _ghostEventsRegistered;
    private bool _isAlive = true;

    /// <summary>Where the rider is once he has left the bike.</summary>
    public Transform? RagdollTransform => _bodyParts.Count > 0 ? _bodyParts[0].Transform : null;

    /// <summary>Where the hands hold on.</summary>
    public Transform? HandIKTargetTransform => HandIKTarget;

    /// <summary>The several, or the one if there is one.</summary>
    private ReadOnlySpan<Animator> AllAnimators => Animators.Length > 0 || Animator is null ? Animators : new ReadOnlySpan<Animator>(ref Animator);

    private bool IsGhost => _ghostBikeController is not null;

    private Vector3 OwnerPosition => _ghostBikeController?.Position ?? _bikeController?.Position ?? Transform.Position;

    private Vector3 OwnerVelocity => _ghostBikeController?.Velocity ?? _bikeController?.Velocity ?? Vector3.Zero;

    public Transform? GetDriverTransform() => Animator?.Transform;

    /// <summary>To be called before it starts: it follows what the ghost's rider pressed.</summary>
    public void SetGhostGhostBike(GhostBikeController ghost)
    {
        _ghostBikeController = ghost;
        FindBodyParts();
        ListenToGhost();
    }

    public void SetAnimatorSpeed(float speed)
    {
        foreach (Animator each in AllAnimators) each.Speed = speed;
    }

    protected override void OnStart()
    {
        _bikeController = Object.Get<BikeController>();
        if (IsGhost) ListenToGhost();
        else ListenToPlayer();
        SetRagdoll(false);
        for (int i = 0; i < HipRotationConstraints.Length; i++)
        {
            _hipRotationTargetTransforms.Add(HipRotationConstraints[i].Object.Children[0].Transform);
        }

        foreach (SceneObject thing in ForceActivateThese) thing.IsActiveItself = true;
        if (_bikeController is { Level: { GameState: GameState.Running, GameTime: > 0f } }) Play("regret");

        // Without it he would lie under the bike in the first picture.
        KeepHipAboveSeat();
    }

    protected override void OnDestroyed()
    {
        _display?.OnJumpPressed -= OnJump;
        _bikeController.OrNull()?.OnPlayerDied -= OnPlayerDied;
        if (_ghostBikeController.OrNull() is not { } ghost) return;
        ghost.OnJumpPressed -= OnJump;
        ghost.OnGhostDied -= OnPlayerDied;
    }

    protected override void OnLateFrame()
    {
        KeepHipAboveSeat();
        UpdateLean();
        UpdateMood();
        UpdateHip();
        if (_isHeadReversed) HeadTransform?.LocalRotation = HeadRotationInReverseMode;
    }

    private void ListenToPlayer()
    {
        FindBodyParts();
        _display = BikeInputWrapper.Display;
        _display?.OnJumpPressed += OnJump;
        _bikeController?.OnPlayerDied += OnPlayerDied;
    }

    private void ListenToGhost()
    {
        if (_ghostEventsRegistered) return;
        _ghostEventsRegistered = true;
        _ghostBikeController!.OnJumpPressed += OnJump;
        _ghostBikeController.OnGhostDied += OnPlayerDied;
    }
}
