using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Platforms;

/// <summary>
/// Moves, turns and scales objects between a start pose and an end pose, or spins them where both are the same. It sets off at once or
/// when a bike enters its trigger, and stands at its start again when the player is back at a checkpoint. It has either one element or
/// arrays of them; the arrays beside them count by their places.
/// </summary>
public sealed partial class MovingPlatform : Component, ITriggerListener
{
    public const int PhysicsMovingPlatformLayer = Layers.PhysicsMovingPlatform;

    /// <summary>What moves. Where it stands at first is its start pose.</summary>
    public Transform? StartTransform;

    /// <summary>Marks the end pose. It must stand beside what moves, in the same parent.</summary>
    public Transform? EndTransform;

    /// <summary>At the end a bike is pushed off along its forward direction.</summary>
    public Transform? ForceDirectionTransform;

    public Transform?[] StartTransformArray = [];

    public Transform?[] EndTransformArray = [];

    public Transform?[] ForceDirectionTransformArray = [];

    /// <summary>How far each element has come when the platform sets off, from 0 to 1. Each then moves by itself.</summary>
    public float[] OffsetArray = [];

    /// <summary>Seconds that elements with times of their own begin after the platform.</summary>
    public float[] DelayedStartTimeArray = [];

    /// <summary>Seconds from start to end for each element. Elements with times of their own move by themselves.</summary>
    public float[] TimePeriodArray = [];

    /// <summary>Metres per second squared, for one physics step.</summary>
    public float[] ForceAfterFinishArray = [];

    public bool IsLooping;

    /// <summary>A looping platform leaps back to its start instead of running back.</summary>
    public bool IsLoopingFromBeginning;

    /// <summary>Runs back when the bike leaves. Elements that move by themselves don't.</summary>
    public bool ReverseAfterExiting;

    /// <summary>Waits for nobody.</summary>
    public bool StartImmediately;

    /// <summary>A bike that enters before the run has begun sets it off when that begins.</summary>
    public bool WaitForGameStartOnTrigger = true;

    /// <summary>Seconds from start to end.</summary>
    public float TimePeriod;

    /// <summary>Metres per second squared, for one physics step.</summary>
    public float ForceAfterFinish;

    /// <summary>What each element spins about, within its parent. None means forward.</summary>
    public Vector3[] RotatingAxis = [];

    /// <summary>Spins as unevenly as it would move.</summary>
    public bool ShouldEaseRotation;

    /// <summary>Bikes ride on it and feel its speed, instead of being taken along by a <see cref="ParentBikeZone"/>.</summary>
    public bool ShouldUsePhysics;

    public Easing Easing;

    public Easing EasingBackward;

    public Easing[] EasingArray = [];

    public Easing[] EasingBackwardArray = [];

    public SoundClip? StartClip;

    public SoundClip? EndClip;

    /// <summary>Heard all the way.</summary>
    public SoundClip? MovingClip;

    /// <summary>Heard when single elements arrive, where there is no <see cref="EndClip"/>.</summary>
    public SoundClip?[] EndClips = [];

    /// <summary>0 to 1.</summary>
    public float Volume = 1f;

    /// <summary>Metres from which it is silent.</summary>
    public float MaxDistance = 50f;

    /// <summary>Each element has come any part of its way when the platform sets off, and another one after each checkpoint.</summary>
    public bool RandomOffset;

    /// <summary>Trains set it off, too.</summary>
    public bool ShouldBeTriggeredByTrain;

    /// <summary>How far elements that move together have come when the platform sets off, from 0 to 1.</summary>
    public float Offset01;

    private readonly List<PlatformElement> _elements = [];

    /// <summary>That of all elements that move together; none where each moves by itself.</summary>
    private PlatformMotion? _common;

    private PlatformSounds? _sounds;
    private bool _isAnimating;
    private bool _isAtRest;
    private float _timer;

    /// <summary>It knows its elements and stands at its start.</summary>
    public bool AreStartValuesSet { get; private set; }

    private bool HasTimesOfTheirOwn => TimePeriodArray.Length > 0;

    /// <summary>Puts everything back to where it was at first.</summary>
    public void ResetToStart() => InitializeValues();

    protected override void OnStart()
    {
        bool isCommon = !HasTimesOfTheirOwn && OffsetArray.Length == 0 && !RandomOffset;
        _common = isCommon ? new PlatformMotion() : null;
        CreateElements();
        foreach (PlatformElement element in _elements)
        {
            if (ShouldUsePhysics) element.BecomeBody();
            else element.ShowBodiesExactly();
        }

        if (LevelController.Instance is { } controller)
        {
            controller.OnCheckpointActivated += ResetToStart;
            controller.OnGameStarted += OnGameStarted;
        }

        _sounds = new PlatformSounds(this);
        InitializeValues();
        AreStartValuesSet = true;
    }

    protected override void OnFrame()
    {
        if (!ShouldUsePhysics) Advance(World.Clock.FrameTime);
    }

    protected override void OnPhysicsStep()
    {
        if (ShouldUsePhysics) Advance(PhysicsWorld.StepTime);
    }

