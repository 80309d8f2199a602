using System.ComponentModel.DataAnnotations;
using Korvalo.Engine.Maths;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A hill with a flat top: the slow ride over it, the fast fly to its far side.</summary>
public sealed class TableTop : Section
{
    [Range(0.5, 6)]
    public float Height = 1.8f;

    /// <summary>Metres of its top.</summary>
    [Range(1, 40)]
    public float Top = 7f;

    /// <summary>Degrees of both sides.</summary>
    [Range(8, 45)]
    public float Angle = 24f;

    public override void Build(LevelDraft draft)
    {
        float turn = Angle * Rotations.ToRadians;
        float radius = 7f, left = MathF.Max(0.3f, Height - radius * (1f - MathF.Cos(turn)));
        float start = draft.Pen.End.Y;
        draft.Pen.Bend(radius, Angle).Straight(left / MathF.Sin(turn)).Turn(0f).Straight(Top)
            .Turn(-Angle).Straight(left / MathF.Sin(turn)).Bend(radius, Angle).Level(start);
    }
}
