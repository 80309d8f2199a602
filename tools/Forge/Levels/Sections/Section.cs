namespace Korvalo.Forge.Levels.Sections;

/// <summary>
/// A stretch of a level with parameters, as designs name it. It begins and ends on level ground, at any height, so that all fit together.
/// A new kind is one class; its public fields are its parameters.
/// </summary>
public abstract class Section
{
    /// <summary>km/h without which riders fail at its start.</summary>
    public virtual float NeededSpeed => 0f;

    /// <summary>The least and the most that levels ask of it. "forge ride" lets riders through them, however fast and whenever they come. None where it stands still.</summary>
    public virtual IEnumerable<Section> Trials => [];

    /// <summary>Metres that riders need behind its start, to see in a trial whether they get through.</summary>
    public virtual float TrialWay => 20f;

    /// <summary>Draws its ground with <see cref="LevelDraft.Pen"/>, and places its things.</summary>
    public abstract void Build(LevelDraft draft);

    /// <summary>km/h that a stock bike has at its end.</summary>
    /// <param name="speed">km/h at its start.</param>
    /// <param name="length">Metres from start to end.</param>
    public virtual float GetEndSpeed(float speed, float length) => Speeds.AfterRun(speed, length);
}
