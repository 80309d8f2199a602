/*
 * Moves earth over a height array that the caller owns, one drop at a time. The constructor turns
 * the settings into rates and a brush, and drops only read these afterwards. In Drop, each step
 * measures the ground below, turns downhill, moves one cell's length and then either leaves earth
 * or digs at the place it comes from. Later drops run over what earlier ones changed, so the
 * result depends on their order and on the random source.
 */
using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Land;

/// <summary>Raindrops that carry earth downhill.</summary>
internal sealed class Rain
{
    /// <summary>
    /// Steps are one cell long, so no drop runs further than 64 cells.
    /// </summary>
    private const int MostSteps = 64;
    private const float Inertia = 0.05f;

    /// <summary>In cells: how far around itself a drop takes earth from.</summary>
    private const int BrushRadius = 3;

    private readonly LandGrid _grid;
    /// <summary>
    /// From 2 to 8: how much earth a drop can hold per metre of fall, at a speed and water of 1.
    /// </summary>
    private readonly float _capacity;
    /// <summary>
    /// The share of its free room that a drop fills in one step, from 0.1 to 0.5.
    /// </summary>
    private readonly float _erosion;
    /// <summary>
    /// The share of its surplus that a drop leaves in one step. Deeper valleys lower it from 0.5 to
    /// 0.05, so earth is carried further before it settles.
    /// </summary>
    private readonly float _deposit;
    private readonly (int Column, int Row, float Weight)[] _brush;

    public Rain(LandGrid grid, float erosionAmount, float valleyDepth)
    {
        float amount = Numbers.Clamp01(erosionAmount);
        _grid = grid;
        _capacity = 2f + 6f * amount;
        _erosion = 0.1f + 0.4f * amount;
        _deposit = 0.5f - 0.45f * Numbers.Clamp01(valleyDepth);
        _brush = CreateBrush();
    }

    /// <summary>Lets one drop fall anywhere and run until it rests, dries up or leaves the land.</summary>
    public void Drop(float[] heights, RandomSource random)
    {
        // Two less than the corners in a row or column, because Measure also reads the next corner
        // each way.
        Vector2 place = new Vector2(random.Fraction(), random.Fraction()) * new Vector2(_grid.Columns - 2, _grid.Rows - 2);
        Vector2 direction = Vector2.Zero;
        (float speed, float water, float sediment) = (1f, 1f, 0f);
        for (int step = 0; step < MostSteps && IsInside(place); step++)
        {
            (float height, Vector2 gradient) = Measure(heights, place);
            // The gradient points uphill, hence the minus. Only a twentieth of the former
            // direction is kept, so drops follow the slope closely.
            direction = direction * Inertia - gradient * (1f - Inertia);
            float length = direction.Length();
            // Written as a negation so that NaN ends the drop too, as level ground does.
            if (!(length >= 1e-6f)) return;
            direction /= length;
            Vector2 next = place + direction;
            // A drop that leaves the land takes its earth along.
            if (!IsInside(next)) return;

            // Both heights are taken before this step changes the ground; the limits below rely on
            // that difference.
            float rise = Measure(heights, next).Height - height;
            float capacity = MathF.Max(_capacity * -rise * speed * water, 0.01f);
            if (rise > 0f || sediment > capacity)
            {
                // Uphill, the drop fills the hollow behind it, but with no more than the rise, so
                // it builds no mound there. Otherwise only a share of the surplus settles: with 3
                // carried, room for 1 and a rate of 0.5, it leaves 1.
                float left = rise > 0f ? MathF.Min(rise, sediment) : (sediment - capacity) * _deposit;
                Deposit(heights, place, left);
                sediment -= left;
            }
            else
            {
                // Never more than the fall, or the drop would dig a pit behind itself. With room
                // for 5, 1 carried and a rate of 0.25 it would take 1, but over a fall of 0.6 it
                // takes 0.6.
                float taken = MathF.Min((capacity - sediment) * _erosion, -rise);
                Erode(heights, place, taken);
                sediment += taken;
            }

            water *= 0.98f;
            if (water < 0.01f) return;
            speed = MathF.Sqrt(MathF.Max(0f, speed * speed + 4f * rise));
            place = next;
        }
    }

    private static (int Column, int Row, float Weight)[] CreateBrush()
    {
        var brush = new List<(int Column, int Row, float Weight)>();
        for (int row = -BrushRadius; row <= BrushRadius; row++)
        {
            for (int column = -BrushRadius; column <= BrushRadius; column++)
            {
                float distance = new Vector2(column, row).Length();
                // Weights fall evenly from 1 in the middle to 0 at the radius, so a direct
                // neighbour counts two thirds.
                if (distance < BrushRadius) brush.Add((column, row, 1f - distance / BrushRadius));
            }
        }

        float sum = brush.Sum(static spot => spot.Weight);
        // Divided by their sum, the weights add up to 1, so a whole brush removes just the amount
        // asked for.
        return [.. brush.Select(spot => (spot.Column, spot.Row, spot.Weight / sum))];
    }

    /// <summary>
    /// The far limits are exclusive, since Measure and Deposit need a corner beyond the place. NaN
    /// fails the comparisons and counts as outside.
    /// </summary>
    private bool IsInside(Vector2 place) => place.X >= 0f && place.Y >= 0f && place.X < _grid.CellsAcross && place.Y < _grid.CellsAlong;

    /// <summary>
    /// Blends the four corners of the cell. With 0 and 2 on the near side, 0 and 4 on the far side
    /// and a place in the middle, the height is 1.5 and the gradient (3, 1). Places must be inside:
    /// the casts cut towards 0, which is rounding down only from 0 up.
    /// </summary>
    private (float Height, Vector2 Gradient) Measure(float[] heights, Vector2 place)
    {
        (int column, int row) = ((int)place.X, (int)place.Y);
        (float x, float y) = (place.X - column, place.Y - row);
        int near = _grid.IndexOf(column, row);
        int far = near + _grid.Columns;
        (float h00, float h10, float h01, float h11) = (heights[near], heights[near + 1], heights[far], heights[far + 1]);
        var gradient = new Vector2(float.Lerp(h10 - h00, h11 - h01, y), float.Lerp(h01 - h00, h11 - h10, x));
        return (float.Lerp(float.Lerp(h00, h10, x), float.Lerp(h01, h11, x), y), gradient);
    }

    /// <summary>
    /// Shares the amount among the cell's corners by nearness; the four shares add up to all of it.
    /// In the middle of a cell each gets a quarter.
    /// </summary>
    private void Deposit(float[] heights, Vector2 place, float amount)
    {
        (int column, int row) = ((int)place.X, (int)place.Y);
        (float x, float y) = (place.X - column, place.Y - row);
        int near = _grid.IndexOf(column, row);
        int far = near + _grid.Columns;
        heights[near] += amount * (1f - x) * (1f - y);
        heights[near + 1] += amount * x * (1f - y);
        heights[far] += amount * (1f - x) * y;
        heights[far + 1] += amount * x * y;
    }

    private void Erode(float[] heights, Vector2 place, float amount)
    {
        foreach ((int column, int row, float weight) in _brush)
        {
            (int x, int y) = ((int)place.X + column, (int)place.Y + row);
            // Spots beyond the border are skipped and their share is not passed on, so less is dug
            // there than asked for.
            if (x >= 0 && y >= 0 && x < _grid.Columns && y < _grid.Rows) heights[_grid.IndexOf(x, y)] -= amount * weight;
        }
    }
}
