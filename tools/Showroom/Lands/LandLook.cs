using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Models;
using Korvalo.Game.Data;
using Korvalo.Game.Levels.Air;

namespace Korvalo.Showroom.Lands;

/// <summary>A land, with its light and air from the game's themes.</summary>
/// <param name="Name">Also names its colours.</param>
internal sealed record LandLook(string Name, Theme Theme)
{
    /// <summary>What things have here in place of their usual colours, by the names of their surfaces.</summary>
    public ColourScheme ColoursIn(AssetStore assets) => assets.Load<ColourScheme>($"data/colours/{Name}.json");

    /// <summary>Gives the world's sun and air the land's looks.</summary>
    public void Apply(World world)
    {
        world.Assets.Load<AtmosphereParametersSO>("data/atmosphere.json").SetTheme(Theme, Weather.Clear);
        if (world.Picture.Sun is { } sun) AtmosphereManager.SetLight(LightController.CurrentLight!, sun);
    }
}
