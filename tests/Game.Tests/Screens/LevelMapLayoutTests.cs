/*
 * Checks the geometry of the level map without a game: no two things on it may overlap, and the
 * range of levels reported for a view must hold everything visible in it. Find turns the layout's
 * places for a level, its bonus and its reward into rectangles, and Overlap compares them, for
 * several focused levels and scroll positions.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Screens.Menus.Levels;

namespace Korvalo.Game.Tests.Screens;

public sealed class LevelMapLayoutTests
{
    /// <summary>
    /// A width of 0 gives a map that runs sideways along X. Any other width gives an upright one
    /// that runs along Y.
    /// </summary>
    [Theory]
    [InlineData(0f, 1920f)]
    [InlineData(1100f, 2300f)]
    [InlineData(1440f, 1920f)]
    public void NothingOnTheMapCoversAnythingElseAndAllThatIsSeenIsFound(float width, float view)
    {
        LevelData[] levels = [.. Enumerable.Range(0, 170).Select(static order => new LevelData { OrderNumber = order })];
        // Remainders by 5 here and by 7 in HasBonus mix the cases: level 0 has neither, 1 a
        // reward, 3 a bonus and 2 both.
        var unlocks = new LevelProgressUnlocksSO
        {
            LevelProgressUnlocks = [.. levels.Where(static level => level.OrderNumber % 5 is 1 or 2 or 4).Select(static level => new LevelProgressUnlock { UnlocksAfterLevel = level.OrderNumber, RequiredPixelInLevelSelection = 250 })],
        };
        var layout = new LevelMapLayout(levels, HasBonus, unlocks, width);
        // The focus may lie between two levels, as at 60.5, and things must stay apart there, too.
        foreach (float focus in (float[])[0f, 60f, 60.5f, 61f, 169f])
        {
            Rectangle[][] stops = [.. levels.Select(level => Find(layout, level.OrderNumber, focus, unlocks))];
            Rectangle[] all = [.. stops.SelectMany(static stop => stop)];
            for (int i = 0; i < all.Length; i++)
            {
                // Comparing with later ones alone covers each pair once.
                Assert.DoesNotContain(all[(i + 1)..], other => Overlap(all[i], other));
                Assert.InRange(width > 0f ? all[i].Top : all[i].Right, 0f, layout.Length);
            }

            for (float start = 0f; start < layout.Length - view; start += 111f)
            {
                Rectangle seen = width > 0f ? new Rectangle(0f, start, width, view) : new Rectangle(start, 0f, view, 1000f);
                // The range is found without knowing the focus, so it has to be wide enough for
                // all of them. It may hold more than is seen, but never less.
                int first = layout.FindFirstSeen(start), last = first + layout.CountSeen(view) - 1;
                Assert.All(Enumerable.Range(0, 170).Where(i => stops[i].Any(thing => Overlap(thing, seen))), i => Assert.InRange(i, first, last));
            }
        }
    }

    private static bool HasBonus(int order) => order % 7 is 2 or 3;

    private static Rectangle[] Find(LevelMapLayout layout, int index, float focus, LevelProgressUnlocksSO unlocks)
    {
        // Cards lean, which those beside them on the road do, too.
        Vector2 level = LevelButton.CardSize + new Vector2(layout.IsUpright ? 52f : 0f, 0f);
        List<Rectangle> things = [Stand(layout.GetLevel(index, focus), level)];
        if (HasBonus(index)) things.Add(Stand(layout.GetBonus(index, focus), new Vector2(216f, 184f)));
        if (unlocks.GetRewardAtIndex(index) is not null) things.Add(Stand(layout.GetReward(index, focus), new Vector2(190f, 220f)));
        return [.. things];
    }

    /// <summary>
    /// The foot is the middle of the lower edge. At foot (100, 50) and size 0.5, a thing of 216 by
    /// 184 covers X 46 to 154 and Y 50 to 142.
    /// </summary>
    private static Rectangle Stand((Vector2 Foot, float Size) place, Vector2 size) =>
        new(place.Foot.X - size.X * place.Size * 0.5f, place.Foot.Y, size.X * place.Size, size.Y * place.Size);

    /// <summary>
    /// Edges that merely touch don't count as overlapping.
    /// </summary>
    private static bool Overlap(in Rectangle a, in Rectangle b) => a.X < b.Right && b.X < a.Right && a.Y < b.Top && b.Y < a.Top;
}
