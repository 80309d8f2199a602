/*
 * Computes a crater as maps of heights and paint and hands them to a TerrainCreator. ShowBaked
 * samples HeightAt and PaintAt on one square grid around the origin, and both measure from the
 * same wavy rim through FindFromRim, so the trail stays on the crest when the rim changes.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Terrain;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Land from a picture of its heights: a crater with a trail around its rim.</summary>
public sealed partial class TerrainExhibit
{
    private const int BakedCorners = 120;
    private const float BakedSize = 240f;
    private const float BakedHeight = 40f;
    private const float Rim = 58f;

    private void ShowBaked()
    {
        Begin(new Vector3(105f, 62f, -45f), new Vector3(0f, 6f, -3f));
        // Corners run from -120 to 120 with both ends included, hence the division by 119 and not
        // 120.
        IEnumerable<float> places = Enumerable.Range(0, BakedCorners).Select(static i => BakedSize * (i / (BakedCorners - 1f) - 0.5f));
        // Heights are stored as parts of BakedHeight. Their outer list runs over z and the inner
        // one over x, while the paint runs over x first.
        var land = new TerrainCreator
        {
            LowTerrainParams = { Material = _host.World.Assets.Load<Material>("materials/ground/baked_meadow.json"), UvScale = 0.03f },
            TerrainParams =
            {
                Size = new Vector3(BakedSize, BakedHeight, BakedSize),
                HeightMap = [.. places.Select(z => new Serializable2dArray([.. places.Select(x => HeightAt(x, z) / BakedHeight)]))],
                TextureMap = [.. places.Select(x => new Serializable3dArray([.. places.Select(z => new Serializable2dArray(PaintAt(x, z)))]))],
            },
        };
        // The maps are computed around the origin but the land starts at its corner, so it moves
        // back by half its size.
        _yard!.Scene.Add(new SceneObject("land") { Components = { land }, Transform = { LocalPosition = new Vector3(-BakedSize / 2f, 0f, -BakedSize / 2f) } });
    }

    /// <summary>
    /// The rim is flat for 3 metres to either side, then falls off faster inside than outside: the
    /// 22 metres drop to about 8 at 16 metres inwards, but at 27 outwards.
    /// </summary>
    private static float HeightAt(float x, float z)
    {
        float away = FindFromRim(x, z), steep = away < 0f ? 13f : 24f;
        float hills = 7f * Noise.Perlin(x / 30f + 40f, z / 30f) + 2f * Noise.Perlin(x / 9f, z / 9f);
        return hills + 22f * MathF.Exp(-MathF.Pow(MathF.Max(0f, MathF.Abs(away) - 3f) / steep, 2f));
    }

    /// <summary>Rock where it is steep, and a trail on the rim.</summary>
    private static float[] PaintAt(float x, float z)
    {
        // Compares heights 2 metres apart on both axes, so half the length is the rise per metre.
        // Rock starts at a slope of 0.55 and is full at 0.8.
        float slope = new Vector2(HeightAt(x + 1f, z) - HeightAt(x - 1f, z), HeightAt(x, z + 1f) - HeightAt(x, z - 1f)).Length() / 2f;
        float trail = 1f - Numbers.SmoothStep(MathF.Abs(FindFromRim(x, z)) - 2f);
        return [(1f - trail) * Numbers.SmoothStep((slope - 0.55f) * 4f), trail];
    }

    /// <summary>
    /// Metres from the rim along the ray from the middle, negative inside. The radius sways with
    /// the angle: at angle 0 it is 58 + 3 = 61, so (61, 0) gives 0.
    /// </summary>
    private static float FindFromRim(float x, float z)
    {
        float turn = MathF.Atan2(z, x);
        return new Vector2(x, z).Length() - Rim - 6f * MathF.Sin(3f * turn) - 3f * MathF.Cos(5f * turn);
    }
}
