using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels.Lands;
using Korvalo.Game.Scenery.Scatter;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Many things of a kind beside a straight stretch of the way: a field, rubble, a camp. It takes no room on the way itself.</summary>
public sealed class Strewn : Section
{
    /// <summary>In metres above the way: from there they fall down, whatever the land is like.</summary>
    private const float Sky = 40f;

    public List<string> Models = ["models/rock_boulder.glb"];

    /// <summary>Metres ahead of the section before it, where they begin.</summary>
    [Range(-200, 200)]
    public float Ahead;

    /// <summary>Metres.</summary>
    [Range(1, 200)]
    public float Length = 30f;

    /// <summary>Metres behind the way, as the camera sees it, of the nearest and the farthest.</summary>
    public Vector2 Away = new(8f, 40f);

    /// <summary>Metres between any two.</summary>
    [Range(0.5, 50)]
    public float Distance = 4f;

    /// <summary>They stand in groves, with clearings between them.</summary>
    public bool HasClearings;

    /// <summary>From the smallest to the largest.</summary>
    public Vector2 Size = new(0.8f, 1.4f);

    /// <summary>They lean with the ground, as what lies does. What grows stands upright.</summary>
    public bool Leans;

    public override void Build(LevelDraft draft)
    {
        Vector2 place = draft.Pen.End;
        draft.Add(new SceneObject("Strewn")
        {
            Components =
            {
                new BoxCollider { Size = new Vector3(MathF.Abs(Away.Y - Away.X), 1f, Length) },
                new PrefabScatter
                {
                    ScatterTheseList = [.. Models.Select(draft.Assets.Load<Template>)],
                    algorithm = HasClearings ? PrefabScatter.ScatterAlgorithm.PerlinNoise : PrefabScatter.ScatterAlgorithm.Poisson,
                    randomizeNoiseOnScatter = false,
                    scatterSeed = draft.Random.Whole(1, 10000),
                    minimumDistance = Distance,
                    randomizedScale = Size,
                    randomizedYAngle = new Vector2(0f, 360f),
                    usePlaneNormal = Leans,
                    colours = Ridge.LoadColours(draft),
                },
            },
            Transform = { LocalPosition = new Vector3((Away.X + Away.Y) * -0.5f, place.Y + Sky, place.X + Ahead + Length * 0.5f) },
        });
    }
}
