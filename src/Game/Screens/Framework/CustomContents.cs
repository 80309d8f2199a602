/*
 * Builds the table that pairs each popup content type with its title, window size, style and
 * closing rules. Make is the way in: it takes the player entries and, where
 * DeveloperTools.AreThere is true, adds the developer ones behind them. Each entry goes through
 * CustomContentSettings.For, which stores a template with a factory, so the panels themselves are
 * made later, when GetContent is called. The class keeps no state, and each call to Make yields
 * new settings objects. To add a panel, give it a type and put its entry in the list for its
 * audience.
 */
using Korvalo.Game.Screens.Developers;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.Menus.Accounts;
using Korvalo.Game.Screens.Menus.Friends;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Screens.Menus.Players;
using Korvalo.Game.Screens.Menus.Settings;
using Korvalo.Game.Screens.Races.League;
using Korvalo.Game.Screens.Races.Ranked;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Screens.Tournaments;

namespace Korvalo.Game.Screens.Framework;

/// <summary>The panels that popups can hold, one entry for each kind. A kind without an entry never opens.</summary>
internal static class CustomContents
{
    /// <summary>
    /// Reads the developer switch at the time of the call, so a list made earlier doesn't follow a
    /// later change. Both branches give a new list, which the caller may alter without touching one
    /// made before. The order is the one written below, with the players' entries first.
    /// </summary>
    public static List<CustomContentSettings> Make() => DeveloperTools.AreThere ? [.. ForPlayers(), .. ForDevelopers()] : ForPlayers();

