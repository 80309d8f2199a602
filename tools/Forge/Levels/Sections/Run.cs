using System.ComponentModel.DataAnnotations;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Level ground, to pull away or to breathe.</summary>
public sealed class Run : Section
{
    [Range(1, 200)]
    public float Length = 15f;

    public override void Build(LevelDraft draft) => draft.Pen.Straight(Length);
}
