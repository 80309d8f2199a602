namespace Korvalo.Game.Terrain;

/// <summary>What paint needs to know of a place.</summary>
/// <param name="normalizedSlope">From 0 for flat to 1 for upright.</param>
/// <param name="normalizedAlt">From 0 for the lowest place of the land to 1 for the highest.</param>
/// <param name="layerCurvature0">How much of a valley or ridge the first layer finds here, from 0 to 1.</param>
public readonly record struct TerrainEvalContext(
    float normalizedSlope,
    float normalizedAlt,
    float worldX,
    float worldZ,
    float seed,
    float layerCurvature0 = 0f,
    float layerCurvature1 = 0f,
    float layerCurvature2 = 0f,
    float layerCurvature3 = 0f)
{
    public float GetLayerCurvature(int layer) => layer switch
    {
        0 => layerCurvature0,
        1 => layerCurvature1,
        2 => layerCurvature2,
        3 => layerCurvature3,
        _ => 0f,
    };
}
