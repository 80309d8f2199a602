/*
 * Runs worlds for a number of equal frames and compares game time, real time and the count of
 * physics steps with the expected ones.
 */
namespace Korvalo.Engine.Tests.Scenes;

public sealed class ClockTests
{
    /// <summary>
    /// A step takes 0.02 s of game time, so 1.7 s give 85 steps. The last row shows that a frame of
    /// 5 s counts as 0.1 s only, in game time and in real time.
    /// </summary>
    [Theory]
    [InlineData(1f, 60, 1f / 60f, 1.0, 1.0, 50)]
    [InlineData(1.7f, 60, 1f / 60f, 1.7, 1.0, 85)]
    [InlineData(0.5f, 100, 0.02f, 1.0, 2.0, 50)]
    [InlineData(0f, 60, 1f / 60f, 0.0, 1.0, 0)]
    [InlineData(1f, 1, 5f, 0.1, 0.1, 5)]
    public void GameTimeFollowsItsScaleAndStepsFollowGameTime(
        float scale, int frames, float seconds, double gameTime, double realTime, long steps)
    {
        using var world = new World(isStepped: true);
        world.Clock.Scale = scale;
        for (int i = 0; i < frames; i++) world.RunFrame(seconds);

        Assert.Equal(gameTime, world.Clock.Time, 4);
        Assert.Equal(realTime, world.Clock.UnscaledTime, 4);
        Assert.Equal(realTime, world.Clock.RealTime, 4);
        Assert.Equal(steps, world.Clock.StepCount);
    }
}
