using System.ComponentModel.DataAnnotations;
using System.Numerics;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A long way down over a pit, which one piece is repeated along: a water slide, a chute.</summary>
public sealed class Slide : Section
{
    /// <summary>Metres.</summary>
    [Range(10, 120)]
    public float Length = 30f;

    /// <summary>Metres that it leads down.</summary>
    [Range(1, 40)]
    public float Height = 10f;

    /// <summary>Humps on its way.</summary>
    [Range(0, 5)]
    public int Humps;

    [Range(1, 30)]
    public float Depth = 3f;

    public bool Water = true;

    /// <summary>Its upper side is at its origin.</summary>
    public string Model = "models/slide_piece.glb";

    public override void Build(LevelDraft draft)
    {
        const float overlap = 0.4f, round = 0.14f, hump = 0.5f;
        Vector2 edge = draft.Pen.Straight(2f).End;
        draft.Dig(Length, -Height, Depth, Water);
        draft.Pen.Straight(10f);

        float whole = Length + 2f * overlap;
        var knots = new List<Vector2> { new(whole * round, -Height * round / 2f) };
        for (int i = 1; i <= 2 * Humps; i++)
        {
            float share = round + (1f - 2f * round) * i / (2f * Humps + 1f);
            knots.Add(new Vector2(whole * share, -Height * share + (i % 2 == 0 ? hump : -hump)));
        }

        knots.Add(new Vector2(whole * (1f - round), -Height * (1f - round / 2f)));
        knots.Add(new Vector2(whole, -Height));
        draft.AddRun("Slide", Model, edge - new Vector2(overlap, 0f), [.. knots]);
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed + 10f, 80f);
}
