namespace Korvalo.Forge.Levels.Sections;

/// <summary>
/// A stretch of a level with parameters, as designs name it. It begins and ends on level ground, at any height, so that all fit together.
/// A new kind is one class.
/// </summary>
public abstract class Section
{
    /// <summary>Draws its ground with <see cref="LevelDraft.Pen"/>, and places its things.</summary>
    public abstract void Build(LevelDraft draft);
}
