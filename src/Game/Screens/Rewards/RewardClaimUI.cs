/*
 * Takes particles from the pool, throws them out in random directions and lets them fly to one
 * fixed point. SetData may change number and time and belongs before StartReward, which fixes the
 * aim; from then on OnFrame spawns, moves and lands the pieces. Finish ends it after the last
 * landing, on StopReward or for want of a target. _isStarted and _isFinished are never reset, so
 * another burst needs another component.
 */
using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>On an element: lets pictures burst out of its middle and fly to a counter, in real time. It does so once.</summary>
public sealed class RewardClaimUI : Component
{
    public int amountOfParticles = 10;

    /// <summary>Seconds in which they set out.</summary>
    public float spawnTotalTime = 0.45f;

    /// <summary>Units per second at the start.</summary>
    public float minSpeed = 260f;

    public float maxSpeed = 760f;

    /// <summary>Units per second that each second adds towards the target.</summary>
    public float minAcceleration = 2600f;

    public float maxAcceleration = 4200f;

    /// <summary>Units.</summary>
    public float particleSize = 58f;

    /// <summary>
    /// Borrowed from the pool: each piece goes back through Land or ReturnParticlesToPool.
    /// </summary>
    private readonly List<RewardParticle> _flying = [];
    private CurrencyRewardEffect.CurrencyRewardData _data = new();
    /// <summary>
    /// In the local space of SpawnParent. It is worked out once, so a target that moves later is
    /// not followed.
    /// </summary>
    private Vector2 _aim;
    private float _age;
    private int _spawned;
    private bool _isStarted;
    private bool _isFinished;

    /// <summary>What flies.</summary>
    public IReadOnlyList<Icon> RewardSprites { get; set; } = [];

    /// <summary>A piece has arrived.</summary>
    public Action? Arrived { get; set; }

    private UIElement SpawnParent => (UIElement)Object;

    public void SetData(CurrencyRewardEffect.CurrencyRewardData data)
    {
        _data = data;
        // A negative value means no override, while zero counts: an amount of 0 finishes on the
        // first frame, and a time of 0 lets all pieces set out together.
        if (data.overrideAmount >= 0) amountOfParticles = data.overrideAmount;
        if (data.overrideTime >= 0f) spawnTotalTime = data.overrideTime;
    }

    /// <summary>Sets out for where the target is now. Without one nothing flies, and it is over at once.</summary>
    public void StartReward(Transform? target)
    {
        if (_isStarted) return;
        _isStarted = true;
        if (target is null)
        {
            Finish();
            return;
        }

        Vector2 place = target is RectTransform rectangle ? rectangle.ScreenArea.Centre : new Vector2(target.Position.X, target.Position.Y);
        _aim = SpawnParent.Rect.ToLocal(place);
    }

    /// <summary>Ends the flight at once.</summary>
    public void StopReward() => Finish();

    /// <summary>
    /// Also runs when the component is disabled. _spawned keeps its count, so pieces taken back in
    /// flight are not replaced later.
    /// </summary>
    public void ReturnParticlesToPool()
    {
        foreach (RewardParticle particle in _flying) Return(particle);
        _flying.Clear();
    }

    protected override void OnFrame()
    {
        if (!_isStarted || _isFinished) return;
        float seconds = World.Clock.UnscaledFrameTime;
        _age += seconds;
        // The added 1 lets the first piece set out at once. With 10 pieces in 0.45 seconds, 0.1
        // seconds give 1 + 2.2, so 3 are due; the minimum stops it at 10.
        int due = spawnTotalTime <= 0f ? amountOfParticles : (int)MathF.Min(amountOfParticles, 1f + _age / spawnTotalTime * amountOfParticles);
        while (_spawned < due) Spawn();
        // Backwards, because Land removes the piece at i and moves those after it.
        for (int i = _flying.Count - 1; i >= 0; i--)
        {
            if (_flying[i].FlyParticleTowardsTarget(seconds)) Land(i);
        }

        // An empty list is not enough, as early pieces may land before the last have set out.
        if (_flying.Count == 0 && _spawned >= amountOfParticles) Finish();
    }

    protected override void OnDisabled() => ReturnParticlesToPool();

    private static void Return(RewardParticle particle)
    {
        if (!particle.IsDestroyed) ObjectPool.Instance?.ReturnRewardParticle(particle);
    }

    private void Spawn()
    {
        // Counted even if the pool has nothing to give; otherwise the loop in OnFrame would never
        // reach its number.
        _spawned++;
        if (ObjectPool.Instance?.GetRewardParticle() is not { } particle) return;
        particle.Parent = SpawnParent;
        // The count is already raised, so three pictures come in the order 1, 2, 0.
        particle.Begin(RewardSprites.Count > 0 ? RewardSprites[_spawned % RewardSprites.Count] : null, particleSize);
        (float sin, float cos) = MathF.SinCos(RandomSource.Shared.Between(0f, MathF.Tau));
        particle.Speed = new Vector2(cos, sin) * RandomSource.Shared.Between(minSpeed, maxSpeed);
        particle.Acceleration = RandomSource.Shared.Between(minAcceleration, maxAcceleration);
        particle.TargetPos = _aim;
        particle.IsActiveItself = true;
        _flying.Add(particle);
    }

    private void Land(int index)
    {
        RewardParticle particle = _flying[index];
        _flying.RemoveAt(index);
        Return(particle);
        // A piece can end its flight without arriving; it is then returned without haptics or
        // callbacks.
        if (!particle.HasArrived) return;
        HapticManager.TickHard();
        Callbacks.Raise(Arrived, this);
        Callbacks.Raise(_data.onParticleArrived, this);
    }

    private void Finish()
    {
        if (_isFinished) return;
        // Set before the callback, so onFinish is raised once even if its handler calls
        // StopReward.
        _isFinished = true;
        ReturnParticlesToPool();
        Callbacks.Raise(_data.onFinish, this);
    }
}
