using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;

namespace Korvalo.Game.Scenery.Seasons;

public sealed partial class SetMaterialDuringEvent
{
    /// <summary>How things look in a season.</summary>
    public sealed class SeasonalEvent
    {
        public string EventName = "";

        /// <summary>For whoever reads the file. The place in the list decides.</summary>
        public GlobalSettings.SeasonalEvent EventType;

        public MeshDrawable?[] Renderers = [];

        /// <summary>One for each renderer.</summary>
        public Material?[] Materials = [];
    }
}
