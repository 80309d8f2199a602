/*
 * Draws a slope as two opposite bends with a straight between them, and estimates the speeds
 * before and after it from height, angle and entry speed.
 */
using System.ComponentModel.DataAnnotations;
using Korvalo.Engine.Maths;
using Korvalo.Forge.Rides;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A slope up to higher ground. Steep ones need a run-up.</summary>
public sealed class Climb : Way
{
    [Range(0.5, 40)]
    public float Height = 5f;

    /// <summary>Degrees.</summary>
    [Range(5, 60)]
    public float Angle = 25f;

    /// <summary>
    /// Above 25 degrees the need starts at 15: 45 degrees and 9 metres give 15 + 20 * 3 = 75.
    /// </summary>
    public override float NeededSpeed => Angle <= 25f ? 0f : MathF.Min(80f, 15f + (Angle - 25f) * MathF.Sqrt(Height));

    protected override void Draw(LevelDraft draft) => Slope(draft.Pen, Height, Angle);

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed + 10f, 60f);

    /// <summary>A straight slope with round ends; below 0 it leads down.</summary>
    internal static void Slope(TrackProfile pen, float height, float angle)
    {
        float turn = angle * Rotations.ToRadians, side = MathF.Sign(height);
        // Each bend gains radius * (1 - cos), so low slopes get a smaller radius, with which both
        // bends make up the whole height.
        float radius = MathF.Min(9f, MathF.Abs(height) / 2f / (1f - MathF.Cos(turn)));
        float left = MathF.Abs(height) - 2f * radius * (1f - MathF.Cos(turn));
        float start = pen.End.Y;
        pen.Bend(radius, side * angle);
        if (left > 0.1f) pen.Straight(left / MathF.Sin(turn));
        pen.Bend(radius, -side * angle).Level(start + height);
    }
}
