using Korvalo.Engine.Maths;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework;

/// <content>Prices, which follow what the player has.</content>
public partial class GenericButton
{
    private Currency _currency;
    private Currency _currency2;
    private int _price;
    private int _price2;
    private string _priceFrontText = "";

    /// <summary>A price in the colour of its currency.</summary>
    public static string GetColoredPriceString(Currency currency, int price)
    {
        Colour colour = GameData.Instance?.UIColorsSO.GetCurrencyTextColor(currency) ?? Colour.White;
        return $"{Helpers.GetIconString(Helpers.GetIconName(currency))} <color=#{colour.ToHex()}>{price:N0}</color>";
    }

    /// <summary>Shows a price, in red while the player can't pay it.</summary>
    public void SetPrice(Currency currency, int price, string additionalFrontText = "")
    {
        if (Refuses(currency)) return;
        (_currency, _price, _priceFrontText) = (currency, price, additionalFrontText);
        (_currency2, _price2) = (Currency.None, 0);
        ShowPrice(additionalFrontText + Helpers.GetPriceString(currency, price), CurrencyButtonImages[(int)currency]);
        if (LocalDataManager.Instance is not null && !LocalDataManager.CanAfford(currency, price))
            TextColour = GameData.Instance?.UIColorsSO.ResourceTextNegative ?? TextColour;
    }

    /// <summary>Shows two prices, of which the player is to pay one.</summary>
    public void SetDualPrice(Currency currency, int price, Currency currency2, int price2)
    {
        if (Refuses(currency)) return;
        (_currency, _price, _currency2, _price2) = (currency, price, currency2, price2);
        ShowPrice($"{GetColoredPriceString(currency, price)} OR {GetColoredPriceString(currency2, price2)}", CurrencyButtonImages[(int)Currency.None]);
    }

    /// <summary>
    /// Shows a price, or two to choose from, as the way on of a screen: orange while it is open. While the player can't pay, the price is red on
    /// another ground.
    /// </summary>
    public void SetMainPrice(Confirmable.ButtonArgs price, string before = "")
    {
        bool isChoice = price.Currency2 != Currency.None;
        bool canPay = LocalDataManager.CanAfford(price.Currency, price.Price) || (isChoice && LocalDataManager.CanAfford(price.Currency2, price.Price2));
        string text = before + Write(price.Currency, price.Price);
        if (isChoice) text = $"{Write(price.Currency2, price.Price2)} <size=32>OR</size> {text}";
        SetText(canPay ? GenericButtonType.Highlight : GenericButtonType.Default, text);

        string Write(Currency currency, int amount)
        {
            string figures = $"{amount:N0}";
            if (!canPay) figures = $"<color=#{Engine.UI.Palette.Red.ToHex()}>{figures}</color>";
            return $"{figures} {Helpers.GetIconString(Helpers.GetIconName(currency))}";
        }
    }

    /// <summary>Looks anew at what the player can pay.</summary>
    public void ReapplyPrice()
    {
        if (_currency2 != Currency.None) SetDualPrice(_currency, _price, _currency2, _price2);
        else SetPrice(_currency, _price, _priceFrontText);
    }

    private bool Refuses(Currency currency)
    {
        if (currency != Currency.None) return false;
        D.LogError("Cannot set None currency!", this);
        return true;
    }

    private void ShowPrice(string text, Engine.UI.ButtonLook look)
    {
        _type = GenericButtonType.Currency;
        IsInteractable = true;
        Look = look;
        TextColour = Colour.White;
        Text = text;
        RefreshHighlightAnimation();
    }

    private void OnCurrencyChanged(LocalDataManager.CurrencyChangeArgs change)
    {
        if (_type == GenericButtonType.Currency && (change.Currency == _currency || change.Currency == _currency2)) ReapplyPrice();
    }
}
