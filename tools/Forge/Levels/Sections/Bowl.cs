using System.ComponentModel.DataAnnotations;
using Korvalo.Engine.Maths;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>
/// A round hollow with steep sides. Gas alone throws riders over in it: they roll through slowly, or lean as its sides do. Whoever stops in
/// it swings back up the one side, and with gas up the other.
/// </summary>
public sealed class Bowl : Section
{
    /// <summary>Radius in metres of its edges and of its bottom.</summary>
    private const float Edge = 4f;

    private const float Bottom = 3.5f;

    [Range(1, 6)]
    public float Depth = 2.4f;

    /// <summary>Degrees of its sides.</summary>
    [Range(30, 65)]
    public float Angle = 45f;

    public override void Build(LevelDraft draft)
    {
        float start = draft.Pen.End.Y, turn = Angle * Rotations.ToRadians, round = 1f - MathF.Cos(turn);

        // Flat ones are round from edge to edge.
        float scale = MathF.Min(1f, Depth / (round * (Edge + Bottom))), side = MathF.Max(0.05f, (Depth - scale * (Edge + Bottom) * round) / MathF.Sin(turn));
        draft.Pen.Bend(scale * Edge, -Angle).Straight(side).Bend(scale * Bottom, 2f * Angle).Straight(side).Bend(scale * Edge, -Angle).Level(start).Straight(6f);
    }

    public override float GetEndSpeed(float speed, float length) => 25f;
}
