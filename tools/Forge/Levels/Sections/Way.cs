using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Roads.Extending;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Plain ground, on which pieces can be laid: a backbone, a counter, a street of brass. Wheels feel the ground alone.</summary>
public abstract class Way : Section
{
    /// <summary>
    /// What is laid on it from its start to its end, with its upper side at its origin; none leaves it bare. A model follows all slopes and
    /// bends. A template keeps its form and lets its parts move, so it is for level and straight ground.
    /// </summary>
    public string Model = "";

    /// <summary>Metres of each piece, if it is a template. They are stretched a little, so that they end where the ground does.</summary>
    [Range(1, 60)]
    public float Piece = 6f;

    /// <summary>The pieces bring what carries them: no ground is seen below them.</summary>
    public bool IsDeck;

    public sealed override void Build(LevelDraft draft)
    {
        Vector2 start = draft.Pen.End;
        if (IsDeck) draft.Decks.Add(draft.BeginGround(start.X, start.Y));
        Draw(draft);
        if (IsDeck) draft.BeginGround(draft.Pen.End.X, draft.Pen.End.Y);
        if (Model.Length == 0) return;
        if (Model.EndsWith(".json", StringComparison.Ordinal)) LayPieces(draft, start, draft.Pen.End);
        else LayRun(draft, start, draft.Pen.End);

        // Nothing of the land may stand in what one rides through, or on what has no ground.
        const float low = 1f;
        if (IsDeck || LevelDraft.GetTop(draft.Assets.Load<Template>(Model).CreatePart()) > low) draft.Reserve(start.X, draft.Pen.End.X);
    }

    protected abstract void Draw(LevelDraft draft);

    private void LayPieces(LevelDraft draft, Vector2 start, Vector2 end)
    {
        // What lies level with the ground would flicker.
        const float lift = 0.03f;
        float length = end.X - start.X;
        int count = Math.Max(1, (int)MathF.Round(length / Piece));
        for (int i = 0; i < count; i++)
        {
            Vector2 middle = Vector2.Lerp(start, end, (i + 0.5f) / count);
            SceneObject piece = draft.Place("Way", Model, new Vector3(0f, middle.Y + lift, middle.X));
            piece.Transform.LocalScale = new Vector3(1f, 1f, length / count / Piece);
        }
    }

    private void LayRun(LevelDraft draft, Vector2 start, Vector2 end)
    {
        const float step = 1.5f;
        int count = (int)MathF.Ceiling((end.X - start.X) / step);
        Vector2[] knots = [.. Enumerable.Range(1, count).Select(i => float.Lerp(start.X, end.X, (float)i / count)).Select(z => new Vector2(z, draft.HeightAt(z) ?? end.Y) - start)];
        SceneObject run = draft.AddRun("Way", Model, start, knots);
        run.Get<MeshExtender>()!.colliderSettings.mode = MeshExtender.ColliderMode.None;
    }
}
