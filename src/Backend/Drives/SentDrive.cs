namespace Korvalo.Backend.Drives;

/// <summary>A drive that was checked, and is packed to be kept.</summary>
internal sealed record SentDrive(int Level, int Milliseconds, string Packed);
