namespace Korvalo.Game.Data;

public static partial class GlobalSettings
{
    /// <summary>When a season is on, both ends included.</summary>
    public sealed record SeasonalEventData(SeasonalEvent Event = SeasonalEvent.None, DateTime StartTime = default, DateTime EndTime = default);
}
