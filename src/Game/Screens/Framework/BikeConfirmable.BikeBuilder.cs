using Korvalo.Game.Data;

namespace Korvalo.Game.Screens.Framework;

public sealed partial class BikeConfirmable
{
    public sealed class BikeBuilder : BaseBuilder<BikeConfirmable, BikeBuilder>
    {
        public BikeBuilder SetBike(Bike bike) => Set(made => made.Bike = bike);

        /// <summary>Called once the bike is the player's, whatever was paid.</summary>
        public BikeBuilder SetPurchasedCallback(Action? callback) => Set(made => made.PurchasedCallback = callback);
    }
}
