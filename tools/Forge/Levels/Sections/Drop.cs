using System.ComponentModel.DataAnnotations;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>The ground breaks off and goes on lower.</summary>
public sealed class Drop : Section
{
    [Range(0.2, 8)]
    public float Height = 1.5f;

    /// <summary>Metres of level ground to land on.</summary>
    [Range(5, 60)]
    public float Landing = 12f;

    public override void Build(LevelDraft draft)
    {
        draft.Pen.Straight(2f);
        draft.Break(Height);
        draft.Pen.Straight(Landing);
    }
}
