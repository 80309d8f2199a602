using Korvalo.Forge.Levels.Sections;

namespace Korvalo.Forge.Levels;

/// <summary>Where a section lies, in metres from the start.</summary>
public readonly record struct Stretch(Section Section, float From, float To)
{
    /// <summary>It takes no room, or only leads on.</summary>
    public bool IsPlain => To <= From || Section is Run or Bend or Checkpoint;
}
