using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus.Settings;

/// <summary>Lets the store ask the player for a rating. Nobody hears what came of it.</summary>
public static class ReviewAppGP
{
    public static void Review() => CheckForUpdate.Store.RequestReviewFlow(static launch =>
    {
        if (launch is null) D.Log("The store doesn't ask for a rating now.");
        else launch(static () => D.Log("The store has asked for a rating."));
    });
}
