using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Scatter;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain.Presets;

namespace Korvalo.Game.Scenery.Towns;

/// <summary>
/// Builds a house, or one block of a house, from a few numbers: four walls, a flat roof and the ledge around it. It stands to the right of
/// its object and ahead. Its children "Roof" and "Parapet" only say what these are made of.
/// </summary>
public sealed partial class BuildingGenerator : Component, IDeferredMeshBuilder, IScatterable, ISteady
{
    /// <summary>Metres from window to window, and from floor to floor.</summary>
    private const int FLOOR_SIZE = 4;

    private const int MostModules = 200;
    private const int MostFloors = 250;

    public bool CreateOnEnable = true;

    /// <summary>In modules, which are as wide as a window and the wall around it.</summary>
    public int Width = 5;

    /// <summary>In modules.</summary>
    public int Depth = 5;

    /// <summary>The street shines on its feet.</summary>
    public bool AddBottomVertexColor = true;

    /// <summary>How many floors lie below it, in other blocks of the same house.</summary>
    public int FloorOffset;

    public bool GenerateParapet = true;

    /// <summary>Without it, whatever roof and ledge there are stay as they are.</summary>
    public bool GenerateRoof = true;

    /// <summary>Which of the roofs that lie side by side in the picture is shown.</summary>
    public int RoofTexture;

    /// <summary>Lamps throw their light on the roof.</summary>
    public bool RoofReceivesVertexLight;

    /// <summary>Above 1 the roof has that many rows and columns of corners for each picture.</summary>
    public int RoofTileModifier = 1;

    public BuildingData buildingData = new();

    /// <summary>How each kind of building looks.</summary>
    public BuildingCreatorDataSO? buildingDataSO;

    /// <summary>In metres.</summary>
    public float parapetHeight = 1f;

    /// <summary>In metres.</summary>
    public float parapetThickness = 0.5f;

    /// <summary>All that was built, with the walls on it.</summary>
    private SceneObject _building = null!;

    private Mesh? _buildingMesh;
    private Mesh? _parapetMesh;

    public MeshBuildPhase Phase => MeshBuildPhase.Generate;

    public bool IsBuilt { get; private set; }

    private BuildingCreatorDataSO.BuildingData? Look => buildingDataSO?.GetData(buildingData.GeneratorType);

    /// <summary>Builds it anew by the present numbers, at once.</summary>
    public void Create()
    {
        MeshBuildQueue.Cancel(this);
        IsBuilt = true;
        _building = EnsureChild(Object, "Building");
        GenerateBuilding();
        Helpers.ClearMeshVertexColors(_buildingMesh);
        Helpers.ClearMeshVertexColors(_parapetMesh);
        if (AddBottomVertexColor && _buildingMesh is { } walls) BuildingWalls.ColourFeet(walls);
    }

    void IDeferredMeshBuilder.Build() => Create();

    public void SetData(BuildingData data) => buildingData = data;

    /// <summary>Answers a copy.</summary>
    public BuildingData GetData() =>
        new() { GeneratorType = buildingData.GeneratorType, Floors = buildingData.Floors, FacadeTexture = buildingData.FacadeTexture };

    /// <summary>Draws another front and another roof. They show when it is built the next time.</summary>
    public void RandomizeBuilding()
    {
        if (Look is not { } look) return;
        buildingData.FacadeTexture = RandomSource.Shared.Whole(0, look.FacadeCountInTexture);
        RoofTexture = RandomSource.Shared.Whole(0, look.FacadeCountInRoofTexture);
    }

    /// <summary>Any number that a front can have. Where there are fewer roofs than fronts, those beyond the last one stand for that.</summary>
    public int GetRandomRoofFacade() => RandomSource.Shared.Whole(0, Look?.FacadeCountInTexture ?? 0);

    public void OnScatter()
    {
        buildingData.Floors = RandomSource.Shared.Whole(5, 15);
        Width = RandomSource.Shared.Whole(5, 15);
        Depth = RandomSource.Shared.Whole(5, 10);
        RandomizeBuilding();
    }

