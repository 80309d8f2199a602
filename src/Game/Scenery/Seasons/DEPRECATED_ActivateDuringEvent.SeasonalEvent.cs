using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;

namespace Korvalo.Game.Scenery.Seasons;

public sealed partial class DEPRECATED_ActivateDuringEvent
{
    /// <summary>What comes and goes in a season.</summary>
    public sealed class SeasonalEvent
    {
        public string EventName = "";

        /// <summary>For whoever reads the file. The place in the list decides.</summary>
        public GlobalSettings.SeasonalEvent EventType;

        public List<SceneObject?> ActiveThese = [];

        public List<SceneObject?> DeactiveThese = [];
    }
}
