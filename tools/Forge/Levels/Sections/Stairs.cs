using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Steps up, or down.</summary>
public sealed class Stairs : Section
{
    [Range(1, 40)]
    public int Steps = 8;

    /// <summary>Metres of each step; below 0 they lead down.</summary>
    [Range(-1.5, 0.3)]
    public float Rise = 0.25f;

    /// <summary>Metres from step to step.</summary>
    [Range(0.4, 12)]
    public float Tread = 0.9f;

    public override void Build(LevelDraft draft)
    {
        Vector2 foot = draft.Pen.Straight(1f).End;
        for (int i = 0; i < Steps; i++)
        {
            // Each reaches into the slope below it.
            float top = foot.Y + (Rise > 0f ? i + 1 : i) * Rise;
            draft.AddBlock("Step", new Vector2(foot.X + i * Tread, top), Tread, MathF.Abs(Rise) + 0.15f);
        }

        float angle = MathF.Atan2(Rise, Tread) * Rotations.ToDegrees;
        draft.Reserve(foot.X, foot.X + Steps * Tread, foot.Y + MathF.Max(0f, Steps * Rise));
        draft.Pen.Turn(angle).Straight(Steps * MathF.Sqrt(Rise * Rise + Tread * Tread)).Turn(0f).Straight(3f);
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 35f);
}
