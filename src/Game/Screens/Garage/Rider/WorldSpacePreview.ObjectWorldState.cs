namespace Korvalo.Game.Screens.Garage.Rider;

public sealed partial class WorldSpacePreview
{
    /// <summary>What stands there.</summary>
    public enum ObjectWorldState
    {
        Character = 0,
        Bike = 1,
        Both = 2,
        Profile = 3,
        Box = 4,

        /// <summary>One thing to wear, alone.</summary>
        Helmet = 5,
    }
}
