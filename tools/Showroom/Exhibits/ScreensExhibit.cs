/*
 * Shows one whole screen at a time over a sample landscape, beginning with the won screen; the
 * steps swap what the single box holds.
 */
using Korvalo.Engine;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.UI;
using Korvalo.Showroom.Screens;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Whole screens with sample data; each step opens one.</summary>
public sealed class ScreensExhibit : Exhibit
{
    private readonly LayoutBox _box = new("screen");

    public override string Description => "Whole screens with sample data: won, pause.";

    public override void Open(Host host)
    {
        host.World.Scenes.Create("screens").Add(new Canvas("screens") { Children = { new SampleLand(), _box } });
        if (host.World.Input.Keyboard is null) host.World.Input.Add(new Keyboard());
        Step("won", () => Show(new WonScreen()));
        Step("pause", () => ShowPause(host.World));
        Show(new WonScreen());
    }

    /// <summary>With a key held, so that the focus is seen.</summary>
    private void ShowPause(World world)
    {
        var screen = new PauseScreen();
        Show(screen);
        // Selecting comes after Show, so the screen already hangs in the canvas when its main
        // element takes the focus.
        world.UI.Select(screen.Main);
        // Open adds a keyboard if there is none before it registers the step, hence the `!`.
        world.Input.Queue(InputEvent.Changed(world.Input.Keyboard![Key.DownArrow], 1f));
    }

    /// <summary>
    /// The loop ends only when the count reaches zero, so it relies on DestroyNow taking the child
    /// out at once.
    /// </summary>
    private void Show(UIElement screen)
    {
        while (_box.Children.Count > 0) _box.Children[0].DestroyNow();
        _box.Children.Add(screen);
    }
}
