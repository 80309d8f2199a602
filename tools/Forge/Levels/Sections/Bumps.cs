using System.ComponentModel.DataAnnotations;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Short bumps, which shake whoever comes fast.</summary>
public sealed class Bumps : Way
{
    [Range(1, 30)]
    public int Count = 5;

    /// <summary>Metres from foot to foot.</summary>
    [Range(2, 8)]
    public float Length = 3.6f;

    [Range(0.1, 1.5)]
    public float Height = 0.5f;

    protected override void Draw(LevelDraft draft)
    {
        for (int i = 0; i < Count; i++) draft.Pen.Rise(Length / 2f, Height).Rise(Length / 2f, -Height);
    }
}
