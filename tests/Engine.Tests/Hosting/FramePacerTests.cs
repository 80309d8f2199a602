/*
 * Checks FramePacer against a made-up clock, so no real time passes. The pacer reads _now and
 * waits by moving it forward, while the tests move it on to stand for work or a stall.
 */
using Korvalo.Engine.Hosting;

namespace Korvalo.Engine.Tests.Hosting;

public sealed class FramePacerTests
{
    private const double Length = 1d / 60d;

    private double _now = 5d;

    /// <summary>Whatever the work takes and however late the system wakes it, game time must neither drift nor tremble.</summary>
    [Theory]
    [InlineData(0.3, 0.05, 60)]
    [InlineData(0.9, 0.15, 60)]
    [InlineData(1.5, 0.05, 40)]
    public void FramesKeepTime(double work, double oversleep, double expectedRate)
    {
        // Each wait ends late by a share of a frame. Work of 1.5 frames leaves nothing to wait
        // for, so the rate falls to 60 / 1.5 = 40.
        var pacer = new FramePacer(() => _now, seconds => _now += seconds + oversleep * Length);
        double game = 0d;
        double shortest = double.MaxValue;
        double longest = 0d;
        for (int i = 0; i < 600; i++)
        {
            double seconds = pacer.WaitForNextFrame();
            game += seconds;
            shortest = Math.Min(shortest, seconds);
            longest = Math.Max(longest, seconds);
            _now += work * Length;
        }

        Assert.Equal(expectedRate, 600d / (_now - 5d), 0.5d);
        // Game time may be at most two frames away from the clock after 600 frames.
        Assert.Equal(_now - 5d, game, Length * 2d);
        Assert.InRange(longest - shortest, 0d, Length * 0.6d);
    }

    [Fact]
    public void AStallIsToldOnceAndNotMadeUpForByHaste()
    {
        var pacer = new FramePacer(() => _now, seconds => _now += seconds);
        pacer.WaitForNextFrame();
        _now += 1d;
        Assert.Equal(1f, pacer.WaitForNextFrame(), 3);
        double before = _now;
        Assert.Equal((float)Length, pacer.WaitForNextFrame(), 5);
        // After the stall of one second, the next frame must again wait its full length instead of
        // catching up.
        Assert.Equal(Length, _now - before, 5);
    }
}
