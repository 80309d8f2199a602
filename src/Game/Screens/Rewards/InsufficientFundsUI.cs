/*
 * Tells the player how much of a currency is missing and offers the shop if that currency can be
 * bought. Open queues the popup, and its callback passes the amount and currency to SetShortfall,
 * which fills in the text, the picture and the buttons. The currency is remembered there because
 * GoToShop needs it when the button is pressed. Back only closes this content.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>Says how much of a currency is missing, and leads to where there is more of it, if it can be bought.</summary>
public sealed class InsufficientFundsUI : BaseCustomContent
{
    /// <summary>
    /// Shown only for gems, and only when they cannot be bought.
    /// </summary>
    private const string WhereGemsAre = "Each of your bikes finds a gem in every level.";

    private static readonly TextStyle Amount = TextStyles.Head with { Size = 72f, Weight = 900, HasEvenFigures = true, Wraps = false };

    /// <summary>
    /// Left out of the column's layout, so it takes no room from the text and the buttons.
    /// </summary>
    private readonly Image _heap = new("heap") { Place = Place.Top(-350f, 303f, 270f), IgnoresLayout = true, KeepsAspect = true };
    private readonly Label _missing = new("", Amount) { Colour = Colour.FromHex("#D03A2C") };
    private readonly Label _descriptionText = new("", TextStyles.Head with { Alignment = TextAlignment.Centre }) { Flexible = Vector2.One };
    private readonly GenericButton _back;
    private readonly GenericButton _shop;
    private Currency _currency;

    public InsufficientFundsUI()
        : base("missing")
    {
        Layout = new ColumnLayout(24f) { FillsAcross = true, Padding = new Insets(0f, 84f, 0f, 0f) };
        _back = new GenericButton("Back", CloseFromContent) { BestSize = new Vector2(396f, 0f), Flexible = new Vector2(1f, 0f) };
        _shop = new GenericButton("Shop", GoToShop) { Type = GenericButtonType.Highlight, Icon = "Shop", BestSize = new Vector2(520f, 0f), Flexible = new Vector2(1f, 0f) };
        var plate = new Shape(Surfaces.Plate with { Corners = new Vector4(22f) })
        {
            Place = Place.Top(-30f, null, 108f),
            IgnoresLayout = true,
            Layout = new RowLayout { Padding = new Insets(44f, 0f, 44f, 0f) },
            Children = { _missing },
        };
        Children.Add([_descriptionText, new UIElement("ways") { Layout = new RowLayout(24f), Children = { _back, _shop } }, _heap, plate]);
    }

    /// <inheritdoc cref="SetShortfall"/>
    public static void Open(int missing, Currency currency) => PopupController.Instance?.EnqueueRequest(
        CustomContentType.InsufficientFunds, null, content => ((InsufficientFundsUI)content).SetShortfall(missing, currency));

    /// <param name="missing">How much more is needed.</param>
    public void SetShortfall(int missing, Currency currency)
    {
        // N0 groups the digits and drops decimals, so 12500 reads 12,500 where the culture groups
        // with commas. The currency's icon follows as text in the same label.
        _missing.Text = $"{missing:N0} {Helpers.GetIconString(Helpers.GetIconName(currency))}";
        // Asks with the largest int instead of the missing amount, so the picture is the same for
        // a small shortfall and a large one.
        _heap.Texture = GameData.Instance?.CurrencySprites.GetCurrencySprite(int.MaxValue, currency);
        _currency = currency;
        bool hasShop = ConfirmableTemplateProvider.CanBuy(currency);
        _shop.IsActiveItself = hasShop;
        string name = Helpers.GetCurrencyDisplayName(currency).ToLowerInvariant();
        string hint = currency == Currency.Gems ? $"\n<size=65%>{WhereGemsAre}</size>" : "";
        // With a shop the text is a question that the Shop button answers; the hint is used only
        // without one.
        _descriptionText.Text = hasShop ? $"Not enough {name}, do you want to buy some?" : $"Not enough {name}{hint}";
    }

    /// <summary>
    /// Shop is hidden when the currency cannot be bought, and the selection must then fall on Back.
    /// </summary>
    public override void OnShowAnimationComplete() => World!.UI.Select(_shop.IsActive ? _shop : _back);

    private void GoToShop()
    {
        // Closes everything that is open, not just this content, before the shop is opened.
        CloseAllFromContent();
        ConfirmableTemplateProvider.OpenShop(_currency);
    }
}
