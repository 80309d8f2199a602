using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Crowds;
using Korvalo.Game.Scenery.Scatter;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>People on terraces behind the way, who jump for joy when a flip is landed before them. They take no room on the way: it goes on below them.</summary>
public sealed class Crowd : Section
{
    private const string Terrace = "models/terrace.glb";
    private const float TerraceLength = 6f;
    private const int Steps = 3;
    private const float StepHeight = 0.42f;
    private const float StepDepth = 0.9f;

    /// <summary>Metres from the middle of the way to the nearest terrace.</summary>
    private const float Away = 2.5f;

    /// <summary>Metres ahead of the section before it, where they begin.</summary>
    [Range(-200, 200)]
    public float Ahead;

    /// <summary>Metres.</summary>
    [Range(6, 300)]
    public float Length = 24f;

    /// <summary>Who comes. Everybody faces ahead in his template.</summary>
    public List<string> People = ["templates/crowd/spectator.json"];

    /// <summary>How many of the places are taken, from 0 to 1.</summary>
    [Range(0.1, 1)]
    public float Fullness = 0.85f;

    public override IEnumerable<Section> Trials => [new Crowd { Length = 40f }, new Crowd { Length = 300f }];

    public override float TrialWay => Length;

    public override void Build(LevelDraft draft)
    {
        float start = draft.Pen.End.X + Ahead;
        draft.BuildOver(() => BuildTerraces(draft, start));
    }

    private void BuildTerraces(LevelDraft draft, float start)
    {
        var stands = new List<SceneObject>();
        int count = Math.Max(1, (int)MathF.Round(Length / TerraceLength));
        for (int i = 0; i < count; i++)
        {
            float middle = start + (i + 0.5f) * TerraceLength;
            if (FindTop(draft, middle) is { } top) stands.Add(AddTerrace(draft, new Vector3(-Away, top, middle)));
        }

        if (stands.Count == 0) return;
        draft.Reserve(start, start + count * TerraceLength);
        draft.Add(new SceneObject("Crowd")
        {
            Components =
            {
                new CrowdCheer
                {
                    Stands = stands,
                    Murmur = draft.Assets.Load<SoundClip>("sounds/props/crowd_murmur.ogg"),
                    Joy = draft.Assets.Load<SoundClip>("sounds/props/crowd_joy.ogg"),
                },
            },
            Transform = { LocalPosition = stands[stands.Count / 2].Transform.LocalPosition },
        });
    }

    /// <summary>The highest ground beside a terrace, over which people still want to see; none where there is nothing but a pit.</summary>
    private static float? FindTop(LevelDraft draft, float middle)
    {
        float? top = null;
        for (float z = middle - TerraceLength / 2f; z <= middle + TerraceLength / 2f; z++)
        {
            if (draft.HeightAt(z) is { } height && !(height <= top)) top = height;
        }

        return top;
    }

    /// <summary>What is seen of it is made anew with each restart. The people stand beside that, not on it, and stay.</summary>
    private SceneObject AddTerrace(LevelDraft draft, Vector3 place)
    {
        SceneObject look = draft.Assets.Load<Template>(Terrace).CreatePart();
        (look.Name, look.Layer) = ("look", Layers.Harmless);
        SceneObject terrace = draft.Add(new SceneObject("Terrace") { Layer = Layers.Harmless, Children = { look }, Transform = { LocalPosition = place } });
        for (int i = 0; i < Steps; i++)
        {
            var step = new Vector3(-StepDepth * (i + 0.5f), StepHeight * i, 0f);
            terrace.Components.Add(new BoxCollider { Centre = step - new Vector3(0f, 0.2f, 0f), Size = new Vector3(StepDepth, 0.4f, TerraceLength) });
            terrace.Children.Add(new SceneObject("row")
            {
                Components =
                {
                    new BoxCollider { Size = new Vector3(0.3f, 0.2f, TerraceLength - 0.6f) },
                    new PrefabScatter
                    {
                        ScatterTheseList = [.. People.Select(draft.Assets.Load<Template>)],
                        algorithm = PrefabScatter.ScatterAlgorithm.EvenSplitZAxis,
                        minimumDistance = 0.72f,
                        chanceToSpawn = Fullness,
                        usePlaneNormal = false,
                        randomizedYAngle = new Vector2(75f, 105f),
                    },
                },
                Transform = { LocalPosition = step + new Vector3(0f, 1f, 0f) },
            });
        }

        return terrace;
    }
}
