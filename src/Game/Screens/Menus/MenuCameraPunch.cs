/*
 * Turns a strength into a short closing of the live camera's field of view, plus a downward
 * impulse. The static calls reach the one instance held by the camera handler; a nod sets the
 * state that Tick then plays out frame by frame, while a shake only fires an impulse and needs no
 * Tick. A nod owns its camera's field of view until it ends, so Cancel has to run before the
 * camera is left.
 */
using System.Numerics;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.Menus;

/// <summary>Lets the menu's camera nod when something has been mounted, and tremble when something heavy lands.</summary>
public sealed class MenuCameraPunch
{
    /// <summary>How far the lens closes.</summary>
    private const float AMPLITUDE_DEGREES = 4f;

    private const float PUNCH_IN_TIME = 0.04f;
    private const float PUNCH_OUT_TIME = 0.16f;
    private const int IMPULSE_CHANNEL = 1;
    private const float IMPULSE_DURATION = 0.25f;

    /// <summary>Metres for a strength of 1.</summary>
    private const float IMPULSE_AMPLITUDE = 0.03f;

    private readonly MainMenuCameraHandler _handler;
    private VirtualCamera? _vcam;
    private ImpulseSource? _shakeSource;
    /// <summary>
    /// Read only when no nod is running on that camera. Read during one, it would take the narrowed
    /// lens for the normal one, and repeated nods would creep inwards.
    /// </summary>
    private float _authoredFov;
    private bool _isPunching;
    private float _timer;
    private float _strength;
    private float _envelope;
    /// <summary>
    /// Where the envelope stood when the nod began, so that a nod started during another closes on
    /// from there and not from 0.
    /// </summary>
    private float _startEnvelope;

    internal MenuCameraPunch(MainMenuCameraHandler handler) => _handler = handler;

    /// <param name="strength">1 is an upgrade.</param>
    public static void Play(float strength) => MainMenuCameraHandler.Instance?.Punch.Begin(strength);

    /// <param name="duration">In seconds.</param>
    public static void Shake(float strength, float duration) => MainMenuCameraHandler.Instance?.Punch.BeginShake(strength, duration);

    /// <summary>To be called in each frame. It goes on while the game stands still.</summary>
    public void Tick()
    {
        if (!_isPunching) return;
        if (!_vcam.IsAlive())
        {
            _isPunching = false;
            return;
        }

        _timer += _handler.World.Clock.UnscaledFrameTime;
        if (_timer >= PUNCH_IN_TIME + PUNCH_OUT_TIME)
        {
            Cancel();
            return;
        }

        // Closes from the start value to 1, then goes back to 0. Halfway in, at 0.02 s from 0, the
        // ease gives 0.75, so strength 1 takes 3 degrees off. EaseOutBack overshoots 1, so the
        // lens opens slightly too wide before it settles.
        _envelope = _timer < PUNCH_IN_TIME
            ? float.Lerp(_startEnvelope, 1f, Easing.EaseOutQuad.At(_timer / PUNCH_IN_TIME))
            : 1f - Easing.EaseOutBack.At((_timer - PUNCH_IN_TIME) / PUNCH_OUT_TIME);
        _vcam.Lens.FieldOfView = _authoredFov - _envelope * AMPLITUDE_DEGREES * _strength;
    }

    /// <summary>Ends a nod: the lens is as it was before.</summary>
    public void Cancel()
    {
        if (_isPunching && _vcam.IsAlive()) _vcam.Lens.FieldOfView = _authoredFov;
        (_isPunching, _envelope) = (false, 0f);
    }

    private void Begin(float strength)
    {
        if (_handler.LiveCamera is not { } live) return;
        if (!_isPunching || live != _vcam)
        {
            // Gives the former camera its lens back before _vcam is overwritten, and sets the
            // envelope to 0.
            Cancel();
            (_vcam, _authoredFov) = (live, live.Lens.FieldOfView);
        }

        _startEnvelope = _envelope;
        (_isPunching, _timer, _strength) = (true, 0f, MathF.Max(strength, 0f));
        Fire(_handler.punchImpulseSource ??= MakeSource(), live, _strength);
    }

    private void BeginShake(float strength, float duration)
    {
        if (_handler.LiveCamera is not { } live) return;
        // A source of its own, so that the changed duration doesn't carry over to the nods.
        _shakeSource ??= MakeSource();
        _shakeSource.Duration = MathF.Max(duration, 0.01f);
        Fire(_shakeSource, live, MathF.Max(strength, 0f));
    }

    private ImpulseSource MakeSource()
    {
        var source = new ImpulseSource { Channel = IMPULSE_CHANNEL, Duration = IMPULSE_DURATION };
        _handler.Object.Components.Add(source);
        return source;
    }

    private static void Fire(ImpulseSource source, VirtualCamera camera, float strength)
    {
        // The impulse is felt through a listener on the camera, and the live one may not have one
        // yet.
        camera.Object.GetOrAdd<ImpulseListener>();
        source.Fire(new Vector3(0f, -strength * IMPULSE_AMPLITUDE, 0f));
    }
}
