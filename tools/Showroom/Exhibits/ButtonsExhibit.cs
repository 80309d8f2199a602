/*
 * Lays out the game's buttons on one canvas: a row with the types, a row with prices, and a "Back"
 * button tied to an input. Open first adds the game's data, saving and input components to the
 * scene, then builds the rows and adds the canvas. Two steps act on the result, one through a key
 * press and one by changing the saved currencies.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The game's button in all its types, with prices and with a key of its own.</summary>
public sealed class ButtonsExhibit : Exhibit
{
    public override string Description => "The game's buttons: types, prices, keys.";

    public override bool UsesKeyboard => true;

    public override void Open(Host host)
    {
        // The "press" step takes the keyboard from the world without a check, so there must be one
        // by then. One that is already present is kept.
        if (host.World.Input.Keyboard is null) host.World.Input.Add(new Keyboard());
        Scene scene = host.World.Scenes.Create("buttons");
        var save = new LocalDataManager();
        scene.Add(new SceneObject("game") { Components = { new GameData(), save, new InputManager { InputKeySO = host.World.Assets.Load<InputKeysSO>("data/input/keys.json") } } });
        var types = new UIElement { Layout = new RowLayout(24f) };
        foreach (GenericButtonType type in Enum.GetValues<GenericButtonType>())
        {
            // The currency type is left out here because the row below shows it with real prices.
            if (type != GenericButtonType.Currency) types.Children.Add(new GenericButton($"{type}") { Type = type, Size = ButtonSize.Small });
        }

        var prices = new UIElement { Layout = new RowLayout(24f) };
        foreach (Currency currency in Enum.GetValues<Currency>())
        {
            if (currency == Currency.None) continue;
            var button = new GenericButton();
            button.SetPrice(currency, 50, "Buy ");
            prices.Children.Add(button);
        }

        var either = new GenericButton();
        // One button with two prices, 80 gems and 12 bike parts.
        either.SetDualPrice(Currency.Gems, 80, Currency.BikeParts, 12);
        prices.Children.Add(either);
        scene.Add(new Canvas("buttons")
        {
            Children =
            {
                new Shape(Surfaces.Slab with { Lean = 0f }) { Place = Place.Fill() },
                new UIElement
                {
                    Place = Place.TopLeft(56f, 56f),
                    Layout = new ColumnLayout(34f),
                    Children = { types, prices, new GenericButton("Back") { InputType = InputManager.InputType.decline } },
                },
            },
        });
        // Queues only the press, with value 1, and no release.
        Step("press", () => host.World.Input.Queue(InputEvent.Changed(host.World.Input.Keyboard![Key.DownArrow], 1f)));
        Step("rich", () =>
        {
            // Skips the enum's lowest value, as None is no currency to save. With 50 of each the
            // single prices of 50 are just met, while the 80 gems are not.
            foreach (Currency currency in Enum.GetValues<Currency>().Skip(1)) save.SetCurrency(50, currency);
        });
    }
}
