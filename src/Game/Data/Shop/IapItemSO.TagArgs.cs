/*
 * Pairs a switch with a text for two labels and gives the third only a switch; all start off or
 * empty.
 */
namespace Korvalo.Game.Data.Shop;

public sealed partial class IapItemSO
{
    /// <summary>The labels on an offer's card.</summary>
    public sealed class TagArgs
    {
        public bool UseValueTag;
        public string ValueText = "";
        public bool UseSpecialOfferTag;
        public string SpecialOfferText = "";
        public bool UseNewTag;
    }
}
