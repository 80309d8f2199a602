using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Challenges;

/// <summary>Waits beside the bike until the run begins, and then flies to the goal, swaying as she goes. A bike that touches her trigger has caught her.</summary>
public sealed class Fairy : Component, ITriggerListener
{
    /// <summary>Metres per second, unless a challenge says otherwise.</summary>
    public float speed = 8f;

    /// <summary>Metres between the points of her route.</summary>
    public float sampleIntervalM = 20f;

    /// <summary>Metres above her route.</summary>
    public float heightAboveGround = 1.8f;

    /// <summary>In metres, as all amplitudes.</summary>
    public float sideAmplitude = 0.8f;

    /// <summary>Times a second, as all frequencies.</summary>
    public float sideFrequency = 0.27f;

    public float heightAmplitude = 0.5f;
    public float heightFrequency = 0.33f;

    /// <summary>Metres before the waiting bike.</summary>
    public float idleForwardOffset = 3f;

    /// <summary>Metres above the waiting bike.</summary>
    public float idleUpOffset = 3f;

    public float idleSideAmplitude = 1.5f;
    public float idleSideFrequency = 0.4f;

    /// <summary>Seconds that she takes to her route.</summary>
    public float transitionDuration = 2f;

    /// <summary>Metres behind the finish where she is gone.</summary>
    public float stopPastFinishM = 2f;

    /// <summary>Each beats about its own z axis.</summary>
    public List<Transform> wings = [];

    /// <summary>Degrees to either side, and beats a second.</summary>
    public Vector2 wingBeat = new(38f, 9f);

    private FairyRoute? _route;
    private SplineContainer? _spline;
    private BikeController? _player;
    private Vector3 _transitionFrom;
    private float _transitionTimer;
    private float _startOffset;
    private float _sidePhase;
    private float _heightPhase;
    private float _idleSidePhase;
    private float _wingPhase;
    private bool _gotAway;
    private bool _isCollected;

    public static event Action? FairyCaught;

    /// <summary>She is behind the finish, and nobody has caught her.</summary>
    public static event Action? FairyGotAway;

    public static Fairy? Instance { get; private set; }

    public static bool DoesExist => Instance is not null;

    /// <summary>From 0 at the start of her route to 1 at its end, and a little more behind it.</summary>
    public float PathProgress01 { get; private set; }

    public FairyState State { get; private set; }

    private static float RandomPhase => RandomSource.Shared.Between(0f, MathF.Tau);

    private float Height => MathF.Sin(_heightPhase) * heightAmplitude;

