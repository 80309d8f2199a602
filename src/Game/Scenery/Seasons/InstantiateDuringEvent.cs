using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Seasons;

/// <summary>Puts up the decorations of the season that is on, and takes them down again.</summary>
public sealed class InstantiateDuringEvent : Component
{
    /// <summary>One for each season, in their order. What a season lacks is taken from the first.</summary>
    public SeasonalEvent[] SeasonalEvents = [];

    public void SetBySeason(GlobalSettings.SeasonalEvent season)
    {
        if ((int)season >= SeasonalEvents.Length) return;
        DestroyEventInstantiatedObjects();
        List<AssetLink<Template>?> own = SeasonalEvents[(int)season].InstantiateThese;
        foreach (AssetLink<Template>? template in own.Count > 0 ? own : SeasonalEvents[0].InstantiateThese)
        {
            if (template is null) continue;
            SceneObject decoration = template.Load().Instantiate(Object);
            decoration.IsGenerated = true;
            decoration.Add<EventInstantiatedObject>();
        }
    }

    public void DestroyEventInstantiatedObjects()
    {
        foreach (EventInstantiatedObject decoration in Object.GetAllInChildren<EventInstantiatedObject>(includeInactive: true)) Helpers.Destroy(decoration.Object);
    }

    protected override void OnEnabled() => SetBySeason(GlobalSettings.CurrentSeasonalEvent());

    protected override void OnDisabled() => DestroyEventInstantiatedObjects();

    /// <summary>What a season brings.</summary>
    public sealed class SeasonalEvent
    {
        public string EventName = "";

        /// <summary>For whoever reads the file. The place in the list decides.</summary>
        public GlobalSettings.SeasonalEvent EventType;

        public List<AssetLink<Template>?> InstantiateThese = [];
    }
}
