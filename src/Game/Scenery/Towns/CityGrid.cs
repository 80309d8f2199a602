using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Towns;

/// <summary>Where the roads of a city lie, and what ground they leave. Each road is a tile wide, with its line in the middle.</summary>
internal static class CityGrid
{
    /// <summary>Lines on whole tiles from one edge to another, with blocks of a random width between them.</summary>
    public static List<float> BuildRoadLinesSnapped(float minCoord, float maxCoord, float tile, int minBlockTiles, int maxBlockTiles)
    {
        var lines = new List<float>();
        tile = MathF.Max(tile, 0.01f);
        float low = minCoord + tile / 2f, high = maxCoord - tile / 2f;
        if (!(low < high)) return lines;
        int least = Math.Max(minBlockTiles, 1), most = Math.Max(maxBlockTiles, least);
        for (float at = MathF.Min(tile * MathF.Ceiling(low / tile), high); at <= high; at += tile * (RandomSource.Shared.Whole(least, most + 1) + 1))
            lines.Add(at);

        float end = tile * MathF.Floor(high / tile);
        if (end - lines[^1] >= tile) lines.Add(end);
        return lines;
    }

    /// <summary>The ground between each two neighbouring roads and the two that cross them.</summary>
    public static List<CityGenerator.BlockArea> ComputeBlockAreas(List<float> roadXs, List<float> roadZs, float tile)
    {
        roadXs.Sort();
        roadZs.Sort();
        return
        [
            .. from x in GetGaps(roadXs, tile)
               from z in GetGaps(roadZs, tile)
               select new CityGenerator.BlockArea { Center = new Vector3(x.Middle, 0f, z.Middle), Size = new Vector3(x.Width, 0f, z.Width) },
        ];
    }

    /// <summary>Whole tiles from edge to edge, each of which lies inside with all of its length.</summary>
    public static IEnumerable<float> GetTiles(float halfSize, float tile)
    {
        int first = (int)MathF.Ceiling((tile / 2f - halfSize) / tile), last = (int)MathF.Floor((halfSize - tile / 2f) / tile);
        for (int i = first; i <= last; i++) yield return tile * i;
    }

    private static IEnumerable<(float Middle, float Width)> GetGaps(List<float> lines, float tile) =>
        lines.Zip(lines.Skip(1), (from, to) => (Middle: (from + to) / 2f, Width: to - from - tile)).Where(gap => gap.Width >= tile / 2f);
}
