using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;

namespace Korvalo.Game.Scenery.Seasons;

/// <summary>Dresses things for the season that is on.</summary>
public sealed class SetMaterialDuringEvent : Component
{
    /// <summary>One for each season, in their order. Those that are missing or empty look like the first.</summary>
    public SeasonalEvent[] SeasonalEvents = [];

    public void SetBySeason(GlobalSettings.SeasonalEvent season)
    {
        if (SeasonalEvents.Length == 0) return;
        SeasonalEvent look = (int)season < SeasonalEvents.Length ? SeasonalEvents[(int)season] : SeasonalEvents[0];
        if (look.Renderers.Length == 0 || look.Materials.Length == 0) look = SeasonalEvents[0];
        foreach ((MeshDrawable? renderer, Material? material) in look.Renderers.Zip(look.Materials))
        {
            if (renderer.IsAlive() && material is not null) renderer.Material = material;
        }
    }

    protected override void OnStart() => SetBySeason(GlobalSettings.CurrentSeasonalEvent());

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
