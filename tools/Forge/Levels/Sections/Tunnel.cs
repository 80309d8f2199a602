using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Terrain;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Something hollow over the way: a trunk, a mine, ice. Who jumps in there hits its roof. Its near side is open, to be looked into.</summary>
public sealed class Tunnel : Section
{
    /// <summary>Metres from the middle of the way to the far wall.</summary>
    private const float Radius = 1.9f;

    /// <summary>Degrees from the near edge of the roof, which the rider is seen under, to the far wall.</summary>
    private const float NearEdge = 52f;

    private const int RoofSides = 9;

    [Range(10, 100)]
    public float Length = 24f;

    /// <summary>Metres between the way and the roof. Riders need 2.2.</summary>
    [Range(2.6, 6)]
    public float Room = 2.8f;

    /// <summary>Metres that the way goes up and down in there.</summary>
    [Range(0, 0.4)]
    public float Waves = 0.3f;

    /// <summary>Metres of bumps in its walls.</summary>
    [Range(0, 0.5)]
    public float Bumps;

    /// <summary>What it is made of, in the game's content.</summary>
    public string Material = "materials/ramps/beam_wood_mossy.json";

    public override void Build(LevelDraft draft)
    {
        const float margin = 2f, wave = 8f;
        Vector2 mouth = draft.Pen.Straight(margin).End;
        int waves = (int)(Length / wave);
        for (int i = 0; i < waves; i++) draft.Pen.Rise(Length / waves / 2f, Waves).Rise(Length / waves / 2f, -Waves);
        draft.Pen.Straight(margin);
        draft.Reserve(mouth.X - 1f, mouth.X + Length + 1f);

        var shell = new MeshGenerator
        {
            generatorType = MeshGenerator.GeneratorType.Profile, profileShape = MeshGenerator.ProfileShape.Custom, profilePoints = DrawShell(),
            profileThickness = 0.35f, SizeZ = Length, circleSegments = 3, triangleDensityModifier = Bumps > 0f ? 3 : 0,
            noiseParams = { NoiseBumpHeight = Bumps, NoiseBumpSize = 2.3f },
            customData = { Material = draft.Assets.Load<Material>(Material), TileWidth = 2f, TileDepth = 4f },
        };
        draft.Add(new SceneObject("Tunnel") { Components = { shell }, Transform = { LocalPosition = new Vector3(0f, mouth.Y, mouth.X) } });
    }

    /// <summary>Over the way from its near side, and down into the ground behind it.</summary>
    private Vector3[] DrawShell()
    {
        const float roots = 0.6f;
        var line = new Vector3[RoofSides + 2];
        for (int i = 0; i <= RoofSides; i++)
        {
            (float sine, float cosine) = MathF.SinCos(float.Lerp(NearEdge, 180f, i / (float)RoofSides) * Rotations.ToRadians);
            line[i] = new Vector3(Radius * cosine, Room + Bumps + Radius * (sine - 1f), 0f);
        }

        line[^1] = new Vector3(-Radius, -roots, 0f);
        return line;
    }
}
