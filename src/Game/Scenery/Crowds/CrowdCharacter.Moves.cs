using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Crowds;

/// <content>How they pass the time: something, then waiting, then something else. And what they look at.</content>
public sealed partial class CrowdCharacter
{
    /// <summary>Seconds of waiting, at most, beyond the length of a clip. The first clip begins within as many.</summary>
    private const float LongestPause = 10f;

    /// <summary>Square metres, seen from above, within which a bike is overhead and nobody can turn to it.</summary>
    private const float Overhead = 0.0001f;

    /// <summary>What they do besides waiting.</summary>
    public List<AnimationClip> Clips = [];

    public List<AnimationClip> IdleClips = [];

    /// <summary>The one of <see cref="Clips"/> that shows joy.</summary>
    public AnimationClip? CheerClip;

    public bool LookAtPlayerBike = true;

    /// <summary>They wait between two things. Otherwise the first one goes on and on.</summary>
    public bool useBreakIdle = true;

    /// <summary>In degrees, to either side.</summary>
    public float MaxLookAtAngle = 30f;

    private readonly List<AnimationClip> _animations = [];
    private Animator _animation = null!;
    private int _idleClipCount;
    private float _switchTimer;
    private bool _hasPendingSwitch;
    private bool _nextIsFinished;
    private float _cheerTimer;
    private Transform? _playerBike;
    private bool _isLookingAtPlayer;
    private bool _isListeningPlayerBikeEvent;
    private Quaternion _originalUpperbodyRotation;

    /// <summary>Drops everything and jumps for joy.</summary>
    /// <param name="delay">Seconds until then.</param>
    public void Cheer(float delay)
    {
        if (_isInitialized && CheerClip is not null && _animations.Contains(CheerClip)) _cheerTimer = MathF.Max(delay, 0.001f);
    }

    private static float DrawFade() => RandomSource.Shared.Between(0.25f, 0.75f);

    private void AddAnimation(SceneObject body)
    {
        _animations.AddRange(IdleClips);
        _animations.AddRange(Clips);
        _idleClipCount = IdleClips.Count;
        if (_animations.Count == 0) return;
        _animation = new Animator { Machine = StateMachine.Of(_animations), IsGenerated = true };
        body.Components.Add(_animation);
        _animation.Prepare();
        PlayNewAnimation(randomize: true);
    }

    private void PlayNewAnimation(bool randomize)
    {
        AnimationClip clip = _animations.GetRandomElement()!;
        float start = randomize && clip.Length > 0f ? RandomSource.Shared.Between(0f, LongestPause) / clip.Length : 0f;
        _animation.Play(clip.Name, DrawFade(), start);
        if (useBreakIdle) ScheduleSwitch(clip.Length, finishedNext: true);
    }

    private void AnimationFinished()
    {
        AnimationClip clip = _animations[_idleClipCount > 0 ? RandomSource.Shared.Whole(0, _idleClipCount) : 0];
        _animation.Play(clip.Name, DrawFade());
        ScheduleSwitch(clip.Length + RandomSource.Shared.Between(0f, LongestPause), finishedNext: false);
    }

    private void TickAnimation()
    {
        if (_cheerTimer > 0f && (_cheerTimer -= World.Clock.FrameTime) <= 0f)
        {
            // Some are glad for longer.
            _animation.Play(CheerClip!.Name, 0.15f);
            ScheduleSwitch(CheerClip.Length * RandomSource.Shared.Whole(1, 4), finishedNext: true);
        }

        if (!_hasPendingSwitch) return;
        _switchTimer -= World.Clock.FrameTime;
        if (_switchTimer > 0f) return;
        _hasPendingSwitch = false;
        if (_nextIsFinished) AnimationFinished();
        else PlayNewAnimation(randomize: false);
    }

    private void ScheduleSwitch(float delay, bool finishedNext) => (_switchTimer, _nextIsFinished, _hasPendingSwitch) = (delay, finishedNext, true);

    private void ListenPlayerBikeEvent()
    {
        if (LevelController.Instance is not { } run) return;
        _isListeningPlayerBikeEvent = true;
        run.OnPlayerBikeSet += OnPlayerBikeSet;
        if (run.PlayerBike is not null) OnPlayerBikeSet();
    }

    private void OnPlayerBikeSet()
    {
        _playerBike = LevelController.Instance?.PlayerBike?.Transform;
        _isLookingAtPlayer = LookAtPlayerBike && _bodyUpper is not null;
    }

    private void LookAtPlayer()
    {
        if (!LookAtPlayerBike || !_isLookingAtPlayer || _playerBike is not { Object.IsDestroyed: false } bike) return;
        Vector3 way = (bike.Position - _bodyUpper!.Position).SetY(0f);
        if (way.LengthSquared() < Overhead) return;
        way = _bodyUpper.Parent!.ToLocalDirection(way);
        float angle = Math.Clamp(MathF.Atan2(way.X, way.Z) * Rotations.ToDegrees, -MaxLookAtAngle, MaxLookAtAngle);
        _bodyUpper.LocalRotation = _originalUpperbodyRotation * Rotations.About(Vector3.UnitY, angle);
    }
}
