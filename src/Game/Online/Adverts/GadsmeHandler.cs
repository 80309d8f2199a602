using System.Collections;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Online.Adverts;

/// <summary>Starts the boards that stand in levels, once it is known what they may know of the player.</summary>
public static class GadsmeHandler
{
    private static Routine? gadsmeInit;
    private static AdAgeTreatment currentTreatment;

    static GadsmeHandler() => GameWorld.Entered += static () => (gadsmeInit, currentTreatment, Client) = (null, default, null);

    /// <summary>Boards can be filled from now on.</summary>
    public static event Action? Started;

    public static IBoardClient? Client { get; set; }

    /// <summary>Called whenever the player was asked; starts the boards once.</summary>
    public static void Init(AdAgeTreatment treatment)
    {
        currentTreatment = treatment;
        if (Client is { IsInitialized: false } client && gadsmeInit is null) gadsmeInit = CoroutineRunner.Run(Start(client));
    }

    /// <summary>The player has agreed after all.</summary>
    public static void UpdateConsent(AdAgeTreatment treatment)
    {
        currentTreatment = treatment;
        if (Client is { IsInitialized: true }) ApplyConsent();
    }

    public static void ApplyConsent() =>
        Client?.SetConsent(currentTreatment.IsUnder13, AdConsentSignals.GdprApplies, AdConsentSignals.TcString, currentTreatment.PersonalizedAdsAllowed);

    private static IEnumerator Start(IBoardClient client)
    {
        yield return null;
        ApplyConsent();
        client.HandlesInteraction = false;
        client.Start();
        yield return null;
        gadsmeInit = null;
        Callbacks.Raise(Started);
    }
}
