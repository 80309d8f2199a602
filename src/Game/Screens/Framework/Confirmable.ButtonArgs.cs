using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework;

public partial class Confirmable
{
    /// <summary>What a button says, and its share of the row.</summary>
    public sealed partial class ButtonArgs
    {
        public const float DefaultWidth = 4f;

        public ButtonArgs(string text, float width = DefaultWidth, GenericButtonType? style = null) => (Text, Width, Style) = (text, width, style);

        /// <summary>Shows a price.</summary>
        public ButtonArgs(int price, Currency currency)
            : this("") => (ButtonType, Price, Currency) = (Type.Resource, price, currency);

        /// <summary>Shows two prices, of which one is to be paid.</summary>
        public ButtonArgs(int price, Currency currency, int price2, Currency currency2)
            : this(price, currency) => (Price2, Currency2) = (price2, currency2);

        /// <summary>Offers an advert to watch.</summary>
        public ButtonArgs(bool isAd)
            : this($"{Helpers.GetIconString(IconNames.Ad)} Watch Ad", style: GenericButtonType.HighlightAnimated) => (ButtonType, IsAd) = (Type.Ad, isAd);

        public Type ButtonType { get; }

        public Currency Currency { get; }

        public int Price { get; }

        /// <summary>None for a single price.</summary>
        public Currency Currency2 { get; }

        public int Price2 { get; }

        public bool IsAd { get; }

        public string Text { get; }

        public float Width { get; }

        /// <summary>None leaves it to the window.</summary>
        public GenericButtonType? Style { get; }

        /// <summary>Lets a button show the price.</summary>
        public void ApplyTo(GenericButton button)
        {
            if (Currency2 != Currency.None) button.SetDualPrice(Currency, Price, Currency2, Price2);
            else button.SetPrice(Currency, Price);
        }
    }
}
