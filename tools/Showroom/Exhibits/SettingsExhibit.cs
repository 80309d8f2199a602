/*
 * Opens the settings and other small panels through one PopupController, which sits in a scene in
 * front of a sample landscape. The panel steps go through AddStep, which queues a request to close
 * what is open and then one to open the new panel. Two further steps act on a panel that is
 * already open: one sends a key, the other fills in a name.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Storage;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Settings;
using Korvalo.Showroom.Screens;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The settings and the menu's other small panels; each step closes what is open and opens another one.</summary>
public sealed class SettingsExhibit : Exhibit
{
    private readonly PopupController _popups = new();

    public override string Description => "The settings, the player's name, a download, and the question what the player thinks of the game.";

    public override bool UsesKeyboard => true;

    public override void Open(Host host)
    {
        if (host.World.Input.Keyboard is null) host.World.Input.Add(new Keyboard());
        host.World.Input.Add(new Gamepad());
        // A new temporary directory is made on each opening, so data kept from an earlier run is
        // not found here.
        DataFolder.Path = Directory.CreateTempSubdirectory("showroom").FullName;
        Scene scene = host.World.Scenes.Create("settings");
        scene.Add(new SceneObject("game") { Components = { _popups } });
        scene.Add(new Canvas("land") { Children = { new SampleLand() } });
        AddStep("settings", CustomContentType.Settings);
        Step("focus", () => host.World.Input.Queue(InputEvent.Changed(host.World.Input.Keyboard![Key.DownArrow], 1f)));
        AddStep("name", CustomContentType.NameChange);
        Step("forbidden", () =>
        {
            // First throws when no text field exists, so the "name" step has to have opened its
            // panel before this one.
            TextField name = host.World.Scenes.GetAll<TextField>().First();
            name.Text = "Robin the 1st!";
        });
        AddStep("rate", CustomContentType.RateMe);
        AddStep("download", CustomContentType.AssetDelivery, static panel => ((AssetDeliveryUI)panel).SetData("Brasshaven"));
        _popups.EnqueueRequest(CustomContentType.Settings);
    }

    /// <summary>
    /// The closing request must be queued first, or it would come after the new panel's own. The
    /// optional fill goes along with the opening request.
    /// </summary>
    private void AddStep(string name, CustomContentType type, Action<object>? fill = null) => Step(name, () =>
    {
        _popups.EnqueueRequestCloseAll(fromCustomContent: false);
        _popups.EnqueueRequest(type, null, fill);
    });
}
