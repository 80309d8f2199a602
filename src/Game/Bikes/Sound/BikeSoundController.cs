using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Levels;
using Korvalo.Game.Replays;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Bikes.Sound;

/// <summary>The engine of a bike, and what its rider shouts. Ghosts are silent but for the one that is followed in a replay.</summary>
public sealed partial class BikeSoundController : Component
{
    /// <summary>Seconds in which an engine that ran into its limiter falls quiet.</summary>
    private const float LimiterToIdleTime = 0.1f;

    public BikeSoundClipsSO SoundClips = new();

    /// <summary>Gas in the air revs against the limiter. Without it the engine falls back to idle there.</summary>
    public bool UseLimiter;

    /// <summary>In seconds.</summary>
    public float BlendToIdleTime = 0.8f;

    /// <summary>In seconds.</summary>
    public float BlendToGasTime = 0.25f;

    /// <summary>Plays the whole engine at <see cref="Pitch"/>, however fast the bike is.</summary>
    public bool OverridePitch;

    public float Pitch = 1f;

    private readonly GearBox _gearBox = new();

    /// <summary>All that it has.</summary>
    private readonly List<SoundSource> _sources = [];

    private State _state = State.Idle;
    private BikeController? _bike;
    private GhostBikeController? _ghost;
    private SoundSource _idleSource = null!;
    private SoundSource _gasSource = null!;
    private SoundSource _releaseGasSource = null!;
    private SoundSource _wheelSource = null!;
    private SoundSource _limiterSource = null!;
    private bool _isInitialized;

    private bool IsAlive => _ghost?.IsAlive ?? _bike is { IsAlive: true };

    private bool IsFinished => _ghost?.IsFinished ?? LevelController.Instance is { IsGoalReached: true };

    private bool IsThrottleDown => _ghost is { } ghost ? ghost.IsGasDown || ghost.IsBrakeDown : _bike is { } bike && (bike.IsPressingGas || bike.IsPressingBrake);

    private bool IsRearOnGround => _ghost?.IsRearWheelOnGround ?? _bike is { IsRearOnGround: true };

    private float Speed => (_ghost?.Velocity ?? _bike!.Velocity).Length() * BikeController.KmhPerMetrePerSecond;

    /// <summary>Starts the engine, once.</summary>
    public void Initialize()
    {
        if (_isInitialized || SoundController.Instance is not { } player) return;
        FindOwner();
        if (_bike is null && _ghost is null) return;
        _isInitialized = true;
        CreateSources(player);
        _ghost?.OnGhostDied += OnDied;
        _bike?.OnPlayerDied += OnDied;
        InGameUI_Pause.GamePaused += PauseAll;
        InGameUI_Pause.GameResumed += ResumeAll;
        _currentAudioSource = _idleSource;
        _idleSource.Play();
    }

    protected override void OnStart()
    {
        FindOwner();
        if (_ghost is { IsReplayGhost: true } || _bike is { IsGarageBike: false }) Initialize();
    }

    protected override void OnDestroyed()
    {
        _ghost.OrNull()?.OnGhostDied -= OnDied;
        _bike.OrNull()?.OnPlayerDied -= OnDied;
        InGameUI_Pause.GamePaused -= PauseAll;
        InGameUI_Pause.GameResumed -= ResumeAll;
    }

    protected override void OnFrame()
    {
        // Who stops the game lets go of the gas, too: that would set the engine idling on the page of the pause.
        if (!_isInitialized || World.Clock.FrameTime == 0f) return;
        bool isAlive = IsAlive;
        if (isAlive) SetState(IsFinished || !IsThrottleDown ? State.Idle : IsRearOnGround ? State.Acceleration : UseLimiter ? State.Revving : State.Idle);
        if (OverridePitch) return;
        _gearBox.Update(isAlive ? _state : State.Idle, isAlive ? Speed : 0f, World.Clock.FrameTime);
        UpdateLayers();
    }

    private void FindOwner()
    {
        _ghost = Object.GetInParents<GhostBikeController>();
        _bike = _ghost is null ? Object.Get<BikeController>() : null;
    }

    private void CreateSources(SoundController player)
    {
        _idleSource = Create(SoundClips.IdleClip, isLooping: true);
        _gasSource = Create(SoundClips.ReleaseGasClip, isLooping: true);
        _releaseGasSource = Create(SoundClips.ReleaseGasClip, isLooping: false);
        _wheelSource = Create(null, isLooping: true);
        _limiterSource = Create(SoundClips.LimiterClip, isLooping: true);
        _sfxSource = player.CreateAudioSource(Object, is3dSound: true);
        _sources.Add(_sfxSource);

        if (!OverridePitch) CreateLayers(clip => Create(clip, isLooping: true));

        // What is asked for in the middle must be there by then.
        foreach (SoundClip clip in SoundClips.GasClips) clip.LoadInBackground();
        foreach (SoundClip clip in OuchClips) clip.LoadInBackground();
        foreach (SoundClip clip in OuchClipsFemale) clip.LoadInBackground();
        SoundClips.LimiterClip?.LoadInBackground();

        SoundSource Create(SoundClip? clip, bool isLooping)
        {
            SoundSource source = player.CreateAudioSource(Object, clip, isLooping, is3dSound: true);
            player.SetAudioMixerGroupAsEngineSound(source);
            if (OverridePitch) source.Pitch = Pitch;
            _sources.Add(source);
            return source;
        }
    }

    private void SetState(State state)
    {
        if (state == _state) return;
        if (state == State.Idle)
        {
            Crossfade(_idleSource, _state == State.Revving ? LimiterToIdleTime : BlendToIdleTime);
        }
        else if (state == State.Revving)
        {
            Crossfade(_limiterSource, BlendToGasTime);
        }
        else
        {
            PickGasClip();
            Crossfade(_gasSource, BlendToGasTime);
        }

        _state = state;
    }

    /// <summary>No two bursts of gas sound alike.</summary>
    private void PickGasClip()
    {
        if (SoundClips.GasClips.Count == 0) return;
        SoundClip clip = SoundClips.GasClips[RandomSource.Shared.Whole(0, SoundClips.GasClips.Count)];
        _gasSource.Stop();
        _gasSource.Clip = clip;
        _gasSource.Time = RandomSource.Shared.Between(0f, (float)clip.Length);
    }

    private void PauseAll()
    {
        foreach (SoundSource source in _sources) source.Pause();
    }

    private void ResumeAll()
    {
        foreach (SoundSource source in _sources) source.Resume();
    }

    public enum State
    {
        Null = 0,
        Idle = 1,
        Acceleration = 2,

        /// <summary>Gas in the air: the engine runs into its limiter.</summary>
        Revving = 3,
    }
}
