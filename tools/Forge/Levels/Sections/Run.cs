using System.ComponentModel.DataAnnotations;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Level ground, to pull away or to breathe.</summary>
public sealed class Run : Way
{
    [Range(1, 200)]
    public float Length = 15f;

    protected override void Draw(LevelDraft draft) => draft.Pen.Straight(Length);
}
