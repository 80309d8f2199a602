using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online;

/// <summary>Follows the links that open the game: a friend's invitation, or the way to a screen.</summary>
public static class DeepLinkHandler
{
    private const string FRIEND = "friend";
    private const string EVENT = "event";
    private const string MULTIPLAYER = "multiplayer";
    private const string SHOP = "shop";
    private const string EXTREME = "extreme";

    /// <summary>Programs that pass links on know the game's by this.</summary>
    private const string Host = "korvalo://play/";

    /// <summary>Each link works once, however often the player comes back to the game.</summary>
    private static string handledLink = "";

    static DeepLinkHandler() => GameWorld.Entered += static () => handledLink = "";

    private static string Link => GameWorld.Current.Application.LaunchLink;

    /// <summary>Whether a friend's invitation has opened the game: then even a new player begins in the menu, where it is answered.</summary>
    public static bool DoesDeepLinkAffectFirstGameLaunch(bool sendEvent) => ReadValue("id").Length > 0;

    public static bool IsApplicationLaunchedThroughLink() => Link.Length > 0;

    /// <summary>Does what the link asks for that the game was opened with, once. Those who have never played are led into their first level instead.</summary>
    public static void HandleDeepLink()
    {
        string id = ReadValue("id");
        bool isNew = PlayerPrefsHelper.IsFirstStart && LevelDataManager.Instance is not { HasAnyStars: true };
        if (Link.Length == 0 || Link == handledLink || (isNew && id.Length == 0)) return;
        handledLink = Link;
        bool wasNew = ILevels.Current is { WasInitialFirstLaunch: true };
        IMenu? menu = IMenu.Current;
        switch (ReadValue("event"))
        {
            case "" when id.Length > 0:
                FirebaseAnalytics.OnFriendDeepLinkPressed(wasNew);
                FriendListManager.AddFriendThroughtLink(id, ReadValue("name"));
                break;
            case FRIEND:
                if (LocalDataManager.Instance is { ShouldInitializeFriendList: false } save) save.ShouldInitializeFriendList = true;
                Open(MainMenuState.Friends);
                FirebaseAnalytics.OnEventDeepLinkPressed(wasNew);
                break;
            case EVENT: menu?.OpenEvents(); break;
            case MULTIPLAYER: Open(MainMenuState.GameModeSelection); break;
            case SHOP: menu?.OpenShopUI(); break;
            case EXTREME: Open(MainMenuState.LevelPackSelection); break;
        }

        void Open(MainMenuState state)
        {
            if (menu?.HasScreen(state) == true) menu.SetMainMenuState(state);
        }
    }

    /// <summary>A link to pass on.</summary>
    public static string GetDeepLink(DeepLinkType type)
    {
        if (type != DeepLinkType.FriendRequest) return "";
        if (!PlayfabLoginManager.IsLoggedIn) return "Not Logged In";
        return $"{Host}invitebike.html?id={PlayfabLoginManager.PlayfabID}&name={Uri.EscapeDataString(PlayerPrefsHelper.PlayerName)}";
    }

    private static string ReadValue(string key)
    {
        if (!Uri.TryCreate(Link, UriKind.Absolute, out Uri? link)) return "";
        foreach (string pair in link.Query.TrimStart('?').Split('&'))
        {
            if (pair.StartsWith(key + "=", StringComparison.Ordinal)) return Uri.UnescapeDataString(pair[(key.Length + 1)..].Replace('+', ' '));
        }

        return "";
    }
}
