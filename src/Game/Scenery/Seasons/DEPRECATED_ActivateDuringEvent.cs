using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;

namespace Korvalo.Game.Scenery.Seasons;

/// <summary>Switches things that already stand there on and off by season. Of old levels: <see cref="InstantiateDuringEvent"/> serves better.</summary>
public sealed class DEPRECATED_ActivateDuringEvent : Component
{
    /// <summary>One for each season, in their order.</summary>
    public SeasonalEvent[] SeasonalEvents = [];

    public void SetBySeason(GlobalSettings.SeasonalEvent season)
    {
        if ((int)season >= SeasonalEvents.Length) return;
        Switch(SeasonalEvents[(int)season].ActiveThese, isOn: true);
        Switch(SeasonalEvents[(int)season].DeactiveThese, isOn: false);
    }

    protected override void OnStart() => SetBySeason(GlobalSettings.CurrentSeasonalEvent());

    private static void Switch(List<SceneObject?> things, bool isOn)
    {
        foreach (SceneObject? thing in things)
        {
            if (thing.IsAlive()) thing.IsActiveItself = isOn;
        }
    }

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
