using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;
using Korvalo.Game.Screens.Shop;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework;

/// <summary>Questions and messages that several screens show.</summary>
public static class ConfirmableTemplateProvider
{
    /// <summary>A message with one button. Closing it does the same as pressing that.</summary>
    public static void SingleButton(
        string title,
        string description,
        string buttonText,
        GenericButtonType buttonStyle = GenericButtonType.Default,
        Action? callback = null,
        Texture? image = null,
        float imageSize = 1f) => Open(title, description, new Confirmable.ButtonArgs(buttonText, style: buttonStyle), callback, image, imageSize);

    /// <param name="closeIsNo">Closing it is an answer as well; otherwise it is none.</param>
    public static void YesNo(string title, string description, Action? yesCallback, Action? noCallback = null, bool closeIsNo = false) =>
        new Confirmable.Builder()
            .SetTitleAndDescr(title, description)
            .SetRightCallback(yesCallback)
            .SetLeftCallback(noCallback)
            .SetCloseCallback(closeIsNo ? noCallback : null)
            .BuildAndOpen();

    /// <summary>Tells that there is not enough of a currency, and offers the way to where there is more.</summary>
    /// <param name="missing">How much more it takes, if that is known.</param>
    public static void GoToShop(Currency c, int missing = 0)
    {
        bool canBuy = CanBuy(c);
        string hint = canBuy ? "Go to the shop and get more?" : "";
        string figure = missing > 0 ? $"<size=150%><b>{Helpers.GetPriceString(c, missing)}</b></size> missing\n" : "";
        Confirmable.Builder asked = new Confirmable.Builder()
            .SetTitleAndDescr($"Not enough {Helpers.GetCurrencyDisplayName(c)}", figure + hint)
            .SetImage(GameData.Instance?.CurrencySprites.GetCurrencySprite(int.MaxValue, c))
            .SetRightCallback(() => OpenShop(c));
        if (!canBuy) asked.SetLeftButton(null).SetRightButton(null).SetMiddleButton(new Confirmable.ButtonArgs("Ok", style: GenericButtonType.Default));
        asked.BuildAndOpen();
    }

    public static void Offline(Action? callback = null) => Open(
        "Offline",
        "Connecting to the game server failed. Check your internet connection or try again later.",
        new Confirmable.ButtonArgs("Ok", 2f, GenericButtonType.Default),
        callback,
        GameData.Instance?.OfflineIllustration);

    public static void NoAdAvailable() =>
        SingleButton("No Ad Available", "No ad available. Check your internet connection or try again later.", "Ok");

    private static void Open(string title, string description, Confirmable.ButtonArgs button, Action? callback, Texture? image, float imageSize = 1f) =>
        new Confirmable.Builder()
            .SetTitleAndDescr(title, description)
            .SetLeftButton(null)
            .SetRightButton(null)
            .SetMiddleButton(button)
            .SetMiddleCallback(callback)
            .SetCloseCallback(callback)
            .SetImage(image)
            .SetImageSize(imageSize)
            .BuildAndOpen();

    /// <summary>Whether the shop sells a currency.</summary>
    internal static bool CanBuy(Currency currency) => ShopController.Instance?.Sells(GetCategory(currency)) == true;

    /// <summary>Opens the shop where it sells a currency.</summary>
    internal static void OpenShop(Currency currency) => ShopController.Instance?.OpenToCategory(GetCategory(currency));

    private static ShopCategoryType GetCategory(Currency currency) => currency switch
    {
        Currency.Coins => ShopCategoryType.Coins,
        Currency.Gems => ShopCategoryType.Gems,
        Currency.Tickets => ShopCategoryType.Tickets,
        Currency.BikeParts => ShopCategoryType.Blueprints,
        _ => ShopCategoryType.Default,
    };
}
