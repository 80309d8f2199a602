using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Terrain.Presets;

namespace Korvalo.Game.Scenery.Towns;

/// <summary>Ways to cover the walls of a house with pictures. Each picture holds several fronts side by side, and repeats upwards.</summary>
internal static class BuildingWalls
{
    /// <summary>Shop fronts that lie side by side in the picture of a ground floor.</summary>
    private const int Shops = 8;

    /// <summary>Keeps sizes of 0 from being divided by.</summary>
    private const float Least = 0.0001f;

    /// <summary>Faces as high as the house, each as wide as the picture of its front.</summary>
    /// <param name="module">Metres from window to window.</param>
    public static Mesh Stretch(Wall[] walls, float module, BuildingCreatorDataSO.BuildingData look, BuildingGenerator.BuildingData building)
    {
        var mesh = new Mesh("BuildingMesh");
        float front = module * Math.Max(look.WindowsPerRow, 1), repeats = building.Floors / (float)Math.Max(look.WindowsPerColumn, 1);
        foreach (Wall wall in walls)
            AddCells(mesh, wall, new Vector2(front, wall.Height), look.FacadeCountInTexture, building.FacadeTexture, repeats);
        Quads.Finish(mesh);
        return mesh;
    }

    /// <summary>A face for each picture of the front, cut off where the wall ends.</summary>
    public static Mesh Tile(Wall[] walls, BuildingCreatorDataSO.BuildingData look, int front)
    {
        var mesh = new Mesh("BuildingMesh");
        var tile = new Vector2(Math.Max(look.WindowsPerRow, 1) * look.WindowWidth, Math.Max(look.WindowsPerColumn, 1) * look.WindowHeight);
        tile = Vector2.Max(tile, new Vector2(Least));
        foreach (Wall wall in walls) AddCells(mesh, wall, tile, look.FacadeCountInTexture, front, 1f);
        Quads.Finish(mesh);
        return mesh;
    }

    /// <summary>A shop in each place, whichever comes up. Each is cut along one of its diagonals.</summary>
    public static Mesh Slice(Wall[] walls, BuildingCreatorDataSO.BuildingData look, RandomSource random)
    {
        var mesh = new Mesh("BuildingMesh_GroundFloorTriangles");
        Vector2 cell = Vector2.Max(new Vector2(look.WindowWidth, look.WindowHeight), new Vector2(Least));
        foreach (Wall wall in walls)
        {
            foreach ((Vector2 place, Vector2 size) in Divide(wall, cell))
            {
                int shop = random.Whole(0, Shops);
                bool isRising = random.Fraction() < 0.5f;
                var column = new Vector2(shop, shop + 1) / Shops;
                (Vector3[] corners, Vector2[] pictures) = GetCell(wall, place, size, column, 1f, cell);
                foreach (int[] half in isRising ? (int[][])[[0, 1, 2], [0, 2, 3]] : [[0, 1, 3], [1, 2, 3]])
                    Quads.Add(mesh, [.. half.Select(i => corners[i])], [.. half.Select(i => pictures[i])], column);
            }
        }

        Quads.Finish(mesh);
        return mesh;
    }

    /// <summary>White at the lowest corners, black at the highest: how much of the street's light reaches them.</summary>
    public static void ColourFeet(Mesh walls)
    {
        (float low, float high) = (walls.Bounds.Min.Y, walls.Bounds.Max.Y);
        if (high - low < Least) return;
        for (int i = 0; i < walls.Vertices.Count; i++)
            walls.Colours[i] = new Vector4(new Vector3(1f - Numbers.Clamp01((walls.Vertices[i].Y - low) / (high - low))), 1f);
        walls.Apply();
    }

    /// <param name="repeats">How often the picture repeats upwards in a whole cell.</param>
    private static void AddCells(Mesh mesh, Wall wall, Vector2 cell, int fronts, int front, float repeats)
    {
        Vector2 column = new Vector2(front, front + 1) / Math.Max(fronts, 1);
        foreach ((Vector2 place, Vector2 size) in Divide(wall, cell))
        {
            (Vector3[] corners, Vector2[] pictures) = GetCell(wall, place, size, column, repeats, cell);
            Quads.Add(mesh, corners, pictures, column);
        }
    }

    /// <summary>Column by column, each from the foot up; the last ones are as large as there is room for.</summary>
    private static IEnumerable<(Vector2 Place, Vector2 Size)> Divide(Wall wall, Vector2 cell)
    {
        int columns = Count(wall.Length / cell.X), rows = Count(wall.Height / cell.Y);
        for (int column = 0; column < columns; column++)
        {
            for (int row = 0; row < rows; row++)
            {
                Vector2 place = new Vector2(column, row) * cell;
                yield return (place, Vector2.Min(cell, new Vector2(wall.Length, wall.Height) - place));
            }
        }

        static int Count(float cells) => Math.Max(1, (int)MathF.Ceiling(cells - Least));
    }

    /// <param name="whole">The size of a cell that isn't cut off. It shows all of its picture.</param>
    private static (Vector3[] Corners, Vector2[] Pictures) GetCell(Wall wall, Vector2 place, Vector2 size, Vector2 column, float repeats, Vector2 whole)
    {
        (float right, float top) = (place.X + size.X, place.Y + size.Y);
        Vector2 shown = new Vector2(column.Y - column.X, repeats) * size / whole;
        return ([wall.At(place.X, place.Y), wall.At(right, place.Y), wall.At(right, top), wall.At(place.X, top)],
            [new(column.X, 0f), new(column.X + shown.X, 0f), new(column.X + shown.X, shown.Y), new(column.X, shown.Y)]);
    }
}
