using Korvalo.Game.Data;

namespace Korvalo.Game.Screens.Framework;

/// <summary>Questions to the player that several screens ask.</summary>
public static partial class ConfirmableTemplateProvider
{
    /// <summary>Tells that there is not enough of a currency, and offers the way to the shop.</summary>
    public static void GoToShop(Currency c)
    {
    }
}
