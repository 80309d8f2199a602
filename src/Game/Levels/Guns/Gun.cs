using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Levels.Guns;

/// <summary>Shoots <see cref="Bullet"/>s, from the first bike on or from the start. It never stops.</summary>
public sealed class Gun : Component, ITriggerListener
{
    /// <summary>Where bullets leave, ahead.</summary>
    public SceneObject? BarrelTransform;

    /// <summary>Has a <see cref="Bullet"/>.</summary>
    public Template? BulletPrefab;

    public ParticleSystem? MuzzleParticles;

    /// <summary>The first one is heard.</summary>
    public SoundClip[] AudioClips = [];

    public float BulletsPerSecond = 2f;

    /// <summary>Metres per second.</summary>
    public float SpeedMS = 100f;

    /// <summary>Degrees to all sides.</summary>
    public float MaxSpreadAngle = 5f;

    /// <summary>In the air at a time.</summary>
    public int MaxBullets = 50;

    public bool WaitForTrigger;

    /// <summary>It begins as soon as it is switched on.</summary>
    public bool TriggerOnEnable;

    /// <summary>Bullets are so fast that they would pass through things.</summary>
    public bool UseRaycast;

    private const int FirstBullets = 10;
    private const float EarShot = 50f;

    private readonly List<Bullet> _bullets = [];
    private SoundSource? _sound;
    private int _currentIndex;
    private bool _isTriggered;
    private double _nextBulletTime;

    private double Period => 1d / Math.Max(BulletsPerSecond, 0.01f);

    public void Trigger()
    {
        Initialize();
        if (_isTriggered) return;
        _isTriggered = true;
        _nextBulletTime = World.Clock.Time + Period;
    }

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (Helpers.IsBike(other)) Trigger();
    }

    protected override void OnEnabled()
    {
        // What it would have shot while it was off doesn't come now.
        _nextBulletTime = World.Clock.Time + Period;
        if (TriggerOnEnable) Trigger();
    }

    protected override void OnStart()
    {
        Initialize();
        if (!WaitForTrigger) Trigger();
    }

    protected override void OnFrame()
    {
        if (!_isTriggered || World.Clock.Time < _nextBulletTime || !BarrelTransform.IsAlive() || _bullets.Count == 0) return;
        _nextBulletTime += Period;
        Transform barrel = BarrelTransform.Transform;
        float down = RandomSource.Shared.Between(-MaxSpreadAngle, MaxSpreadAngle), right = RandomSource.Shared.Between(-MaxSpreadAngle, MaxSpreadAngle);
        Vector3 direction = Vector3.Transform(barrel.Forward, Rotations.FromEuler(new Vector3(down, right, 0f)));
        TakeBullet().SetBullet(barrel.Position, direction, SpeedMS, UseRaycast);
        MuzzleParticles?.Play();
        _sound?.Play();
    }

    private void Initialize()
    {
        if (_bullets.Count > 0 || BulletPrefab is null) return;
        for (int i = 0; i < FirstBullets; i++) AddBullet();
        if (AudioClips.Length == 0 || SoundController.Instance is not { } sounds) return;
        _sound = sounds.CreateAudioSource(Object, AudioClips[0], is3dSound: true);
        _sound.MaxDistance = EarShot;
    }

    private Bullet AddBullet()
    {
        SceneObject thing = BulletPrefab!.Instantiate(Object);
        thing.IsGenerated = true;
        _bullets.Add(thing.GetInChildren<Bullet>(includeInactive: true) ?? thing.Add<Bullet>());
        return _bullets[^1];
    }

    /// <summary>One that has landed, if there is any, or one more.</summary>
    private Bullet TakeBullet()
    {
        Bullet bullet = _bullets[_currentIndex];
        if (bullet.IsFlying && _bullets.Count < MaxBullets) return AddBullet();
        _currentIndex = (_currentIndex + 1) % _bullets.Count;
        return bullet;
    }
}
