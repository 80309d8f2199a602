using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain;
using Korvalo.Game.Terrain.Presets;

namespace Korvalo.Game.Scenery.Towns;

/// <summary>
/// Lays out a city around its object: roads on a grid, and houses in rows between them. "forge bake" does that, and the level keeps what it has
/// made. Only the ground between the roads is made each time the level loads.
/// </summary>
public sealed partial class CityGenerator : Component, IBakeable, ISteady
{
    private const string GapPlanes = "GapPlanes";

    /// <summary>Each has a <see cref="BuildingGenerator"/>.</summary>
    public List<Template?> buildingPrefabs = [];

    /// <summary>Its length is that of all tiles of the grid.</summary>
    public RoadData straightRoad = new();

    public RoadData crossRoads = new();

    /// <summary>What the ground between the roads is made of.</summary>
    public MeshGeneratorPresets.Type GapFiller = MeshGeneratorPresets.Type.Concrete;

    /// <summary>Metres across and ahead.</summary>
    public Vector2 citySize = new(500f, 500f);

    /// <summary>Metres from a road to the first house.</summary>
    public float blockMargin = 2f;

    /// <summary>Metres from house to house.</summary>
    public float plotSpacing = 2f;

    /// <summary>From the narrowest to the widest, in modules.</summary>
    public Vector2 buildingWidthRange = new(8f, 20f);

    /// <summary>In modules.</summary>
    public Vector2 buildingDepthRange = new(8f, 20f);

    /// <summary>In floors.</summary>
    public Vector2 buildingHeightRange = new(5f, 15f);

    /// <summary>Metres in a module.</summary>
    public float worldUnitsPerGridUnit = 4f;

    /// <summary>After so many thousand houses that didn't come to stand, a row is given up.</summary>
    public int maxPlacementAttemptsPerRow = 50;

    /// <summary>The ground between the roads.</summary>
    public List<BlockArea> Blocks = [];

    /// <summary>The surfaces that <see cref="GapFiller"/> names.</summary>
    public MeshGeneratorPresets? planeGeneratorPresets;

    /// <summary>Blocks count from this object and not, as they once did, from the world's origin.</summary>
    [Stored]
    private bool _blocksLocalSpace = false;

    public bool KeepsChildren => true;

    /// <summary>Makes what there is none of yet. Take "Buildings" out of the level's file to have others, or "Roads" for another city.</summary>
    public void Bake()
    {
        bool hadRoads = Has("Roads");
        if (!hadRoads) GenerateRoads();

        // Old houses would stand on new roads.
        if (!Has("Buildings") || Has("Roads") != hadRoads) GenerateBuildings();

        bool Has(string part) => Object.FindChild(part) is not null;
    }

    /// <summary>Covers the ground between the roads anew. While a level loads, the planes wait for their turn as all surfaces do.</summary>
    public void GenerateGapPlanes()
    {
        Object.FindChild(GapPlanes)?.DestroyNow();
        SceneObject planes = AddHolder(GapPlanes);
        planes.IsGenerated = true;
        foreach (BlockArea block in Blocks.Where(static block => block.Size is { X: > 0.01f, Z: > 0.01f }))
        {
            var plane = new MeshGenerator
            {
                SizeX = block.Size.X,
                SizeZ = block.Size.Z,
                customData = planeGeneratorPresets?.GetPreset(GapFiller) ?? new(),
                triangleDensityModifier = 1,
            };
            planes.Children.Add(new SceneObject("GapPlane") { Components = { plane }, Transform = { LocalPosition = block.Min } });
        }
    }

    protected override void OnEnabled()
    {
        MigrateBlocksIfNeeded();
        if (Object.FindChild(GapPlanes) is null) GenerateGapPlanes();
    }

    private void MigrateBlocksIfNeeded()
    {
        if (_blocksLocalSpace) return;
        _blocksLocalSpace = true;
        Vector3 place = Transform.Position with { Y = 0f };
        Blocks = [.. Blocks.Select(block => block with { Center = (block.Center - place) with { Y = 0f } })];
    }

    /// <summary>Whatever way this object faces, a city lies along the world's axes.</summary>
    private SceneObject AddHolder(string name)
    {
        var holder = new SceneObject(name);
        Object.Children.Add(holder);
        holder.Transform.Rotation = Quaternion.Identity;
        return holder;
    }

    /// <summary>The ground between four roads, as seen from the city's object. Its height is 0.</summary>
    public record struct BlockArea
    {
        public Vector3 Center;
        public Vector3 Size;

        public readonly Vector3 Min => Center - Size / 2f;

        public readonly Vector3 Max => Center + Size / 2f;
    }

    public sealed class RoadData
    {
        /// <summary>Lies around its origin, ahead along z.</summary>
        public Template? RoadPrefab;

        /// <summary>In metres.</summary>
        public float Length;
    }
}