    /// <summary>Takes away what is seen of the walls and the ledge, and all that is solid.</summary>
    public void DestroyBuilding()
    {
        DestroyMeshes();
        foreach (Collider part in Object.GetAllInChildren<Collider>()) part.IsEnabled = false;
    }

    protected override void OnEnabled()
    {
        if (CreateOnEnable) MeshBuildQueue.Enqueue(this);
    }

    protected override void OnDisabled()
    {
        MeshBuildQueue.Cancel(this);
        IsBuilt = false;
        DestroyMeshes();

        // Nobody shall run into walls that can't be seen.
        if (_building.IsAlive()) _building.IsActiveItself = false;
    }

    protected override void OnDestroyed() => DestroyMeshes();

    private void GenerateBuilding()
    {
        if (buildingData.GeneratorType == GeneratorType.Empty)
        {
            DestroyBuilding();
            return;
        }

        if (Look is not { } look)
        {
            D.LogError("It doesn't know how buildings look, so nothing is built.", this);
            return;
        }

        var values = new SafeNumbers(this);
        Width = values.Keep(nameof(Width), Width, 1, MostModules);
        Depth = values.Keep(nameof(Depth), Depth, 1, MostModules);
        buildingData.Floors = values.Keep(nameof(buildingData.Floors), buildingData.Floors, 1, MostFloors);
        values.Report();

        float foot = FloorOffset * look.WindowHeight;
        var size = new Vector3(look.WindowWidth * Width, look.WindowHeight * buildingData.Floors, look.WindowWidth * Depth);
        _buildingMesh?.Destroy();
        _buildingMesh = BuildWalls(look, size, foot);
        Show(_building, _buildingMesh, look.BuildingMaterial);
        Solidify(_building, size / 2f + Vector3.UnitY * foot, size);
        if (!GenerateRoof) return;
        CreateRoof(look, size, foot + size.Y);
        CreateParapet(look, size, foot + size.Y);
    }

    private Mesh BuildWalls(BuildingCreatorDataSO.BuildingData look, Vector3 size, float foot)
    {
        switch (buildingData.GeneratorType)
        {
            case GeneratorType.CityDay or GeneratorType.CityNight or GeneratorType.Construction:
                var modules = new Vector3(Width, buildingData.Floors, Depth);
                return BuildingWalls.Stretch(Wall.Around(modules * FLOOR_SIZE, foot), FLOOR_SIZE, look, buildingData);
            case GeneratorType.GroundFloorNight or GeneratorType.GroundFloorDay:
                return BuildingWalls.Slice(Wall.Around(size, foot), look, CreateRandom());
            default:
                return BuildingWalls.Tile(Wall.Around(size, foot), look, buildingData.FacadeTexture);
        }
    }

    /// <summary>A street has the same shops each time, and houses that were strewn differ by what they have drawn.</summary>
    private RandomSource CreateRandom()
    {
        Vector3 place = Vector3.Round(Transform.Position);
        return new RandomSource((int)(place.X + 31f * place.Y + 997f * place.Z) + 7 * buildingData.FacadeTexture + 61 * Width + 127 * Depth);
    }

    private void DestroyMeshes()
    {
        _buildingMesh?.Destroy();
        _parapetMesh?.Destroy();
        (_buildingMesh, _parapetMesh) = (null, null);
    }

    /// <summary>What tells one house from another on the same ground.</summary>
    public sealed class BuildingData
    {
        public GeneratorType GeneratorType = GeneratorType.CityDay;
        public int Floors = 5;

        /// <summary>Which of the fronts that lie side by side in the picture is shown. Ground floors draw theirs.</summary>
        public int FacadeTexture;
    }

    /// <summary>The kinds of buildings. Content holds the numbers.</summary>
    public enum GeneratorType
    {
        CityDay = 0,
        CityNight = 1,
        Empty = 2,
        GroundFloorNight = 3,
        Construction = 4,
        GroundFloorDay = 5,
    }
}
