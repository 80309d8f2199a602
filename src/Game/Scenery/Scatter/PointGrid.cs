using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Scatter;

/// <summary>Points in a box, flat or not, that keep a distance from each other.</summary>
internal sealed class PointGrid
{
    private const int MostCells = 4_000_000;

    private readonly float _distance;
    private readonly float _cellSize;
    private readonly int _width;
    private readonly int _height;
    private readonly int _depth;

    /// <summary>The point in each cell, by its number from 1 on. Cells are so small that there is no room for two.</summary>
    private readonly int[] _cells;

    private PointGrid(Vector3 min, Vector3 max, float distance, float cellSize, int[] cells, (int Width, int Height, int Depth) size)
    {
        (Min, Max, _distance, _cellSize, _cells) = (min, max, distance, cellSize, cells);
        (_width, _height, _depth) = size;
    }

    public Vector3 Min { get; }

    public Vector3 Max { get; }

    /// <summary>In the order in which they came.</summary>
    public List<Vector3> Points { get; } = [];

    /// <summary>None for a box that isn't one, and where far more points would fit than anybody can want.</summary>
    public static PointGrid? Create(Vector3 min, Vector3 max, float distance)
    {
        Vector3 size = max - min;
        if (!(distance > 0f) || !(size.X >= 0f && size.Y >= 0f && size.Z >= 0f)) return null;

        // The longest line within a cell is the distance.
        float cellSize = distance / MathF.Sqrt(size.Z > 0f ? 3f : 2f);
        (double width, double height, double depth) = (Count(size.X), Count(size.Y), Count(size.Z));
        if (!(width * height * depth <= MostCells)) return null;
        return new PointGrid(min, max, distance, cellSize, new int[(int)(width * height * depth)], ((int)width, (int)height, (int)depth));

        double Count(float side) => Math.Floor(side / cellSize) + 1d;
    }

    public Vector3 Draw(RandomSource random)
    {
        float x = random.Between(Min.X, Max.X);
        float y = random.Between(Min.Y, Max.Y);
        return new Vector3(x, y, Min.Z == Max.Z ? Min.Z : random.Between(Min.Z, Max.Z));
    }

    /// <summary>Refuses a point outside, or too near to another.</summary>
    public bool Add(Vector3 point)
    {
        if (point != Vector3.Clamp(point, Min, Max)) return false;
        Vector3 place = (point - Min) / _cellSize;
        (int x, int y, int z) = ((int)place.X, (int)place.Y, (int)place.Z);
        for (int k = Math.Max(0, z - 2); k <= Math.Min(_depth - 1, z + 2); k++)
        {
            for (int j = Math.Max(0, y - 2); j <= Math.Min(_height - 1, y + 2); j++)
            {
                for (int i = Math.Max(0, x - 2); i <= Math.Min(_width - 1, x + 2); i++)
                {
                    int other = _cells[IndexOf(i, j, k)];
                    if (other > 0 && Vector3.DistanceSquared(point, Points[other - 1]) <= _distance * _distance) return false;
                }
            }
        }

        Points.Add(point);
        _cells[IndexOf(Math.Min(x, _width - 1), Math.Min(y, _height - 1), Math.Min(z, _depth - 1))] = Points.Count;
        return true;
    }

    /// <summary>Begins anywhere and adds neighbours to points, and to those again, until nothing more fits.</summary>
    /// <param name="tries">For each point, before it is given up.</param>
    /// <param name="findStep">The way from a point to a neighbour that it may have.</param>
    /// <returns>Each step tries the neighbours of one point.</returns>
    public IEnumerable<bool> Fill(RandomSource random, int tries, Func<Vector3> findStep)
    {
        Add(Draw(random));
        var active = new List<Vector3>(Points);
        while (active.Count > 0)
        {
            int place = random.Whole(0, active.Count);
            Vector3 point = active[place];
            int count = active.Count;
            for (int i = 0; i < tries; i++)
            {
                Vector3 next = point + findStep();
                if (Add(next)) active.Add(next);
            }

            if (active.Count == count) active.RemoveAt(place);
            yield return true;
        }
    }

    private int IndexOf(int x, int y, int z) => x + _width * (y + _height * z);
}
