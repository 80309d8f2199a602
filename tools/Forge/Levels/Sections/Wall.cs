using System.ComponentModel.DataAnnotations;
using Korvalo.Engine.Maths;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A steep wall that is ridden up fast, to land on higher ground.</summary>
public sealed class Wall : Section
{
    [Range(1, 10)]
    public float Height = 3f;

    /// <summary>Degrees at its upper edge.</summary>
    [Range(30, 80)]
    public float Angle = 60f;

    public override float NeededSpeed => 30f + 7f * Height;

    public override void Build(LevelDraft draft)
    {
        float turn = Angle * Rotations.ToRadians;
        float start = draft.Pen.End.Y, radius = Height / (1f - MathF.Cos(turn));
        draft.Pen.Bend(radius, Angle).Turn(0f).Level(start + Height).Straight(14f);
    }

    public override float GetEndSpeed(float speed, float length) => 30f;
}
