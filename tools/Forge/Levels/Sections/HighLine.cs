using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Terrain;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A pipe high above the way, for those who come fast enough to jump onto it. All others ride on over the dips below.</summary>
public sealed class HighLine : Section
{
    /// <summary>In metres.</summary>
    private const float Thickness = 0.6f;

    private const float StandThickness = 0.14f;

    /// <summary>Metres from the ramp to the pipe.</summary>
    private const float Gap = 4f;

    /// <summary>Metres that the ramp is higher.</summary>
    private const float Lead = 0.3f;

    /// <summary>Degrees. Steeper ones throw fast bikes over half of the pipe.</summary>
    private const float Kick = 16f;

    [Range(16, 100)]
    public float Length = 30f;

    /// <summary>Metres between the way and what is above it. Riders need 2.2.</summary>
    [Range(2.2, 6)]
    public float Height = 2.4f;

    /// <summary>Metres of level ground behind it.</summary>
    [Range(8, 60)]
    public float Landing = 18f;

    /// <summary>What the pipe is made of, in the game's content.</summary>
    public string Material = "materials/ramps/beam_wood.json";

    /// <summary>Decks in its place that bring what carries them, as "models/loft.glb". Their upper side is at their origin.</summary>
    public string Model = "";

    /// <summary>Metres of each of these decks.</summary>
    [Range(2, 20)]
    public float Piece = 10f;

    public override void Build(LevelDraft draft)
    {
        const float radius = 10f, dip = 6f, deckThickness = 0.25f, deckWidth = 2.3f;
        float top = Height + (Model.Length > 0 ? deckThickness : StandThickness + Thickness), turn = Kick * Rotations.ToRadians;
        float rise = top + Lead - radius * (1f - MathF.Cos(turn));
        Vector2 foot = draft.Pen.Straight(1f).End;
        draft.Pen.Bend(radius, Kick).Straight(rise / MathF.Sin(turn));
        float start = draft.Pen.End.X + Gap;
        draft.Break(draft.Pen.End.Y - foot.Y);
        draft.Pen.Straight(Gap + 2f);
        for (int i = 0; i < (int)((Length - 4f) / dip); i++) draft.Pen.Rise(dip / 2f, -0.5f).Rise(dip / 2f, 0.5f);
        draft.Pen.Straight(start + Length + Landing - draft.Pen.End.X);
        draft.Reserve(foot.X, start + Length + 2f);

        if (Model.Length > 0)
        {
            for (float z = start; z < start + Length - Piece / 2f; z += Piece) draft.AddDeck("High line", new Vector3(0f, foot.Y + top, z + Piece / 2f), Piece, deckWidth, Model);
            return;
        }

        // Ten corners have a flat side on top.
        AddPipe(draft, "High line", new Vector3(0f, foot.Y + top - Thickness / 2f, start), Thickness, 10, Vector3.Zero, Vector3.UnitZ * Length);
        int stands = 1 + (int)MathF.Ceiling(Length / 8f);
        for (int i = 0; i < stands; i++) AddStand(draft, foot.Y, start + 0.6f + (Length - 1.2f) * i / (stands - 1f));
    }

    /// <summary>One bent pipe from side to side of the way, under the long one.</summary>
    private void AddStand(LevelDraft draft, float ground, float z)
    {
        const float half = 1.3f, corner = 0.35f, roots = 1f;
        float top = Height + StandThickness / 2f;
        SceneObject stand = AddPipe(draft, "Stand", new Vector3(0f, ground, z), StandThickness, 8,
            new Vector3(-half, -roots, 0f), new Vector3(-half, top - corner, 0f), new Vector3(corner - half, top, 0f),
            new Vector3(half - corner, top, 0f), new Vector3(half, top - corner, 0f), new Vector3(half, -roots, 0f));
        stand.Get<MeshGenerator>()!.generateCollider = false;
    }

    private SceneObject AddPipe(LevelDraft draft, string name, Vector3 place, float thickness, int corners, params ReadOnlySpan<Vector3> way)
    {
        var path = new SplineContainer();
        foreach (Vector3 point in way) path.Spline!.Add(new Knot(point), TangentMode.Linear);
        var pipe = new MeshGenerator
        {
            generatorType = MeshGenerator.GeneratorType.Cylinder, followSpline = true, SizeX = thickness, circleSegments = corners,
            customData = { Material = draft.Assets.Load<Material>(Material), TileWidth = 1f, TileDepth = 2f },
        };
        return draft.Add(new SceneObject(name) { Components = { path, pipe }, Transform = { LocalPosition = place } });
    }
}
