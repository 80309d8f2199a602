/*
 * Checks how tricks turn into points, for a single TrickCombo and for a whole run in RunTricks. A
 * combo is filled with flips, wheelies and stoppies and read back as points for flips, for wheels
 * and for both together. A run gathers its tricks through Add, Land, Follow and Finish, and the
 * last entry of its totals is compared.
 */
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Experience;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Tests.Levels;

public sealed class RunTricksTests
{
    [Theory]
    [InlineData(0, 3, 0f, 0f, 60, 0, 60)]
    [InlineData(0, 2, 15f, 0f, 60, 22, 82)]
    [InlineData(0, 0, 9f, 60f, 0, 120, 120)]
    [InlineData(1, 1, 11f, 0f, 80, 22, 102)]
    public void MoreKindsOfTricksAreWorthMore(int front, int back, float wheelie, float stoppie, int flips, int wheels, int total)
    {
        var combo = new TrickCombo();
        for (int i = 0; i < front; i++) combo.Add(1f, TrickTypes.FRONTFLIP);
        for (int i = 0; i < back; i++) combo.Add(i + 1f, TrickTypes.BACKFLIP);
        combo.Add(wheelie, TrickTypes.WHEELIE);
        combo.Add(stoppie, TrickTypes.STOPPIE);
        Assert.Equal([flips, wheels, total], combo.GetTotals().Select(static each => each.Points));
    }

    [Fact]
    public void OnlyWhatLandsOrEndsTheRunCounts()
    {
        var tricks = new RunTricks();
        for (int i = 0; i < 3; i++)
        {
            // Short wheelies don't add up over landings.
            tricks.Add(6f, TrickTypes.WHEELIE);
            tricks.Land();
        }

        Assert.Equal(default, tricks.Totals[^1]);
        tricks.Add(1f, TrickTypes.BACKFLIP);
        tricks.Follow(null);
        tricks.Add(1f, TrickTypes.FRONTFLIP);
        tricks.Finish();
        // The run is already closed, so a second Finish must leave the total at one trick and 20
        // points.
        tricks.Finish();
        Assert.Equal(new TrickTotal(1, 20), tricks.Totals[^1]);
    }

    /// <summary>
    /// Times of 50 and 60 against 60 both give 5, so being faster than the given time earns nothing
    /// extra.
    /// </summary>
    [Theory]
    [InlineData(50f, 5f)]
    [InlineData(60f, 5f)]
    [InlineData(110f, 3f)]
    [InlineData(200f, 1f)]
    public void TricksOfSlowRunsAreWorthLess(float time, float factor) => Assert.Equal(factor, RunTricks.GetTimeModifier(time, 60f), 3);
}
