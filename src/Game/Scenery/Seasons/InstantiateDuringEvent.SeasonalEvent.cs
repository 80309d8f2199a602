using Korvalo.Engine.Content;
using Korvalo.Game.Data;

namespace Korvalo.Game.Scenery.Seasons;

public sealed partial class InstantiateDuringEvent
{
    /// <summary>What a season brings.</summary>
    public sealed class SeasonalEvent
    {
        public string EventName = "";

        /// <summary>For whoever reads the file. The place in the list decides.</summary>
        public GlobalSettings.SeasonalEvent EventType;

        public List<AssetLink<Template>?> InstantiateThese = [];
    }
}
