using System.ComponentModel.DataAnnotations;
using System.Numerics;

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
        // The ground stays below the steps, so that they are seen from the side. At their upper end it comes up within the last one.
        const float hidden = 0.25f;
        float length = Steps * Tread, height = Steps * Rise, slope = MathF.Abs(Rise) / Tread;
        float lag = MathF.Min(length / 2f, MathF.Max(Tread, 0.5f / slope)), sink = lag * slope;
        Vector2 foot = draft.Pen.Straight(1f).End;
        for (int i = 0; i < Steps; i++)
        {
            float top = foot.Y + (Rise > 0f ? i + 1 : i) * Rise;
            draft.AddBlock("Step", new Vector2(foot.X + i * Tread, top), Tread, MathF.Abs(Rise) + sink + 0.15f);
        }

        draft.Reserve(foot.X, foot.X + length);
        if (Rise > 0f) draft.Pen.To(foot.X + lag, foot.Y).To(foot.X + length - hidden, foot.Y + height - sink);
        else draft.Pen.To(foot.X + hidden, foot.Y - sink).To(foot.X + length - lag, foot.Y + height);
        draft.Pen.To(foot.X + length, foot.Y + height).Level(foot.Y + height).Straight(3f);
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 35f);
}