    /// <summary>
    /// The two numbers are shares of the screen's width and height: 0.55 and 0.9 make a window of
    /// 1056 by 972 on a screen of 1920 by 1080. Entries with Style.Screen take 1 by 1. Passing
    /// canBeClosed: false turns off both the close button and the press beside the window, so such
    /// a panel has to bring its own way out. FreeOfferContent serves three types; their entries
    /// still count as different, because settings compare by Type and Title.
    /// </summary>
    private static List<CustomContentSettings> ForPlayers() =>
    [
        CustomContentSettings.For<SettingsWindowUI>(CustomContentType.Settings, "Settings", 0.55f, 0.9f),
        CustomContentSettings.For<SetNameUI>(CustomContentType.NameChange, "Your name", 0.49f, 0.42f),
        CustomContentSettings.For<RateMePopupContent>(CustomContentType.RateMe, "Do you like Korvalo?", 0.49f, 0.38f),
        CustomContentSettings.For<ChangeFlagContentUI>(CustomContentType.ChangeFlag, "", 1f, 1f, GenericPopupUI.Style.Screen, showsWorld: true),
        CustomContentSettings.For<WorldImageContent>(CustomContentType.WorldImage, "", 1f, 1f, GenericPopupUI.Style.Screen),
        CustomContentSettings.For<AssetDeliveryUI>(CustomContentType.AssetDelivery, "Download", 0.49f, 0.38f),
        CustomContentSettings.For<ChallengeLegendUI>(CustomContentType.ChallengeLegend, "Challenges", 1f, 1f, GenericPopupUI.Style.Screen),
        CustomContentSettings.For<ChallengeSpecificBikeNeededUI>(CustomContentType.ChallengeSpecificBikeNeeded, "Bike", 0.66f, 0.5f),
        CustomContentSettings.For<LevelChallengeCheatUI>(CustomContentType.LevelChallengeCheat, "Challenges", 0.82f, 0.9f),
        CustomContentSettings.For<LeagueShieldOfferUI>(CustomContentType.LeagueShieldOffer, "", 0.5f, 0.4f),
        CustomContentSettings.For<SponsorTrackContentUI>(CustomContentType.SponsorTrack, "", 1f, 1f, GenericPopupUI.Style.Screen, showsWorld: true),
        CustomContentSettings.For<DoubleRewardUI>(CustomContentType.DoubleReward, "", 1f, 1f, GenericPopupUI.Style.Screen, showsWorld: true),
        CustomContentSettings.For<JackpotUI>(CustomContentType.Jackpot, "", 1f, 1f, GenericPopupUI.Style.Screen, showsWorld: true, dimsWorld: false),
        CustomContentSettings.For<InsufficientFundsUI>(CustomContentType.InsufficientFunds, "", 0.5625f, 0.5f),
        CustomContentSettings.For<FreeOfferContent>(CustomContentType.LimitedTimeOfferLNY, "", 1f, 1f, GenericPopupUI.Style.Screen),
        CustomContentSettings.For<FreeOfferContent>(CustomContentType.LimitedTimeOfferValentinesDay, "", 1f, 1f, GenericPopupUI.Style.Screen),
        CustomContentSettings.For<FreeOfferContent>(CustomContentType.FriendWeek, "", 1f, 1f, GenericPopupUI.Style.Screen),
        CustomContentSettings.For<EmailVerificationUI>(CustomContentType.AccountSettings, "", 1f, 1f, GenericPopupUI.Style.Screen, showsWorld: true, canBeClosed: false, dimsWorld: false),
        CustomContentSettings.For<InfoContentUI>(CustomContentType.Info, "Info", 0.5f, 0.5f),
        CustomContentSettings.For<RedeemCodeUI>(CustomContentType.RedeemCode, "Redeem code", 0.55f, 0.385f),
        CustomContentSettings.For<SaveChoiceUI>(CustomContentType.SaveChoice, "", 1f, 1f, GenericPopupUI.Style.Screen, showsWorld: true, canBeClosed: false, dimsWorld: false),
        CustomContentSettings.For<ProgressCopyUI>(CustomContentType.ProgressCopy, "Copy of your progress", 0.6f, 0.58f),
        CustomContentSettings.For<FriendlyChallengeHistoryContentUI>(CustomContentType.FriendlyChallengeHistory, "", 1f, 1f, GenericPopupUI.Style.Screen),
        CustomContentSettings.For<MatchHistoryContentUI>(CustomContentType.MatchHistory, "", 1f, 1f, GenericPopupUI.Style.Screen, showsWorld: true, dimsWorld: false),
        CustomContentSettings.For<LocalProfileContentUI>(CustomContentType.LocalProfile, "", 1f, 1f, GenericPopupUI.Style.Screen, showsWorld: true, dimsWorld: false),
        CustomContentSettings.For<OtherProfileContentUI>(CustomContentType.OtherProfile, "", 1f, 1f, GenericPopupUI.Style.Screen, showsWorld: true, dimsWorld: false),
        CustomContentSettings.For<AddFriendContentUI>(CustomContentType.AddFriend, "Add friend", 0.55f, 0.49f),
        CustomContentSettings.For<AcceptFriendChallengeContentUI>(CustomContentType.AcceptFriendChallenge, "", 0.55f, 0.56f),
        CustomContentSettings.For<ChallengeFriendsContentUI>(CustomContentType.SendFriendChallenge, "Challenge friends", 0.55f, 0.74f),
        CustomContentSettings.For<TournamentPractiseContent>(CustomContentType.TournamentPractise, "Practice", 0.55f, 0.53f),
    ];

    /// <summary>
    /// These keep the default style and can all be closed. An array is enough, since Make copies
    /// the entries into the list it returns.
    /// </summary>
    private static CustomContentSettings[] ForDevelopers() =>
    [
        CustomContentSettings.For<CheatMenuUI>(CustomContentType.CheatMenu, "Cheats", 0.9f, 0.92f),
        CustomContentSettings.For<AchievementCheatUI>(CustomContentType.AchievementCheat, "Achievements", 0.5f, 0.9f),
        CustomContentSettings.For<ErrorLogsUI>(CustomContentType.ErrorLogs, "Errors", 0.86f, 0.9f),
        CustomContentSettings.For<HapticTestUI>(CustomContentType.HapticTest, "Vibration", 0.56f, 0.62f),
        CustomContentSettings.For<TOOL_SfxBrowserUI>(CustomContentType.SfxBrowser, "Sounds", 0.6f, 0.9f),
    ];
}
