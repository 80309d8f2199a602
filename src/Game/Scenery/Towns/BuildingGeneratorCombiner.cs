using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Towns;

/// <summary>
/// Stacks blocks to one house: shops below, flats above them. All stand on the same ground, and only the highest has a roof.
/// </summary>
public sealed class BuildingGeneratorCombiner : Component, IDeferredMeshBuilder, ISteady
{
    /// <summary>In modules of a ground floor, each of which is as wide as two of the floors above it.</summary>
    public int width = 5;

    public int depth = 5;
    public int roofTexture;

    /// <summary>Lamps throw their light on the roof.</summary>
    public bool roofReceivesVertexLight;

    public int roofTileModifier = 1;

    /// <summary>The lowest first.</summary>
    public List<BuildingGenerator?> buildings = [];

    /// <summary>For each block its numbers. The last one belongs to the highest block.</summary>
    public List<BuildingGenerator.BuildingData?> buildingDatas = [];

    public MeshBuildPhase Phase => MeshBuildPhase.Generate;

    public bool IsBuilt { get; private set; }

    /// <summary>Gives each block its place and builds it anew.</summary>
    public void Create()
    {
        MeshBuildQueue.Cancel(this);
        IsBuilt = true;
        int floors = 0;
        for (int i = 0; i < Math.Min(buildingDatas.Count, buildings.Count); i++)
        {
            BuildingGenerator? block = buildings[i];
            if (buildingDatas[i] is { } data)
            {
                if (block is not null) Arrange(block, data, floors, isHighest: i == buildingDatas.Count - 1);
                floors += Math.Max(1, data.Floors);
            }

            block?.Create();
        }
    }

    /// <summary>Draws other fronts and another roof. They show when it is built the next time.</summary>
    public void Randomize()
    {
        BuildingGenerator[] blocks = [.. buildings.OfType<BuildingGenerator>()];
        foreach (BuildingGenerator block in blocks)
        {
            block.RandomizeBuilding();
            roofTexture = block.GetRandomRoofFacade();
        }

        buildingDatas = [.. blocks.Select(static block => block.GetData())];
    }

    void IDeferredMeshBuilder.Build() => Create();

    /// <summary>No ride changes it. But it knows its blocks, and has to be made anew with them.</summary>
    bool ISteady.Stays(Component part) => false;

    protected override void OnEnabled() => MeshBuildQueue.Enqueue(this);

    protected override void OnDisabled()
    {
        MeshBuildQueue.Cancel(this);
        IsBuilt = false;
    }

    private void Arrange(BuildingGenerator block, BuildingGenerator.BuildingData data, int floorsBelow, bool isHighest)
    {
        bool isGroundFloor = data.GeneratorType is BuildingGenerator.GeneratorType.GroundFloorNight or BuildingGenerator.GeneratorType.GroundFloorDay;
        int modules = isGroundFloor ? 1 : 2;
        block.GenerateRoof = block.GenerateParapet = isHighest;
        block.FloorOffset = floorsBelow;
        (block.Width, block.Depth) = (modules * width, modules * depth);
        (block.RoofTexture, block.RoofReceivesVertexLight, block.RoofTileModifier) = (roofTexture, roofReceivesVertexLight, roofTileModifier);
        block.buildingData = data;
    }
}
