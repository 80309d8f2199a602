/*
 * Opens the game's popups one at a time over a sample land. Open first builds a scene with game
 * data, a save and the popup controller, and only then registers the steps, because the popups
 * depend on these being there. Most steps go through the local AddStep, which closes what is open
 * before it opens its own popup by template, builder or request. The focus step differs: it works
 * on whatever popup is showing.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using Korvalo.Showroom.Screens;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Popups as the game shows them; each step closes what is open and opens another one.</summary>
public sealed class PopupsExhibit : Exhibit
{
    /// <summary>
    /// The same controller sits in the scene and takes the requests of the steps.
    /// </summary>
    private readonly PopupController _popups = new();

    public override string Description => "Questions, messages, prices and panels in popups.";

    public override bool UsesKeyboard => true;

    public override void Open(Host host)
    {
        // The focus step relies on a keyboard being there, so one is added where the host has
        // none.
        if (host.World.Input.Keyboard is null) host.World.Input.Add(new Keyboard());
        Texture bike = host.World.Assets.Load<Texture>("textures/bikes/lagoon.png");
        Texture offline = host.World.Assets.Load<Texture>("textures/offline.png");
        Scene scene = host.World.Scenes.Create("popups");
        var save = new LocalDataManager();
        scene.Add(new SceneObject("game") { Components = { new GameData { offlineIllustration = offline }, save, _popups } });
        scene.Add(new Canvas("land") { Children = { new SampleLand() } });
        // Chosen against the prices below: 100 gems cover the price of 80 but not the 800 of the
        // poor step.
        save.SetCurrency(100, Currency.Gems);
        // Ties the panel to Info; the panel step asks for that type, so this has to come first.
        _popups.customContents.Add(CustomContentSettings.For<SamplePanel>(CustomContentType.Info, "Friends"));

        AddStep("question", static () => ConfirmableTemplateProvider.YesNo("Delete this ghost?", "Your best time stays.", null));
        AddStep("price", () => AskForPrice(new Confirmable.ButtonArgs(80, Currency.Gems), bike));
        AddStep("poor", () => AskForPrice(new Confirmable.ButtonArgs(800, Currency.Gems), bike));
        AddStep("prices", () => AskForPrice(new Confirmable.ButtonArgs(80, Currency.Gems, 12, Currency.BikeParts), bike));
        AddStep("offline", static () => ConfirmableTemplateProvider.Offline());
        // The name carries a size tag and goes through GetPlainText before it joins the
        // description, where the tag would otherwise count as markup.
        AddStep("advert", static () => new Confirmable.Builder().SetTitleAndDescr("Double your coins?", $"{Helpers.GetPlainText("<size=300%>Mira")} did.")
            .SetRightButton(new Confirmable.ButtonArgs(isAd: true)).SetStyle(GenericPopupUI.Style.Reward).BuildAndOpen());
        // Title, text and button are each longer than their usual space, to show how the window
        // wraps and grows.
        AddStep("long", static () => ConfirmableTemplateProvider.SingleButton(
            "A title that is much too long for a single line",
            string.Join(' ', Enumerable.Repeat("Sentences break where their width ends, and the window grows with them.", 8)),
            "A button that says more than it should, and more"));
        // Twelve paragraphs make a text far taller than a usual popup.
        AddStep("terms", static () => ConfirmableTemplateProvider.YesNo(
            "May adverts know you?",
            string.Join("\n\n", Enumerable.Repeat("Whoever shows adverts here would like to know which of them you have seen. You can change your mind in the settings at any time.", 12)),
            null));
        AddStep("danger", static () => new Confirmable.Builder().SetTitleAndDescr("Surrender Match?", "You will lose if you leave the match early.")
            .SetLeftButton(new Confirmable.ButtonArgs("Cancel")).SetRightButton(new Confirmable.ButtonArgs("Surrender")).SetDangerous().BuildAndOpen());
        AddStep("panel", () => _popups.EnqueueRequest(CustomContentType.Info));
        // Uses Step and not AddStep, since closing the popup would take away the buttons among
        // which the focus moves. The key press is queued as input and so takes the same road as a
        // real one.
        Step("focus", () => host.World.Input.Queue(InputEvent.Changed(host.World.Input.Keyboard![Key.DownArrow], 1f)));
        // Nothing is open yet, so the first popup needs no closing.
        AskForPrice(new Confirmable.ButtonArgs(80, Currency.Gems), bike);

        void AddStep(string name, Action open) => Step(name, () =>
        {
            // Has to come before open, or the closing would take the new popup as well.
            _popups.EnqueueRequestCloseAll(fromCustomContent: false);
            open();
        });
    }

    private static void AskForPrice(Confirmable.ButtonArgs price, Texture bike) => new Confirmable.Builder()
        .SetTitleAndDescr("Buy Snow Owl?", "It turns faster in the air than your Kestrel.\nYou keep both bikes.")
        .SetLeftButton(new Confirmable.ButtonArgs("Not now"))
        .SetRightButton(price)
        .SetImage(bike)
        .BuildAndOpen();

    private sealed class SamplePanel : BaseCustomContent
    {
        public SamplePanel()
        {
            Layout = new ColumnLayout(14f) { FillsAcross = true };
            for (int i = 1; i <= 4; i++)
            {
                // The width of 0 leaves it to the column, which fills across; only the height of
                // 92 counts.
                Children.Add(new Shape(Surfaces.Rise)
                {
                    BestSize = new(0f, 92f),
                    Children = { new Label($"Friend {i}") { Place = Place.Left(24f) } },
                });
            }
        }
    }
}
