namespace Korvalo.Forge.Levels.Sections;

/// <summary>How air moves.</summary>
public enum WindKind
{
    Steady,

    /// <summary>On some stretches, with calm between them.</summary>
    Gusts,

    /// <summary>Up.</summary>
    Updraft,
}
