namespace Korvalo.Game.Data.Experience;

/// <summary>How often the rider did a kind of trick in a run, and what it was worth.</summary>
public record struct TrickTotal(int Count, int Points);
