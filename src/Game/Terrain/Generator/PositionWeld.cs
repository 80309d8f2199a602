using System.Numerics;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>Finds out which corners lie at the same place.</summary>
internal sealed class PositionWeld
{
    /// <summary>In metres: how far apart they may be.</summary>
    private const float NORMAL_WELD_EPSILON = 0.0001f;

    /// <summary>In metres: the size of the cells in which neighbours are looked for.</summary>
    private const float NORMAL_WELD_CELL = 0.0004f;

    private const float FarthestCell = 1e9f;

    /// <summary>The latest place in each cell.</summary>
    private readonly Dictionary<(int, int, int), int> _cells;

    private readonly List<Vector3> _places = [];

    /// <summary>For each place an older one in the same cell, or -1.</summary>
    private readonly List<int> _older = [];

    private PositionWeld(int capacity) => _cells = new Dictionary<(int, int, int), int>(capacity);

    /// <summary>For each corner the number of its place.</summary>
    public static int[] BuildPositionWeldMap(IReadOnlyList<Vector3> vertices, out int groupCount)
    {
        var weld = new PositionWeld(vertices.Count);
        var map = new int[vertices.Count];
        for (int i = 0; i < map.Length; i++) map[i] = weld.Find(vertices[i]);
        groupCount = weld._places.Count;
        return map;
    }

    private static (int X, int Y, int Z) CellOf(Vector3 point)
    {
        // Numbers must not reach their limit, or walks over neighbouring cells would never end.
        Vector3 cell = Vector3.Clamp(point / NORMAL_WELD_CELL, new Vector3(-FarthestCell), new Vector3(FarthestCell));
        return ((int)MathF.Floor(cell.X), (int)MathF.Floor(cell.Y), (int)MathF.Floor(cell.Z));
    }

    private int Find(Vector3 point)
    {
        (int X, int Y, int Z) low = CellOf(point - new Vector3(NORMAL_WELD_EPSILON));
        (int X, int Y, int Z) high = CellOf(point + new Vector3(NORMAL_WELD_EPSILON));
        for (int z = low.Z; z <= high.Z; z++)
        {
            for (int y = low.Y; y <= high.Y; y++)
            {
                for (int x = low.X; x <= high.X; x++)
                {
                    if (FindInCell((x, y, z), point) is var found and >= 0) return found;
                }
            }
        }

        return Add(point);
    }

    /// <summary>The oldest place near enough, or -1.</summary>
    private int FindInCell((int, int, int) cell, Vector3 point)
    {
        int found = -1;
        for (int place = _cells.GetValueOrDefault(cell, -1); place >= 0; place = _older[place])
        {
            if (Vector3.DistanceSquared(_places[place], point) <= NORMAL_WELD_EPSILON * NORMAL_WELD_EPSILON) found = place;
        }

        return found;
    }

    private int Add(Vector3 point)
    {
        (int, int, int) cell = CellOf(point);
        _older.Add(_cells.GetValueOrDefault(cell, -1));
        _places.Add(point);
        return _cells[cell] = _places.Count - 1;
    }
}
