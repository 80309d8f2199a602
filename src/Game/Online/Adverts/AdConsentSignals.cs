using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Adverts;

/// <summary>What the player has agreed to, as whoever asked him has left it on this machine.</summary>
public static class AdConsentSignals
{
    /// <summary>To store things on the machine, to choose adverts by a profile of the player, and to make one: what personal adverts take.</summary>
    private static readonly int[] personalPurposes = [1, 3, 4];

    /// <summary>The player lives where he has to be asked.</summary>
    public static bool GdprApplies => GameWorld.Current.Preferences.GetInteger("IABTCF_gdprApplies", -1) == 1;

    /// <summary>His answer as those read it who sell adverts.</summary>
    public static string TcString => GameWorld.Current.Preferences.GetText("IABTCF_TCString");

    /// <summary>Adverts may be chosen for the player, since he has agreed or nobody has to ask him.</summary>
    public static bool HasPersonalizedAdConsent
    {
        get
        {
            if (!GdprApplies) return true;
            string consents = GameWorld.Current.Preferences.GetText("IABTCF_PurposeConsents");
            return personalPurposes.All(purpose => HasPurpose(consents, purpose));
        }
    }

    /// <param name="consents">A 1 for each purpose that is agreed to, a 0 for the others.</param>
    /// <param name="purposeId">From 1.</param>
    public static bool HasPurpose(string consents, int purposeId) => purposeId >= 1 && purposeId <= consents.Length && consents[purposeId - 1] == '1';
}
