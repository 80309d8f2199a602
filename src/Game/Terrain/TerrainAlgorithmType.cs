namespace Korvalo.Game.Terrain;

/// <summary>The ways in which terrain is shaped. Content holds the numbers.</summary>
public enum TerrainAlgorithmType
{
    ProceduralNoise = 0,
    HydraulicErosion = 1,
    CanyonMesa = 2,
    TectonicPlates = 3,
    DirectionalDunes = 4,
    CrateredTerrain = 5,
    CoastalArchipelago = 6,
}
