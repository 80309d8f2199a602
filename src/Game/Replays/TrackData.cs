namespace Korvalo.Game.Replays;

/// <summary>A recorded drive.</summary>
public sealed partial class TrackData
{
    public int LevelId;

    /// <summary>Seconds from start to goal.</summary>
    public float Time;
}
