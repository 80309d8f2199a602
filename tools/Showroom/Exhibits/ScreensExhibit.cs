using Korvalo.Engine.Hosting;
using Korvalo.Engine.UI;
using Korvalo.Showroom.Screens;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Whole screens with sample data; each step opens one.</summary>
public sealed class ScreensExhibit : Exhibit
{
    private readonly LayoutBox _box = new("screen");

    public override string Description => "Whole screens with sample data: start, won.";

    public override void Open(Host host)
    {
        host.World.Scenes.Create("screens").Add(new Canvas("screens") { Children = { new SampleLand(), _box } });
        Step("start", () => Show(new StartScreen()));
        Step("won", () => Show(new WonScreen()));
        Show(new StartScreen());
    }

    private void Show(UIElement screen)
    {
        while (_box.Children.Count > 0) _box.Children[0].DestroyNow();
        _box.Children.Add(screen);
    }
}
