using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Bikes.Effects;

/// <summary>Lets landings, knocks and crashes be heard and felt, and frames that scrape along throw sparks.</summary>
public sealed class Impacts : Component, ICollisionListener
{
    private const float SparkPause = 0.12f;
    private const float KnockPause = 0.15f;

    /// <summary>Several blows at once, over a roaring engine, still leave the mix some room.</summary>
    private const float Loudness = 0.75f;

    /// <summary>Newton-seconds per kilogram of the hardest knock.</summary>
    private const float HardestKnock = 6f;

    private const float SoftestKnock = 0.1f;

    /// <summary>From soft to hard.</summary>
    public SoundClip[] LandingClips = [];

    /// <summary>Metal on stone.</summary>
    public SoundClip[] CrashClips = [];

    public Template? Sparks;

    /// <summary>How hard a wheel must come down to be heard, as bikes measure it.</summary>
    public float SoftestLanding = 0.03f;

    /// <summary>The landing that is heard and felt in full.</summary>
    public float HardestLanding = 0.4f;

    /// <summary>Metres per second from which a frame that scrapes over the ground throws sparks.</summary>
    public float SlowestSparks = 4f;

    /// <summary>Metres that the hardest blow throws the camera.</summary>
    public float Quake = 0.07f;

    private BikeController? _bike;
    private RigidBody _body = null!;
    private SoundSource? _sound;
    private ImpulseSource? _impulse;
    private SceneObject? _sparks;
    private double _lastSparks;
    private double _lastKnock;

    void ICollisionListener.OnCollisionBegun(in Collision collision)
    {
        if (_bike is null || collision.Contacts.Length == 0) return;
        float force = Numbers.Clamp01(collision.Impulse.Length() / _body.Mass / HardestKnock);
        double now = World.Clock.Time;
        if (force < SoftestKnock || now < _lastKnock + KnockPause || _bike.IsAnyWheelOnGround) return;
        _lastKnock = now;
        PlayAny(CrashClips, force);
    }

    void ICollisionListener.OnCollisionStayed(in Collision collision)
    {
        if (_bike is null || collision.Contacts.Length == 0 || _bike.FrontWheel.Object == collision.Own.Object || _bike.RearWheel.Object == collision.Own.Object) return;
        Vector3 place = collision.Contacts[0].Point;
        double now = World.Clock.Time;
        if (now < _lastSparks + SparkPause || _body.GetVelocityAt(place).Length() < SlowestSparks) return;
        _lastSparks = now;
        ShowSparks(place);
    }

    protected override void OnStart()
    {
        _bike = Object.Get<BikeController>();
        _body = Object.Get<RigidBody>()!;
        if (_bike is null) return;
        _bike.OnJumpLanded += OnLanded;
        _bike.OnPlayerDied += OnDied;
        _sound = SoundController.Instance?.CreateAudioSource(Object, is3dSound: true);
        _sound?.Volume = Loudness;
        _impulse = Object.GetOrAdd<ImpulseSource>();

        // A blow can't wait for its file.
        foreach (SoundClip clip in LandingClips) clip.LoadInBackground();
        foreach (SoundClip clip in CrashClips) clip.LoadInBackground();
    }

    protected override void OnDestroyed()
    {
        if (_bike is null) return;
        _bike.OnJumpLanded -= OnLanded;
        _bike.OnPlayerDied -= OnDied;
    }

    private void OnLanded(float magnitude01)
    {
        if (magnitude01 < SoftestLanding || _bike is not { IsAlive: true }) return;
        float force = Numbers.Clamp01(magnitude01 / HardestLanding);
        PlayByForce(LandingClips, force);
        Shake(force);
        HapticManager.Play(force > 0.6f ? HapticPattern.TickHard : force > 0.3f ? HapticPattern.TickMedium : HapticPattern.TickSoft);
    }

    private void OnDied(BikeController.DeathParameters death)
    {
        if (death.DeathMode == BikeController.PlayerDeathMode.SoftFail) return;
        PlayAny(CrashClips, 1f);
        Shake(1f);
        HapticManager.VibrateHard();
    }

    private void PlayAny(SoundClip[] clips, float force)
    {
        if (clips.Length > 0) Play(clips[RandomSource.Shared.Whole(0, clips.Length)], force);
    }

    private void PlayByForce(SoundClip[] clips, float force)
    {
        if (clips.Length > 0) Play(clips[Math.Min((int)(force * clips.Length), clips.Length - 1)], force);
    }

    private void Play(SoundClip clip, float force)
    {
        if (_sound is null) return;
        _sound.Pitch = RandomSource.Shared.Between(0.9f, 1.1f);
        _sound.PlayOneShot(clip, MathF.Sqrt(force));
    }

    /// <summary>Small blows are no reason to shake the picture.</summary>
    private void Shake(float force)
    {
        if (force > 0.4f) _impulse?.Fire(new Vector3(0f, -Quake * force, 0f));
    }

    private void ShowSparks(Vector3 place)
    {
        _sparks ??= Sparks?.Instantiate(Object);
        if (_sparks is null) return;
        _sparks.IsActiveItself = false;
        _sparks.Transform.Position = place;
        _sparks.IsActiveItself = true;
    }
}