    protected override void OnDestroyed()
    {
        if (LevelController.Instance is not { } controller) return;
        controller.OnCheckpointActivated -= ResetToStart;
        controller.OnGameStarted -= OnGameStarted;
    }

    private void CreateElements()
    {
        if (StartTransform is not null) _elements.Add(CreateElement(0, StartTransform, EndTransform));
        for (int i = 0; i < StartTransformArray.Length; i++)
        {
            if (StartTransformArray[i] is { } thing) _elements.Add(CreateElement(i, thing, EndTransformArray.ElementAtOrDefault(i)));
        }
    }

    private PlatformElement CreateElement(int index, Transform thing, Transform? end)
    {
        Vector3 axis = RotatingAxis.ElementAtOrDefault(index);
        return new PlatformElement(thing, end)
        {
            Motion = _common ?? new PlatformMotion(),
            Easing = index < EasingArray.Length ? EasingArray[index] : Easing,
            EasingBackward = index < EasingBackwardArray.Length ? EasingBackwardArray[index] : EasingBackward,
            RotatingAxis = axis.ApproximatelyEquals(Vector3.Zero) ? Vector3.UnitZ : axis,
            ShouldEaseRotation = ShouldEaseRotation,
            TimePeriod = HasTimesOfTheirOwn ? TimePeriodArray.ElementAtOrDefault(index) : TimePeriod,
            Delay = DelayedStartTimeArray.ElementAtOrDefault(index),
            ForceDirection = ForceDirectionTransformArray.ElementAtOrDefault(index) ?? ForceDirectionTransform,
            ForceAfterFinish = index < ForceAfterFinishArray.Length ? ForceAfterFinishArray[index] : ForceAfterFinish,
        };
    }

    private void InitializeValues()
    {
        _visitors.Clear();
        (_isIn, _isExitDelayed, _isEnterDelayed, _lastTime) = (false, false, false, double.NegativeInfinity);
        _isTriggered = _isAnimating = StartImmediately;
        _isAtRest = true;
        _timer = 0f;
        _sounds?.Reset();
        if (StartImmediately) _sounds?.PlayStart();

        for (int i = 0; i < _elements.Count; i++)
        {
            _elements[i].ReturnToStart();
            if (_common is null || i == 0) Initialize(_elements[i], i);
        }
    }

    private void Initialize(PlatformElement element, int index)
    {
        const float noDelay = 0.001f;
        PlatformMotion motion = element.Motion;
        motion.IsReversing = false;
        motion.IsSpinning = element.HasNowhereToGo;
        motion.IsAnimating = StartImmediately && (!HasTimesOfTheirOwn || element.Delay < noDelay);
        motion.Status01 = _common is not null ? Offset01
            : HasTimesOfTheirOwn ? 0f
            : RandomOffset ? RandomSource.Shared.Fraction()
            : OffsetArray.ElementAtOrDefault(index);
    }

    private void Advance(float seconds)
    {
        if (!_isTriggered) return;
        HeedDelayedVisitors();
        if (_isAnimating)
        {
            if (_isAtRest) Leap();
            _isAtRest = false;
            _timer += seconds;
            if (_common is not null) AdvanceTogether(seconds);
            else AdvanceEach(seconds);
        }
        else if (!_isAtRest)
        {
            _isAtRest = true;
            Leap();
        }
    }

    private void Leap()
    {
        foreach (PlatformElement element in _elements) element.Leap();
    }

    private void AdvanceTogether(float seconds)
    {
        if (_elements.Count == 0) return;
        Arrival arrival = Advance(_common!, TimePeriod, seconds);
        _isAnimating = _common!.IsAnimating;
        foreach (PlatformElement element in _elements) Place(element, arrival);
        if (arrival is not (Arrival.AtStart or Arrival.AtEnd)) return;

        _sounds?.PlayEnd();
        if (arrival == Arrival.AtEnd) GiveForce(_elements[0]);
    }

    private void AdvanceEach(float seconds)
    {
        const float nearStart = 0.1f;
        for (int i = 0; i < _elements.Count; i++)
        {
            PlatformElement element = _elements[i];
            PlatformMotion motion = element.Motion;
            if (HasTimesOfTheirOwn && !motion.IsAnimating && motion.Status01 < nearStart && _timer > element.Delay)
            {
                motion.IsAnimating = true;
                _sounds?.PlayStart();
            }

            Arrival arrival = motion.IsAnimating ? Advance(motion, element.TimePeriod, seconds) : Arrival.None;
            Place(element, arrival);
            if (arrival is not (Arrival.AtStart or Arrival.AtEnd)) continue;

            if (HasTimesOfTheirOwn) _sounds?.PlayEndOf(i);
            else _sounds?.PlayEnd();
            if (arrival == Arrival.AtEnd) GiveForce(element);
        }
    }

    private Arrival Advance(PlatformMotion motion, float period, float seconds)
    {
        float share = period > seconds ? seconds / period : 1f;
        return motion.Advance(share, IsLooping, IsLoopingFromBeginning);
    }

    private static void Place(PlatformElement element, Arrival arrival)
    {
        if (arrival == Arrival.Restarted) element.Leap();
        else element.Follow();
    }
}
