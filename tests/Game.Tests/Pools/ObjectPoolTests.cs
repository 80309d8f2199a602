/*
 * Checks the pool that lends out effects and the flying particles of rewards. The constructor puts
 * one pool with an explosion template into a fresh game; the tests reach it directly or through
 * the static ObjectPoolWrapper, and let time pass to see what has become free again.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Pools;

public sealed class ObjectPoolTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly ObjectPool _pool;

    public ObjectPoolTests()
    {
        var explosion = new Template("explosion", static () => new SceneObject("explosion"));
        _pool = _game.Add(new ObjectPool { Explosion = explosion });
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void OnlyBurstsNeedMoreThanOneEffect()
    {
        // Two seconds are enough for the burst to end, so the same object comes back. Half a
        // second later it is still busy, and another one is needed.
        SceneObject first = Explode();
        _game.RunSeconds(2f);
        Assert.Same(first, Explode());
        _game.RunSeconds(0.5f);
        Assert.NotSame(first, Explode());

        // Twenty quick bursts bring the pool to its ceiling first. The ten after them all differ,
        // and the eleventh has to take the oldest again, round[0].
        for (int i = 0; i < 20; i++) Explode();
        SceneObject[] round = [.. Enumerable.Range(0, 10).Select(_ => Explode())];
        Assert.Equal(10, round.Distinct().Count());
        Assert.Same(round[0], Explode());
        Assert.Equal((new Vector3(1f, 2f, 3f), new Vector3(2f)), (first.Transform.Position, first.Transform.LocalScale));
        // The number 9 yields no effect and no exception: the answer is null, which is why Explode
        // has to assert that its own isn't.
        Assert.Null(ObjectPoolWrapper.ShowVFX((VFXType)9, Vector3.Zero, 1f));

        // A barrel must not blow up as large as whatever went before it.
        Assert.All(round, _ => Assert.Equal(Vector3.One, _pool.SetExplosion(Vector3.Zero, 1f).Transform.LocalScale));
    }

    [Fact]
    public void WhatIsLentIsNotLentAgain()
    {
        var lent = new HashSet<RewardParticle>();
        for (int i = 0; i < 60; i++)
        {
            RewardParticle particle = _pool.GetRewardParticle();
            Assert.True(lent.Add(particle));
            particle.Parent = _pool.Object;
        }

        foreach (RewardParticle particle in lent) _pool.ReturnRewardParticle(particle);
        Assert.Contains(_pool.GetRewardParticle(), lent);
    }

    [Fact]
    public void GainsSetOutOneAfterTheOtherUnderTheTextsOfAll()
    {
        var shown = new List<(double Time, string Amount, float Hold)>();
        var parent = new SceneObject("counter");
        _game.Scene.Add(parent);
        ObjectPool.ParticleEffectData[] rewards =
        [
            new() { Parent = parent.Transform, Amount = "+5", Currency = Currency.Coins },
            new() { Parent = parent.Transform, Amount = "+1", Currency = Currency.Gems },
            new() { Parent = parent.Transform, Amount = "+9", Currency = Currency.BikeParts },
        ];
        foreach (ObjectPool.ParticleEffectData reward in rewards)
        {
            // Amount and TextHold are read when the callback runs, not here, so they show what the
            // pool has written into the rewards by then.
            reward.OnFinishedCallBack = () => shown.Add((Math.Round(_game.World.Clock.RealTime, 1), reward.Amount!, reward.TextHold));
        }

        // With the game's clock stopped the gains still set out, 0.4 seconds of real time apart.
        // The first carries the three texts joined by line breaks and holds them for 2 * 0.4 = 0.8
        // seconds, until the last has set out.
        _game.World.Clock.Scale = 0f;
        _pool.ShowCurrencyRewards(rewards, 0.4f);
        _game.RunSeconds(1f);
        Assert.Equal([(0d, "+5\n+1\n+9", 0.8f), (0.4d, "", 0f), (0.8d, "", 0f)], shown);
        Assert.Single(_pool.GetRewardParticleSprites(Currency.Coins));
    }

    /// <summary>Once a box found at the end of a ride was told of in the next one.</summary>
    [Fact]
    public void AGainEndsWithTheScreenThatItWasShownOver()
    {
        int arrived = 0, finished = 0;
        UIElement counter = new() { Place = Place.TopLeft(0f, 0f, 50f, 50f) }, screen = new() { Place = Place.Fill(), Children = { counter } };
        _game.Scene.Add(new Canvas { Children = { screen } });
        _pool.ShowCurrencyReward(new() { Parent = screen.Transform, ParticleTarget = counter.Transform, Currency = Currency.Coins, OnParticleArrived = () => arrived++, OnFinishedCallBack = () => finished++ });
        _game.RunSeconds(0.2f);
        // The counter and the gain, which hangs on the screen as its second child. Switching the
        // screen off ends the gain for good: it doesn't go on when the screen returns, and neither
        // callback runs.
        Assert.Equal(2, screen.Children.Count);
        Assert.NotEmpty(screen.GetAllInChildren<RewardParticle>());
        screen.IsActiveItself = false;
        _game.RunFrames();
        screen.IsActiveItself = true;
        _game.RunSeconds(3f);
        Assert.Equal((0, 0, 1), (arrived, finished, screen.Children.Count));
        Assert.Empty(_game.Errors);
    }

    private SceneObject Explode() => ObjectPoolWrapper.ShowVFX(VFXType.Explosion, new Vector3(1f, 2f, 3f), 2f)!;
}
