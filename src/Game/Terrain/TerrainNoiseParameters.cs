namespace Korvalo.Game.Terrain;

/// <summary>How terrain is shaped: which way, and the numbers of each, from 0 to 1 where nothing else is said.</summary>
public sealed partial class TerrainNoiseParameters
{
    /// <summary>Without it terrain is flat.</summary>
    public bool Enabled;

    public TerrainAlgorithmType AlgorithmType = TerrainAlgorithmType.ProceduralNoise;

    // For ProceduralNoise:
    public float Mountainousness = 0.3f;
    public float Ruggedness = 0.5f;
    public float Variety = 0.5f;
    public float Organic = 0.3f;
    public float Erosion = 0.3f;

    // For HydraulicErosion:
    public float ErosionAmount = 0.5f;
    public float ValleyDepth = 0.5f;
    public float ErosionScale = 0.5f;

    /// <summary>Drops of rain.</summary>
    public int Iterations = 4000;

    // For CanyonMesa:
    public float PlateauHeight = 0.6f;
    public float TerraceAmount = 0.5f;
    public float CanyonDepth = 0.7f;
    public float CanyonWidth = 0.4f;
    public float CanyonDensity = 0.5f;
    public float CanyonErosion = 0.3f;

    // For TectonicPlates:
    public int PlateCount = 8;
    public float MountainHeight = 0.7f;
    public float MountainWidth = 0.5f;
    public float TectonicActivity = 0.6f;
    public float TectonicErosion = 0.3f;

    // For CrateredTerrain:
    public float CraterAmount = 0.4f;
    public float CraterMinSize = 0.15f;
    public float CraterMaxSize = 0.5f;
    public float CraterDepth = 0.6f;
    public float RimStrength = 0.7f;
    public float CraterIrregularity = 0.35f;
    public float AgeVariation = 0.6f;
    public float CraterErosion = 0.3f;

    // For CoastalArchipelago:
    public float IslandSize = 0.4f;
    public float IslandAmount = 0.4f;
    public float IslandHeight = 0.5f;
    public float CoastIrregularity = 0.5f;
    public float BeachWidth = 0.3f;
    public float CliffHeight = 0.4f;
    public float ShelfWidth = 0.35f;
    public float OceanDepth = 0.5f;
    public float InlandRoughness = 0.5f;

    // For DirectionalDunes:
    /// <summary>In degrees.</summary>
    public float WindDirection = 45f;

    public float DuneSpacing = 0.4f;
    public float DuneHeight = 0.7f;
    public float CrestSharpness = 0.5f;
    public float DuneIrregularity = 0.4f;
}
