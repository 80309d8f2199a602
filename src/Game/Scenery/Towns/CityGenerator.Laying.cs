/*
 * Lays roads on a grid and fills the blocks between them with houses, all under holders that
 * belong to the city's object. GenerateRoads has to run first, because it writes Blocks, which
 * GenerateGapPlanes and GenerateBuildings read. GenerateBuildings cuts a block into rows along z,
 * FillRow sets houses along x and answers how deep the row became, and Place makes a single house.
 * KeepSafe writes bounded sizes back into the fields, and the row loops rely on them to end.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Towns;

/// <content>For tools that make levels.</content>
public sealed partial class CityGenerator
{
    /// <summary>Whole tiles between two roads.</summary>
    private const int NarrowestBlock = 3;

    private const int WidestBlock = 8;

    /// <summary>From one edge of the city to the other.</summary>
    private const int MostTiles = 250;

    private const float LargestCity = 5000f;
    /// <summary>
    /// Less than the 200 modules and 250 floors to which BuildingGenerator holds its own numbers,
    /// so a house keeps the size its row has reckoned with.
    /// </summary>
    private const float MostModules = 100f;

    /// <summary>Lays other roads, and finds the blocks between them.</summary>
    public void GenerateRoads()
    {
        if (straightRoad?.RoadPrefab is not { } straight)
        {
            D.LogError("Straight road prefab missing.", this);
            return;
        }

        Template? crossing = crossRoads?.RoadPrefab;
        if (crossing is null) D.LogError("Crossroad prefab missing - intersections will use straight pieces only.", this);

        var values = new SafeNumbers(this);
        KeepSafe(values);
        // The lower bound grows with the city, so that its longer side has at most MostTiles
        // tiles: 500 m need tiles of at least 2 m. KeepSafe must have bounded citySize before.
        float tile = values.Keep("straightRoad.length", straightRoad.Length, MathF.Max(0.01f, MathF.Max(citySize.X, citySize.Y) / MostTiles), LargestCity);
        values.Report();
        Vector2 half = citySize / 2f;
        List<float> xs = CityGrid.BuildRoadLinesSnapped(-half.X, half.X, tile, NarrowestBlock, WidestBlock);
        List<float> zs = CityGrid.BuildRoadLinesSnapped(-half.Y, half.Y, tile, NarrowestBlock, WidestBlock);
        Blocks = CityGrid.ComputeBlockAreas(xs, zs, tile);
        // These blocks count from this object already. Without the mark, MigrateBlocksIfNeeded
        // would subtract the object's position from them.
        _blocksLocalSpace = true;

        Object.FindChild("Roads")?.DestroyNow();
        SceneObject roads = AddHolder("Roads");
        // Holds whole tile numbers, since places reckoned in two ways may differ by a rounding
        // error. It stays empty without a crossing, and then straight pieces of both directions
        // are laid where roads meet.
        var crossings = new HashSet<(int, int)>();
        if (crossing is not null)
        {
            foreach ((float x, float z) in xs.SelectMany(x => zs.Select(z => (x, z))))
            {
                crossings.Add(TileAt(x, z));
                Lay(crossing, x, z, Quaternion.Identity);
            }
        }

        // A straight piece runs along z, so roads that run along x need a quarter turn.
        Quaternion turn = Rotations.FromEuler(new Vector3(0f, 90f, 0f));
        foreach (float x in xs) LayAll(CityGrid.GetTiles(half.Y, tile).Select(z => (x, z)), Quaternion.Identity);
        foreach (float z in zs) LayAll(CityGrid.GetTiles(half.X, tile).Select(x => (x, z)), turn);
        GenerateGapPlanes();

        (int, int) TileAt(float x, float z) => (Numbers.Round(x / tile), Numbers.Round(z / tile));

        void LayAll(IEnumerable<(float X, float Z)> places, Quaternion rotation)
        {
            foreach ((float x, float z) in places.Where(place => !crossings.Contains(TileAt(place.X, place.Z)))) Lay(straight, x, z, rotation);
        }

        void Lay(Template template, float x, float z, Quaternion rotation)
        {
            SceneObject piece = template.CreatePart();
            piece.Transform.SetLocalPose(new Vector3(x, 0f, z), rotation);
            roads.Children.Add(piece);
        }
    }

    /// <summary>Fills the blocks with other houses, row behind row.</summary>
    public void GenerateBuildings()
    {
        if (buildingPrefabs.IsNullOrEmpty())
        {
            D.LogWarning("No buildingPrefabs assigned.", this);
            return;
        }

        var values = new SafeNumbers(this);
        KeepSafe(values);
        values.Report();
        // Named once here, because FillRow passes over them silently.
        foreach (Template other in buildingPrefabs.OfType<Template>().Where(static template => !IsHouse(template)))
            D.LogError($"{other.Path} has no BuildingGenerator, so the city is built without it.", this);

        Object.FindChild("Buildings")?.DestroyNow();
        SceneObject houses = AddHolder("Buildings");
        foreach (BlockArea block in Blocks)
        {
            var margin = new Vector3(blockMargin, 0f, blockMargin);
            (Vector3 from, Vector3 to) = (block.Min + margin, block.Max - margin);
            // The margin comes off both sides: a block 5 m wide with a margin of 2 keeps 1 m and
            // is left empty.
            if (to.X - from.X <= 1f || to.Z - from.Z <= 1f) continue;
            float least = buildingDepthRange.X * worldUnitsPerGridUnit;
            for (Vector3 row = from; row.Z + least <= to.Z;)
            {
                float depth = FillRow(houses, row, to);
                // An empty row still moves on by the least depth, which is 1 m or more after
                // KeepSafe, so the loop ends. With a spacing of 2, a row 60 m deep puts the next
                // one 62 m further.
                row.Z += plotSpacing + (depth > 0f ? depth : least);
            }
        }

        D.Log($"Buildings spawned: {houses.Children.Count}", this);
    }

    /// <summary>Sets houses side by side for as long as there is room.</summary>
    /// <returns>Metres that the deepest of them takes; 0 where none found its place.</returns>
    private float FillRow(SceneObject houses, Vector3 at, Vector3 end)
    {
        float unit = worldUnitsPerGridUnit, deepest = 0f;
        // Goes on while the narrowest house fits. Draws that hit an unusable template count too,
        // so a list without any house ends the row instead of looping for ever.
        for (int draws = 0; at.X + buildingWidthRange.X * unit <= end.X && draws <= maxPlacementAttemptsPerRow * 1000; draws++)
        {
            Template? template = buildingPrefabs[RandomSource.Shared.Whole(0, buildingPrefabs.Count)];
            if (template is null || !IsHouse(template)) continue;
            // Cuts the draw down to the whole modules that are left: with 50 m and 4 m a module, a
            // draw of 15 becomes 12.
            int width = Math.Min(Draw(buildingWidthRange), (int)((end.X - at.X) / unit));
            int depth = Math.Min(Draw(buildingDepthRange), (int)((end.Z - at.Z) / unit));
            if (width < 1 || depth < 1) break;
            Place(houses, template, at, width, depth);
            at.X += plotSpacing + width * unit;
            deepest = MathF.Max(deepest, depth * unit);
        }

        return deepest;

        static int Draw(Vector2 range) => Math.Max(1, Numbers.Round(RandRange(range.X, range.Y)));
    }

    private static bool IsHouse(Template template) => template.Model.Get<BuildingGenerator>() is not null;

    private void Place(SceneObject houses, Template template, Vector3 place, int width, int depth)
    {
        SceneObject house = template.CreatePart();
        BuildingGenerator building = house.Get<BuildingGenerator>()!;
        (building.Width, building.Depth) = (width, depth);
        // GetData answers a copy, so the floors count only once SetData hands it back. The front
        // is drawn after that, or SetData would overwrite it with the old one.
        BuildingGenerator.BuildingData data = building.GetData();
        data.Floors = (int)RandRange(buildingHeightRange.X, buildingHeightRange.Y);
        building.SetData(data);
        building.RandomizeBuilding();
        house.Transform.SetLocalPose(place, Quaternion.Identity);
        houses.Children.Add(house);
    }

    /// <summary>
    /// A range that is empty or the wrong way round gives its first number, so 20 to 8 is always
    /// 20.
    /// </summary>
    private static float RandRange(float min, float max) => min >= max ? min : RandomSource.Shared.Between(min, max);

    /// <summary>Houses stand on whole modules, and all sizes are such that a city comes to an end.</summary>
    private void KeepSafe(SafeNumbers values)
    {
        citySize = new Vector2(values.Keep("citySize.x", citySize.X, 1f, LargestCity), values.Keep("citySize.y", citySize.Y, 1f, LargestCity));
        blockMargin = values.Keep(nameof(blockMargin), blockMargin, 0f, LargestCity);
        plotSpacing = values.Keep(nameof(plotSpacing), plotSpacing, 0f, LargestCity);
        worldUnitsPerGridUnit = values.Keep(nameof(worldUnitsPerGridUnit), worldUnitsPerGridUnit, 1f, LargestCity);
        buildingWidthRange = KeepRange(nameof(buildingWidthRange), buildingWidthRange);
        buildingDepthRange = KeepRange(nameof(buildingDepthRange), buildingDepthRange);
        buildingHeightRange = KeepRange(nameof(buildingHeightRange), buildingHeightRange);

        // Bounds and rounds both ends, but doesn't put them in order; RandRange copes with that.
        Vector2 KeepRange(string name, Vector2 range) =>
            new(Numbers.Round(values.Keep(name, range.X, 1f, MostModules)), Numbers.Round(values.Keep(name, range.Y, 1f, MostModules)));
    }
}
