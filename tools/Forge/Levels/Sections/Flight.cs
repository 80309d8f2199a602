using System.ComponentModel.DataAnnotations;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>The long jump: a run down, a high ramp and a wide pit.</summary>
public sealed class Flight : Section
{
    /// <summary>Metres of level ground before the ramp.</summary>
    private const float Runway = 18f;

    /// <summary>Metres from edge to edge.</summary>
    [Range(10, 70)]
    public float Gap = 26f;

    /// <summary>Metres of the way down that gives the speed.</summary>
    [Range(0, 20)]
    public float RunDown = 6f;

    /// <summary>Metres that the far edge lies lower.</summary>
    [Range(0, 20)]
    public float Drop = 3f;

    [Range(5, 45)]
    public float Kick = 24f;

    [Range(4, 30)]
    public float Depth = 12f;

    public bool Water;

    internal override float NeededSpeed => Speeds.BeforeRun(Speeds.ToFly(Gap, Drop, Kick) * 1.08f, Runway + RunDown);

    public override void Build(LevelDraft draft)
    {
        const float fall = 18f;
        if (RunDown > 0f) Climb.Slope(draft.Pen, -RunDown, 16f);
        draft.Pen.Straight(Runway).Bend(16f, Kick).Straight(1.5f);
        draft.Dig(Gap, -Drop, Depth, Water);
        draft.Pen.Turn(-fall).Straight(16f).Bend(30f, fall).Straight(12f);
    }
}
