using Korvalo.Engine.Hosting;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>A moment of play in each land, as the game's camera shows it.</summary>
public sealed class LandsExhibit : Exhibit
{
    private LandStage? _stage;

    public override string Description => "A moment of play in each of the four lands.";

    public override void Open(Host host)
    {
        Step("mountain", () => Show(host, LandLooks.Mountain, MountainLand.Build));
        Step("canyon", () => Show(host, LandLooks.Canyon, CanyonLand.Build));
        Step("snow", () => Show(host, LandLooks.Snow, SnowLand.Build));
        Step("city", () => Show(host, LandLooks.City, CityLand.Build));
        Steps[0].Act();
    }

    private void Show(Host host, LandLook look, Action<LandStage> build)
    {
        _stage?.Close();
        _stage = new LandStage(host.World, look);
        build(_stage);
    }
}
