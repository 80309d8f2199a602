using System.ComponentModel.DataAnnotations;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A pit with a lip before it and a slope to land on behind it.</summary>
public sealed class Jump : Section
{
    /// <summary>Metres from edge to edge.</summary>
    [Range(1, 40)]
    public float Gap = 7f;

    /// <summary>Metres that the far edge lies lower; below 0 it lies higher.</summary>
    [Range(-4, 15)]
    public float Drop = 0.5f;

    /// <summary>Degrees that the lip points up.</summary>
    [Range(0, 45)]
    public float Kick = 16f;

    /// <summary>Metres of the slope to land on.</summary>
    [Range(4, 60)]
    public float Landing = 10f;

    /// <summary>Metres from the lower edge down to the water, or to where a fall ends.</summary>
    [Range(2, 30)]
    public float Depth = 6f;

    public bool Water;

    public override float NeededSpeed => Speeds.ToFly(Gap, Drop, Kick) * 1.08f;

    public override void Build(LevelDraft draft)
    {
        const float fall = 10f;
        if (Kick > 0f) draft.Pen.Bend(10f, Kick);
        draft.Pen.Straight(1f);
        draft.Dig(Gap, -Drop, Depth, Water);
        draft.Pen.Turn(-fall).Straight(Landing).Bend(20f, fall);
    }
}
