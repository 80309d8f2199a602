using Korvalo.Engine.Hosting;

namespace Korvalo.Game.Shell;

/// <summary>Follows the links that open the game.</summary>
public static partial class DeepLinkHandler
{
    /// <summary>Whether a friend's invitation has opened the game: then even a new player begins in the menu, where it is answered.</summary>
    public static bool DoesDeepLinkAffectFirstGameLaunch(bool sendEvent) => ReadValue(GameWorld.Current.Application, "id").Length > 0;

    /// <summary>Does what the link asks for that the game was opened with, once.</summary>
    public static void HandleDeepLink()
    {
    }

    private static string ReadValue(Application application, string key)
    {
        if (!Uri.TryCreate(application.LaunchLink, UriKind.Absolute, out Uri? link)) return "";
        foreach (string pair in link.Query.TrimStart('?').Split('&'))
        {
            if (pair.StartsWith(key + "=", StringComparison.Ordinal)) return Uri.UnescapeDataString(pair[(key.Length + 1)..].Replace('+', ' '));
        }

        return "";
    }
}
