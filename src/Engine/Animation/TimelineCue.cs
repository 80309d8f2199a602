namespace Korvalo.Engine.Animation;

/// <summary>A moment of a timeline, in seconds from its start, and the operation that is due then.</summary>
public readonly record struct TimelineCue(float Time, string Operation);
