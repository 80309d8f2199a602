using System.ComponentModel.DataAnnotations;
using System.Numerics;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>The long jump: a run down, a high ramp and a wide pit.</summary>
public sealed class Flight : Section
{
    /// <summary>Metres of level ground before the ramp.</summary>
    private const float Runway = 18f;

    /// <summary>Metres from edge to edge.</summary>
    [Range(10, 45)]
    public float Gap = 22f;

    /// <summary>Metres of the way down that gives the speed.</summary>
    [Range(0, 20)]
    public float RunDown = 4f;

    /// <summary>Metres that the far edge lies lower.</summary>
    [Range(0, 20)]
    public float Drop = 3f;

    [Range(5, 45)]
    public float Kick = 24f;

    /// <summary>Metres of the slope to land on. Fast bikes come far.</summary>
    [Range(8, 40)]
    public float Landing = 16f;

    /// <summary>Metres from the far edge down to the water, or to where a fall ends.</summary>
    [Range(4, 30)]
    public float Depth = 12f;

    public bool Water;

    public override float NeededSpeed => Speeds.BeforeRun(Speeds.ToFly(Gap, Drop, Kick) * 1.08f, Runway + 16f * MathF.Sqrt(RunDown));

    public override void Build(LevelDraft draft)
    {
        const float fall = 18f;

        // As soft as a fast bike needs to stay on it.
        if (RunDown > 0f) draft.Pen.Rise(16f * MathF.Sqrt(RunDown), -RunDown);
        draft.Pen.Straight(Runway).Bend(16f, Kick).Straight(1.5f);
        draft.AddCheer(draft.Pen.End + new Vector2(Gap * 0.3f, 4f));
        draft.Dig(Gap, -Drop, Depth, Water);
        draft.Pen.Turn(-fall).Straight(Landing).Bend(30f, fall).Straight(12f);
    }
}
