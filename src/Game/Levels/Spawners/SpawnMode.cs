namespace Korvalo.Game.Levels.Spawners;

/// <summary>How the gaps between things are told.</summary>
public enum SpawnMode
{
    /// <summary>In metres.</summary>
    Distance,

    /// <summary>In seconds.</summary>
    Interval,
}
