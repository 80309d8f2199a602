/*
 * Sorts places by X and Z into square cells as wide as the minimum distance, so that IsFree needs
 * few lookups, and knows only what its caller has handed to Add.
 */
using System.Numerics;

namespace Korvalo.Game.Scenery.Scatter;

/// <summary>Keeps things apart that bends bring together, whatever their heights.</summary>
internal sealed class WorldSpacingGrid(float minimumDistance)
{
    private readonly Dictionary<(int X, int Z), List<Vector2>> _cells = [];

    /// <summary>Whether nothing is nearer to a place than the distance.</summary>
    public bool IsFree(Vector3 place)
    {
        (int x, int z) = GetCell(place);
        // Anything nearer than one cell width lies in the same cell or a neighbouring one, so nine
        // cells are enough.
        for (int i = -1; i <= 1; i++)
        {
            for (int j = -1; j <= 1; j++)
            {
                if (!_cells.TryGetValue((x + i, z + j), out List<Vector2>? points)) continue;
                foreach (Vector2 point in points)
                {
                    if (Vector2.DistanceSquared(point, new Vector2(place.X, place.Z)) < minimumDistance * minimumDistance) return false;
                }
            }
        }

        return true;
    }

    public void Add(Vector3 place)
    {
        (int, int) cell = GetCell(place);
        if (!_cells.TryGetValue(cell, out List<Vector2>? points)) _cells[cell] = points = [];
        points.Add(new Vector2(place.X, place.Z));
    }

    /// <summary>
    /// Floor keeps cells on both sides of zero apart: with a distance of 2, -1 falls into cell -1
    /// and 1 into cell 0, where a bare cast would give 0 for both.
    /// </summary>
    private (int X, int Z) GetCell(Vector3 place) => ((int)MathF.Floor(place.X / minimumDistance), (int)MathF.Floor(place.Z / minimumDistance));
}