    /// <summary>Sends her on her way, from its start.</summary>
    /// <param name="offsetMetres">Metres before the bike at which it begins.</param>
    /// <param name="spline">Her own route, if she has one.</param>
    public void Initialize(float overrideSpeed, float offsetMetres, SplineContainer? spline)
    {
        (speed, _startOffset, _spline, _route) = (overrideSpeed, offsetMetres, spline, null);
        OnPlayerBikeSet();
    }

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (_isCollected || State == FairyState.TransitionToPath || LevelController.Instance is not { IsGameRunning: true }) return;
        if (Helpers.GetBike(other.Object) is not { IsAlive: true }) return;
        _isCollected = true;
        ObjectPool.Instance?.SetCollectibleEffect(Transform.Position);
        SoundController.Instance?.PlayCanisterCollectedSound();
        Callbacks.Raise(FairyCaught);
        Object.Destroy();
    }

    protected override void OnWake()
    {
        Instance = this;
        LevelController.Instance?.OnPlayerBikeSet += OnPlayerBikeSet;
    }

    protected override void OnDestroyed()
    {
        LevelController.Instance?.OnPlayerBikeSet -= OnPlayerBikeSet;
        if (Instance == this) Instance = null;
    }

    protected override void OnFrame()
    {
        float time = World.Clock.FrameTime;
        BeatWings(time);
        if (_route is null) return;
        _sidePhase += time * sideFrequency * MathF.Tau;
        _heightPhase += time * heightFrequency * MathF.Tau;
        bool isChased = LevelController.Instance is { IsGameRunning: true, PlayerBike.IsAlive: true };
        if (State is FairyState.IdleNearBike or FairyState.Frozen)
        {
            if (isChased) StartTransition();
            else if (State == FairyState.IdleNearBike) Hover(time);
        }
        else if (!isChased)
        {
            State = FairyState.Frozen;
        }
        else
        {
            Fly(time);
        }
    }

    private void OnPlayerBikeSet()
    {
        if (LevelController.Instance is not { PlayerBike: { } bike } run) return;
        if (!LevelChallengeController.IsChallengeTypeActive(LevelChallengeType.ChaseTheFairy))
        {
            Object.Destroy();
            return;
        }

        _player = bike;
        if (_route is not null && run.IsCheckpointReached) return;
        _route = FindRoute(bike);
        if (_route is null) return;
        _gotAway = false;
        _sidePhase = RandomPhase;
        _heightPhase = RandomPhase;
        _idleSidePhase = RandomPhase;
        State = FairyState.IdleNearBike;
        Hover(0f);
    }

    private FairyRoute? FindRoute(BikeController bike)
    {
        if (_spline is not null)
        {
            var drawn = FairyRoute.Along(_spline, sampleIntervalM);
            PathProgress01 = Numbers.Clamp01(_startOffset / drawn.Length);
            return drawn;
        }

        if (LevelPath.Instance is not { IsInitialized: true } path)
        {
            D.LogError("Fairy: LevelPath not initialized.", this);
            return null;
        }

        var route = FairyRoute.Along(path, sampleIntervalM, bike.Position, World.Physics);
        PathProgress01 = Numbers.Clamp01(path.GetPathPosition(bike.Position).Percentage01 + _startOffset / route.Length);
        return route;
    }

    private void Hover(float time)
    {
        if (_player is not { Object.IsDestroyed: false } bike) return;
        _idleSidePhase += time * idleSideFrequency * MathF.Tau;
        Vector3 home = bike.Position + bike.Forward * idleForwardOffset + Vector3.UnitY * idleUpOffset;
        Transform.Position = home + bike.Body.Transform.Right * (MathF.Sin(_idleSidePhase) * idleSideAmplitude) + Vector3.UnitY * Height;
    }

    private void StartTransition()
    {
        _transitionFrom = Transform.Position;
        _transitionTimer = 0f;
        State = FairyState.TransitionToPath;
    }

    private void Fly(float time)
    {
        float end = 1f + stopPastFinishM / _route!.Length;
        bool isOnPath = State == FairyState.OnPath;
        PathProgress01 = MathF.Min(PathProgress01 + speed / _route.Length * time, isOnPath ? end : 1f);
        (Vector3 place, Vector3 right) = _route.At(PathProgress01);
        Vector3 target = place + right * (MathF.Sin(_sidePhase) * sideAmplitude) + Vector3.UnitY * (Height + heightAboveGround);
        if (isOnPath)
        {
            MoveTo(target);
            if (_gotAway || PathProgress01 < end) return;
            _gotAway = true;
            Callbacks.Raise(FairyGotAway);
            return;
        }

        _transitionTimer += time;
        float share = Numbers.Clamp01(_transitionTimer / transitionDuration);
        MoveTo(Vector3.Lerp(_transitionFrom, target, Numbers.SmoothStep(share)));
        if (share >= 1f) State = FairyState.OnPath;
    }

    /// <summary>She looks where she flies.</summary>
    private void MoveTo(Vector3 place)
    {
        Vector3 way = (place - Transform.Position) with { Y = 0f };
        Transform.Position = place;
        if (way.Length() > 1e-4f) Transform.Rotation = Rotations.Look(way.ToDirection());
    }

    private void BeatWings(float time)
    {
        _wingPhase = (_wingPhase + time * wingBeat.Y) % 1f;
        float angle = MathF.Sin(_wingPhase * MathF.Tau) * wingBeat.X;
        for (int i = 0; i < wings.Count; i++) wings[i].LocalRotation = Rotations.About(Vector3.UnitZ, i % 2 == 0 ? angle : -angle);
    }

    public enum FairyState
    {
        /// <summary>She waits for the run to begin.</summary>
        IdleNearBike = 0,

        /// <summary>She hurries to her place on the route, where nobody can catch her yet.</summary>
        TransitionToPath = 1,

        OnPath = 2,

        /// <summary>She waits for the next bike.</summary>
        Frozen = 3,
    }
}
