/*
 * Fills TerrainParams from pictures of heights and paint, then calls Build. Bake runs
 * GetTerrainData first when there is a source, so that the new maps are in place by then.
 * GetTerrainData reads both pictures through ReadPicture, makes up hills with CreateWildHeights
 * when no height picture is named, and resizes the maps to rows and columns found from the
 * triangle size.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain.Baked;

namespace Korvalo.Game.Terrain;

/// <summary>Reads pictures of heights and paint, for tools that save the level.</summary>
public sealed partial class TerrainCreator
{
    /// <summary>Corners along a side. Files would grow too large with more.</summary>
    private const float MostCorners = 400f;

    /// <summary>Rows and columns of land without a picture.</summary>
    private const int WildSize = 129;

    public void Bake()
    {
        // A wrong scale is only logged; baking goes on.
        if (Vector3.DistanceSquared(Transform.Scale, Vector3.One) >= 1e-10f)
            D.LogError($"Terrain Creator has incorrect scale! {Object.Name} has scale: {Transform.Scale}, which does not change its land.", this);
        if (TerrainData is not null) GetTerrainData(TerrainData);
        Build();
    }

    private void GetTerrainData(TerrainPictures source)
    {
        var values = new SafeNumbers(this);
        Vector3 size = ToSafeSize(source.Size, values);
        // Land of 800 by 400 metres has limits of 2 and 200 metres: at most 400 steps along the
        // long side, at least 2 along the short one.
        float spacing = values.Keep(nameof(LowTerrainParams.TriSize), LowTerrainParams.TriSize, MathF.Max(size.X, size.Z) / MostCorners, MathF.Min(size.X, size.Z) / 2f);
        values.Report();
        (int rows, int columns) = ((int)(size.Z / spacing), (int)(size.X / spacing));
        PictureValues? heights = ReadPicture(source.Heights), weights = ReadPicture(source.Weights);
        // A named height picture that can't be read stops here, before TerrainParams is touched;
        // an empty path goes on to made-up hills.
        if (heights is null && source.Heights.Length > 0) return;

        (int Rows, int Columns) known = heights is null ? (WildSize, WildSize) : (heights.Height, heights.Width);
        TerrainParams.Size = size;
        TerrainParams.Resolution = known.Columns;
        TerrainParams.HeightMap = BakedMaps.ResizeHeightMap(heights is null ? CreateWildHeights(size.Y) : (row, column) => heights[row, column], known, rows, columns);
        TerrainParams.TextureMap = weights is null ? null : BakedMaps.ResizeAlphaMap((row, column, layer) => weights[row, column, layer], (weights.Height, weights.Width), Math.Min(2, weights.Channels));
    }

    private PictureValues? ReadPicture(string path)
    {
        // An empty path means that no picture is wanted, so nothing is logged.
        if (path.Length == 0) return null;
        try
        {
            return PictureValues.Read(File.ReadAllBytes(World.Assets.GetFullPath(path)));
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or UnauthorizedAccessException or InvalidOperationException)
        {
            D.LogError($"The picture \"{path}\" can't be read, so its land stays as it was: {exception.Message}", this);
            return null;
        }
    }

    /// <summary>The same in a place each time.</summary>
    private Func<int, int, float> CreateWildHeights(float height)
    {
        Vector3 place = Vector3.Round(Transform.Position);
        // The seed comes from the position in whole metres, so land moved to another place can get
        // other hills.
        var random = new RandomSource((int)(place.X + 997f * place.Z));
        var start = new Vector2(random.Between(0f, 1000f), random.Between(0f, 1000f));
        return (row, column) =>
        {
            float sum = 0f;
            foreach (RandomParameters hills in RandomParams ?? [])
            {
                // Scale counts noise units across the land: with 5, column 128 lies 5 units from
                // column 0.
                Vector2 at = start + new Vector2(column, row) * (hills.Scale / (WildSize - 1f));
                sum += Noise.Perlin(at.X, at.Y) * hills.MaxHeight;
            }

            // Heights are stored as shares of the land's height: a sum of 5 with height 20 gives
            // 0.25.
            return height == 0f ? 0f : Numbers.Clamp01(sum / height);
        };
    }
}
