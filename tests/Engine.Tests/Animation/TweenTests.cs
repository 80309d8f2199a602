using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Tests.Animation;

public sealed class TweenTests : IDisposable
{
    private const float Frame = 0.1f;

    private readonly World _world = new(isStepped: true);
    private readonly List<string> _calls = [];

    public void Dispose() => _world.Dispose();

    /// <summary>What a tween from 0 to 10 over 0.2 s writes in frames of 0.1 s.</summary>
    [Theory]
    [InlineData(0, LoopStyle.Restart, 0f, "start 5 10 done")]
    [InlineData(1, LoopStyle.Restart, 0.15f, "wait start 2.5 7.5 10 done")]
    [InlineData(2, LoopStyle.Restart, 0f, "start 5 0 5 10 done")]
    [InlineData(0, LoopStyle.PingPong, 0f, "start 5 10 done")]
    [InlineData(2, LoopStyle.PingPong, 0f, "start 5 10 5 0 5 10 5 0 done")]
    [InlineData(-1, LoopStyle.PingPong, 0f, "start 5 10 5 0 5 10 5 0 5 10")]
    public void TweensRunTheirLoops(int loops, LoopStyle style, float delay, string expected)
    {
        Number(0.2f).After(delay).Loop(loops, style);
        for (int i = 0; i < 10; i++)
        {
            _world.RunFrame(Frame);
            if (_calls.Count == 0) _calls.Add("wait");
        }

        Assert.Equal(expected, Take());
    }

    [Fact]
    public void TweensOfNoLengthEndAtTheNextUpdateAndNotBefore()
    {
        Number(0f);
        _world.Tweens.Call(-1f, () => _calls.Add("call"));
        Assert.Empty(_calls);

        _world.Clock.Scale = 0f;
        _world.RunFrame(Frame);
        Assert.Equal("start 10 done call", Take());
    }

    [Fact]
    public void WhatAFrameStartsShowsItsFirstValueInThatFrame()
    {
        void Start()
        {
            Number(0.1f);
            _world.BeforeFrameCalls -= Start;
        }

        _world.BeforeFrameCalls += Start;
        _world.RunFrame(Frame);
        Assert.Equal("start 0", Take());
        _world.RunFrame(Frame);
        Assert.Equal("10 done", Take());
    }

    [Fact]
    public void StoppedGameTimeHoldsOnlyWhatFollowsIt()
    {
        _world.Clock.Scale = 0f;
        _world.Tweens.Call(0.1f, () => _calls.Add("game"));
        _world.Tweens.Call(0.1f, () => _calls.Add("real")).InRealTime();
        _world.RunFrame(Frame);
        Assert.Equal("real", Take());

        _world.Clock.Scale = 0.5f;
        _world.RunFrame(Frame);
        Assert.Equal("", Take());
        _world.RunFrame(Frame);
        Assert.Equal("game", Take());
    }

    [Fact]
    public void NothingCallsBackAfterACancel()
    {
        int silent = Number(0.2f).Id;
        int completing = _world.Tweens.Call(5f, () => _calls.Add("completed")).Id;
        int inItsOwnUpdate = 0;
        inItsOwnUpdate = _world.Tweens.Run(0f, 1f, 0f, _ =>
        {
            _calls.Add("last");
            _world.Tweens.Cancel(inItsOwnUpdate);
        }).OnComplete(() => _calls.Add("never")).Id;

        _world.Tweens.Cancel(silent);
        _world.Tweens.Cancel(completing, completes: true);
        _world.Tweens.Cancel(null);
        Assert.Equal("completed", Take());

        _world.RunFrame(Frame);
        _world.RunFrame(Frame);
        Assert.Equal("last", Take());

        // Ids are not used again, so an old one can't end a newer tween.
        int later = Number(0.1f).Id;
        Assert.DoesNotContain(later, new[] { silent, completing, inItsOwnUpdate });
        _world.Tweens.Cancel(silent);
        Assert.True(_world.Tweens.IsRunning(later));
    }

    [Fact]
    public void CallbacksMayStartAndCancelOthers()
    {
        int victim = 0;
        _world.Tweens.Call(0.1f, () =>
        {
            _world.Tweens.Cancel(victim);
            Number(0f);
        });
        victim = _world.Tweens.Call(0.1f, () => _calls.Add("victim")).Id;

        _world.RunFrame(Frame);
        Assert.Empty(_calls);
        _world.RunFrame(Frame);
        Assert.Equal("start 10 done", Take());
    }

    [Fact]
    public void AFailingCallbackEndsItsTweenAlone()
    {
        using var log = new LogListener(nameof(TweenTests));
        _world.Tweens.Run(0f, 1f, 1f, _ => throw new InvalidOperationException("broken"));
        Number(0.1f);
        _world.RunFrame(Frame);
        _world.RunFrame(Frame);

        Assert.Equal("start 10 done", Take());
        Assert.Single(log.Entries);
    }

    [Fact]
    public void CurvesLeadVectorsAndColoursToTheirOwnEnd()
    {
        Vector3 point = default;
        Colour colour = default;
        var thereAndBack = new Curve(new CurveKey(0f, 0f), new CurveKey(0.5f, 2f), new CurveKey(1f, 0f));
        _world.Tweens.Run(Vector3.One, Vector3.UnitX, 0.2f, value => point = value).With(thereAndBack);
        _world.Tweens.Run(Colour.Black, Colour.White, 0.2f, value => colour = value).With(Easing.EaseInQuad);

        _world.RunFrame(Frame);
        Assert.Equal(new Vector3(1f, -1f, -1f), point);
        Assert.Equal(0.25f, colour.R, 1e-5f);
        _world.RunFrame(Frame);
        Assert.Equal(Vector3.One, point);
        Assert.Equal(Colour.White, colour);
    }

    [Fact]
    public void SteadyFramesAllocateNothing()
    {
        float sum = 0f;
        void Add(float value) => sum += value;
        Action<float> add = Add;
        Action again = () => { };
        for (int i = 0; i < 20; i++) _world.Tweens.Run(0f, 1f, 1f, add).Loop(-1);
        Steady.AllocatesNothing(() =>
        {
            _world.Tweens.Call(0.05f, again);
            _world.RunFrame(Frame);
        });
    }

    private Tween Number(float seconds) => _world.Tweens.Run(0f, 10f, seconds, value => _calls.Add($"{MathF.Round(value, 3)}"))
        .OnStart(() => _calls.Add("start"))
        .OnComplete(() => _calls.Add("done"));

    private string Take()
    {
        string calls = string.Join(' ', _calls);
        _calls.Clear();
        return calls;
    }
}
