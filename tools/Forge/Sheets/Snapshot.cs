namespace Korvalo.Forge.Sheets;

/// <summary>What players see at one moment of a ride.</summary>
/// <param name="Time">Seconds on the level's own clock.</param>
/// <param name="Z">Metres from the start.</param>
/// <param name="Speed">km/h</param>
/// <param name="Jpeg">The file's content.</param>
public readonly record struct Snapshot(float Time, float Z, float Speed, byte[] Jpeg);
