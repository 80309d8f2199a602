/*
 * Keeps one pool for each kind of effect and lends out the pictures that fly for gains. OnWake
 * builds the pools and registers the component as Instance, through which ObjectPoolWrapper
 * reaches it; the Set methods then pass place and scale to the matching pool. Reward particles
 * work differently: they are borrowed and have to be returned.
 */
using System.Collections;
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Pools;

/// <summary>Shows the game's effects, again and again with the same few objects. Each effect ends by itself.</summary>
public partial class ObjectPool : Component
{
    private const int EffectCount = 10;
    private const int RewardParticleCount = 50;

    /// <summary>
    /// OnWake hands these templates to the pools, so they have to be set before it runs.
    /// </summary>
    public Template? Explosion;
    public Template? Debris;
    public Template? PlankBreak;
    public Template? SecretCollectibleCollected;
    public Template? WaterSplashEffect;

    /// <summary>
    /// The pools exist only after OnWake has run on the registered instance; a Set method called
    /// earlier fails on null.
    /// </summary>
    private Pool _explosionPool = null!;
    private Pool _plankPool = null!;
    private Pool _collectiblePool = null!;
    private Pool _waterPool = null!;
    private Pool _rewardParticlePool = null!;
    private Pool _debrisPool = null!;

    /// <summary>
    /// Null until a pool wakes and again once that one is destroyed, so callers have to check it.
    /// </summary>
    public static ObjectPool? Instance { get; private set; }

    public SceneObject SetExplosion(Vector3 position, float scale) => _explosionPool.SetObject(position, scale);

    public SceneObject SetDebris(Vector3 position, float scale) => _debrisPool.SetObject(position, scale);

    public SceneObject SetPlankBreaks(Vector3 position, float scale, bool playsound)
    {
        if (playsound) SoundController.Instance?.PlayBoxShatterSound();
        return _plankPool.SetObject(position, scale);
    }

    public SceneObject SetWaterSplash(Vector3 position, float scale)
    {
        SceneObject splash = _waterPool.SetObject(position, scale);
        SoundController.Instance?.PlayWaterSplashSound();
        return splash;
    }

    public SceneObject SetCollectibleEffect(Vector3 position) => _collectiblePool.SetObject(position, 1f);

    /// <summary>Lends a picture that can fly. Whoever takes it switches it on, and gives it back.</summary>
    public RewardParticle GetRewardParticle() => (RewardParticle)_rewardParticlePool.GetObjectCheckParent();

    /// <summary>
    /// Switches the particle off and takes it back from the borrower's parent. Its speed,
    /// acceleration, target and grace period stay as they were, and Begin doesn't reset them
    /// either, so the next borrower has to set them.
    /// </summary>
    public void ReturnRewardParticle(RewardParticle p)
    {
        p.IsActiveItself = false;
        p.Parent = _rewardParticlePool.poolParent;
    }

    protected override void OnWake()
    {
        // The first one to wake stays registered. A later one builds no pools.
        if (Instance is not null) return;
        Instance = this;
        _explosionPool = new Pool(this, Explosion, "Explosions", EffectCount);
        _debrisPool = new Pool(this, Debris, "Debris", EffectCount);
        _plankPool = new Pool(this, PlankBreak, "PlankBreaks", EffectCount);
        _collectiblePool = new Pool(this, SecretCollectibleCollected, "CollectiblesCollected", EffectCount);
        _waterPool = new Pool(this, WaterSplashEffect, "WaterSplashEffect", EffectCount);

        // This template is built in code, so it needs no field to be set.
        var particle = new Template("RewardParticle", static () => new RewardParticle());
        _rewardParticlePool = new Pool(this, particle, "RewardParticle", RewardParticleCount, RewardParticleCount);
    }

    protected override void OnDestroyed()
    {
        // A second component that goes away must not unregister the first.
        if (Instance == this) Instance = null;
    }

    private static IEnumerator DisableObjectAfterTime(float time, SceneObject? target)
    {
        yield return Wait.GameSeconds(time);
        // Checked after the wait, since the target may have been destroyed meanwhile.
        if (target.IsAlive()) target.IsActiveItself = false;
    }
}
