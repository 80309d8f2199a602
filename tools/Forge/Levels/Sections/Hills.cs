using System.ComponentModel.DataAnnotations;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Soft hills, one after the other.</summary>
public sealed class Hills : Way
{
    [Range(1, 20)]
    public int Count = 2;

    /// <summary>Metres from foot to foot.</summary>
    [Range(6, 80)]
    public float Length = 22f;

    [Range(0.2, 12)]
    public float Height = 2f;

    protected override void Draw(LevelDraft draft)
    {
        for (int i = 0; i < Count; i++) draft.Pen.Rise(Length / 2f, Height).Rise(Length / 2f, -Height);
    }
}
