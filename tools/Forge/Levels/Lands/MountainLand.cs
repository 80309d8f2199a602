using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Models;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Rides;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>A grassy ridge before a wooded valley.</summary>
public sealed class MountainLand : Land
{
    private const string Colours = "data/colours/mountain.json";

    public override Theme Theme => Theme.Forest;

    public override void LayGround(LevelDraft draft)
    {
        foreach (TrackProfile piece in draft.Ground)
        {
            draft.Add(new SceneObject("Ridge")
            {
                Components =
                {
                    new TrackLand
                    {
                        Line = [.. piece.Points],
                        Colours = draft.Assets.Load<ColourScheme>(Colours),
                        Tufts = [draft.Assets.Load<Template>("models/grass.glb")],
                        Stone = draft.Assets.Load<Template>("models/rock_boulder.glb"),
                    },
                },
            });
        }
    }

    public override void Dress(LevelDraft draft)
    {
        var view = new MountainView
        {
            From = draft.StartOfLand,
            To = draft.EndOfLand,
            Seed = draft.Design.Seed,
            Colours = draft.Assets.Load<ColourScheme>(Colours),
            Tree = draft.Assets.Load<Template>("models/pine_far.glb"),
            NearTree = draft.Assets.Load<Template>("models/pine.glb"),
        };
        draft.Add(new SceneObject("Mountains") { Components = { view } });
        for (float z = draft.StartOfLand + 4f; z < draft.EndOfLand - 4f; z += draft.Random.Between(6f, 22f))
        {
            if (draft.HeightAt(z) is not { } height) continue;
            SceneObject pine = draft.Place("Pine", "models/pine.glb", new Vector3(draft.Random.Between(-5.6f, -3.8f), height - 1f, z));
            pine.Transform.LocalScale = new Vector3(draft.Random.Between(1f, 1.6f));
        }
    }
}
