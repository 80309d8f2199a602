using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Ropes;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Planks that hang between four posts, over a pit.</summary>
public sealed class RopeBridge : Section
{
    /// <summary>How deep a curve hangs, as a share of the depth that it is drawn to.</summary>
    private const float Depth01 = 0.75f;

    [Range(6, 60)]
    public float Length = 16f;

    /// <summary>Metres that its middle hangs lower.</summary>
    [Range(0, 5)]
    public float Sag = 0.9f;

    /// <summary>Metres that it sinks under a bike.</summary>
    [Range(0, 1)]
    public float Give = 0.25f;

    [Range(3, 30)]
    public float Depth = 8f;

    public bool Water;

    public override void Build(LevelDraft draft)
    {
        const float overlap = 0.3f;
        Vector2 edge = draft.Pen.Straight(1f).End;
        draft.Dig(Length, 0f, Depth, Water);
        draft.Pen.Straight(1f);

        float span = Length + 2f * overlap;
        var end = new SceneObject("End") { Transform = { LocalPosition = new Vector3(0f, 0f, span) } };
        var bridge = new HangingBridgeCreator
        {
            CreateFromPrefab = false,
            EndTransform = end.Transform,
            HangAmount = Sag / (Depth01 * span),
            GiveAmount = Give,
            CreatedMeshParams =
            {
                PlankThickness = new Vector2(0.12f, 0.16f), PlankGap = new Vector2(0f, 0.1f),
                Material = draft.RampData.GetPlankMaterial(draft.Land.Ramps.Planks),
            },
            RopeParams =
            {
                Width = 0.1f, SideRopeHeight = 1.1f, SideRopeOutsideAmount = 0.15f, CreateVerticalSideRopes = true, VerticalSideRopeDistance = 1.5f,
                VerticalSideRopeWidth = 0.05f, PoleHeight = 1.6f, PoleWidth = 0.26f, PoleMaterial = draft.RampData.GetSupportStandMaterial(draft.Land.Ramps.Beams),
            },
        };

        // A little above the ground, which would flicker otherwise.
        draft.Add(new SceneObject("Rope bridge")
        {
            Components = { bridge }, Children = { end }, Transform = { LocalPosition = new Vector3(0f, edge.Y + 0.02f, edge.X - overlap) },
        });
    }
}
