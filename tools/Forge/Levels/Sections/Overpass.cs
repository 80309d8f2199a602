using System.ComponentModel.DataAnnotations;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>The way climbs round a bend and leads over itself: one rides over one's own tracks.</summary>
public sealed class Overpass : Section
{
    /// <summary>Metres of level ground before the place where the way will cross it.</summary>
    private const float Margin = 14f;

    private const float Turn = 270f;

    /// <summary>Metres.</summary>
    [Range(18, 60)]
    public float Radius = 24f;

    /// <summary>Metres from the lower to the upper way.</summary>
    [Range(5.5, 20)]
    public float Height = 6f;

    /// <summary>Hills on its way round: without any it is seconds of full gas.</summary>
    [Range(0, 8)]
    public int Waves;

    /// <summary>Metres.</summary>
    [Range(0.3, 4)]
    public float WaveHeight = 1.6f;

    /// <summary>It bends to the right, away from what one looks at, and what follows leads to the left.</summary>
    public bool IsToTheRight;

    public override void Build(LevelDraft draft)
    {
        float from = draft.Pen.End.X;
        draft.Pen.Straight(Margin + Radius);
        draft.Reserve(from, draft.Pen.End.X);
        draft.Pen.RiseInWaves(draft.TurnWay(IsToTheRight ? Turn : -Turn, Radius), Height, Waves, WaveHeight).Straight(Radius + Crossings.Span);
    }
}
