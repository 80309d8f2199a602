using Korvalo.Common.Players;

namespace Korvalo.Common.Drives;

/// <summary>A recorded drive. It isn't changed any more once it is complete.</summary>
public sealed class TrackData
{
    /// <summary>Who rode.</summary>
    public PlayerProfileSimple? Profile;

    /// <summary>Seconds from start to goal.</summary>
    public float Time;

    /// <summary>The moments of the first death, the respawn after it, the second death and so on, on the clock of the samples.</summary>
    public float[]? DeathData;

    public Bike Bike;
    public int BikeSkin;
    public int LevelId;

    /// <summary>The rider's wins in the season of the league.</summary>
    public int Trophies;

    /// <summary>The samples, in order of time.</summary>
    public TrackDataPoint[]? Data;

    public ErrorCorrection[]? CorrectionData;

    /// <summary>
    /// How far the samples had strayed when each correction came. Only drives that were packed have strayed.
    /// </summary>
    internal ErrorCorrection[] Drifts = [];

    /// <summary>Made when it is first asked for.</summary>
    public TrackDataCompressed? compressed;

    /// <summary>The form in which drives are kept and sent; none for a drive without samples.</summary>
    public TrackDataCompressed? GetCompressed() => Data is { Length: > 0 } ? compressed ??= TrackDataCompressed.From(this, Data) : null;
}
