namespace Korvalo.Game.Online;

/// <summary>Asks the player what adverts may know.</summary>
public static partial class AdConsentHandler
{
    /// <summary>Asks if that is due and not being done already.</summary>
    public static void AskConsentIfShould()
    {
    }
}
