using System.Numerics;
using Korvalo.Common.Players;
using Korvalo.Engine.Content;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Menus.Notifications;

/// <summary>
/// Tells short news in banners, one after the other, over the menu and the pages after a ride. They wait for the end of a ride, of a ceremony
/// and of what a popup asks.
/// </summary>
public sealed class NotificationCenterUI : Singleton<NotificationCenterUI>
{
    /// <summary>Over all screens, and below popups.</summary>
    private const int DrawingOrder = 350;

    private const int MostLettersOfName = 18;

    /// <summary>Below the reward of a won level.</summary>
    private const float TopAfterRide = 600f;
    private const float PageGrowth = 1.75f;
    private const float BannerGrowth = 1.4f;

    private static readonly TimerFormatter_DynamicMmSsAndThreeDecimal TimeFormat = new();

    [NotStored]
    public NotificationDataSO NotificationData = NotificationTemplates.Make();

    private readonly UIElement defaultNotificationParent = new("banners");
    private readonly Queue<Notification> notificationQueue = [];
    private readonly HashSet<NotificationCancelType> NotificationCancelList = [];
    private bool notificationRunning;
    private NotificationBaseUI? _running;

    /// <summary>Rides and ceremonies are never covered, nor both riders of a race and their times.</summary>
    private static bool IsPlayerElsewhere => LevelController.Instance is { GameState: GameState.NotStarted or GameState.Running }
        || MainMenuUI.Instance?.GetCurrentState() == MainMenuState.PvpScreen
        || (MainMenuUI.Instance?.GetCurrentState() == MainMenuState.Null && LevelController.Instance is { IsVersusLevel: true })
        || LoadingScreenUI.Instance is { IsOn: true }
        || RewardCeremonyUI.Instance is { IsOpen: true };

    public void AddNewChallengeResultNotification(FriendListManager.FriendlyChallenge challenge)
    {
        bool isLost = challenge.Winner == FriendListManager.Challenger.Friend;
        float time = isLost ? challenge.GetOpponentFinishTime() : challenge.GetLocalFinishTime();
        string status = isLost ? "<color=#FF7A66>LOST</color>" : "<color=#5FE08E>WON</color>";
        if (time > 0f) status += $" {TimeFormat.Format(time)}";
        AddOfFriend(NotificationType.RaceChallengeResult, FriendListManager.GetFriendWithID(challenge.FriendId), status);
    }

    public void AddNewFriendNotification(FriendListManager.Friend friend) => AddOfFriend(NotificationType.NewFriend, friend);

    /// <summary>The player may have raced before it is told.</summary>
    public void AddNewChallengeNotification(FriendListManager.FriendlyChallenge challenge) => AddOfFriend(
        NotificationType.RaceChallenge,
        FriendListManager.GetFriendWithID(challenge.FriendId),
        LevelDataManager.Instance?.GetLevelData(challenge.LevelID)?.LevelName ?? "",
        () => FriendListManager.Challenges.Exists(waiting => waiting.ChallengeId == challenge.ChallengeId));

    public void AddFriendAutoChallengedNotification(string name) =>
        AddOfFriend(NotificationType.FriendChallenge_Auto, LocalDataManager.Instance?.Friends.Find(friend => friend.Profile?.Name == name) ?? new FriendListManager.Friend { Profile = new PlayerProfileExtended { Name = name } });

    /// <summary>The player has won or found something.</summary>
    public void AddGeneralTextRewardNotification(string text) => Add(MakeText(NotificationType.GeneralTextReward, text, 0f, null));

    /// <param name="duration">Seconds that it stays; 0 for the usual time.</param>
    /// <param name="parent">Where it appears instead of its usual place.</param>
    public void AddGeneralTextNotification(string text, float duration = 0f, UIElement? parent = null) =>
        Add(MakeText(NotificationType.GeneralText, text, duration, parent));

    /// <summary>Shows it at once, also to players who don't want any news: it answers what they have just done.</summary>
    /// <inheritdoc cref="AddGeneralTextNotification"/>
    public void AddNonQueueNotification(string text, float duration = 0f, UIElement? parent = null)
    {
        Notification notification = MakeText(NotificationType.GeneralText, text, duration > 0f ? duration : NotificationTemplates.BigNewsSeconds, parent);
        notification.NotificationUI = NotificationTemplates.BigNews;
        Spawn(notification, respectsQueue: false);
    }

    /// <summary>A banner has gone.</summary>
    public void OnNotificationFinished() => notificationRunning = false;

    /// <summary>Leads to what a banner tells of. The others of its kind needn't tell any more.</summary>
    internal void Follow(Notification notification)
    {
        if (MainMenuUI.Instance is not { } menu || menu.GetCurrentState() == MainMenuState.Null) return;
        if (notification.NotificationCancelType != NotificationCancelType.Friend) return;
        NotificationCancelList.Add(notification.NotificationCancelType);
        if (menu.HasScreen(MainMenuState.Friends)) menu.SetMainMenuState(MainMenuState.Friends);
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance != this) return;
        Object.Children.Add(new Canvas("notifications") { SortingOrder = DrawingOrder, Children = { new LayoutBox { Children = { new PageRoom(BannerGrowth) { Children = { defaultNotificationParent } } } } } });
        FriendListManager.OnNewChallengeResult += AddNewChallengeResultNotification;
        FriendListManager.OnNewFriend += AddNewFriendNotification;
        FriendListManager.OnNewChallenge += AddNewChallengeNotification;
        FriendListManager.AutoChallengeSent += AddFriendAutoChallengedNotification;
        AchievementManager.Achieved += AddAchievement;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        FriendListManager.OnNewChallengeResult -= AddNewChallengeResultNotification;
        FriendListManager.OnNewFriend -= AddNewFriendNotification;
        FriendListManager.OnNewChallenge -= AddNewChallengeNotification;
        FriendListManager.AutoChallengeSent -= AddFriendAutoChallengedNotification;
        AchievementManager.Achieved -= AddAchievement;
    }

    protected override void OnFrame()
    {
        if (notificationRunning)
        {
            if (IsPlayerElsewhere) _running?.EndNotification();
            return;
        }

        if (notificationQueue.Count > 0 && (IsPlayerElsewhere || PopupController.Instance?.IsAnyOpen() == true)) return;
        while (notificationQueue.TryPeek(out Notification? next) && (NotificationCancelList.Contains(next.NotificationCancelType) || next.IsStillNews?.Invoke() == false)) notificationQueue.Dequeue();
        if (notificationQueue.Count == 0)
        {
            NotificationCancelList.Clear();
        }
        else
        {
            notificationRunning = true;
            Spawn(notificationQueue.Dequeue(), respectsQueue: true);
        }
    }

    /// <summary>On phones held upright the reward is larger than banners are.</summary>
    private float GetTopAfterRide()
    {
        Vector2 screen = defaultNotificationParent.Canvas!.Rect.Size;
        float height = screen.X > 0f ? screen.Y / screen.X : 1f;
        return TopAfterRide * Math.Clamp(height, 1f, PageGrowth) / Math.Clamp(height, 1f, BannerGrowth);
    }

    private void AddAchievement(string name) => AddGeneralTextRewardNotification($"{name}\n<size=30>Achievement");

    /// <summary>Other players choose their names, so those may hold anything.</summary>
    private void AddOfFriend(NotificationType type, FriendListManager.Friend? friend, string status = "", Func<bool>? isStillNews = null)
    {
        if (friend is null) return;
        string? name = friend.Profile?.Name;
        name = name is { Length: > MostLettersOfName } ? name[..MostLettersOfName] + "…" : name;
        Notification notification = NotificationData.GetNotificationDataAccordingToType(type).GetCopy();
        notification.GeneralTextString = notification.GeneralTextString.Replace("[status]", status).Replace("[name]", Helpers.GetPlainText(name));
        (notification.Rider, notification.IsStillNews) = (friend.Profile, isStillNews);
        Add(notification);
    }

    private Notification MakeText(NotificationType type, string text, float duration, UIElement? parent)
    {
        Notification notification = NotificationData.GetNotificationDataAccordingToType(type).GetCopy();
        notification.GeneralTextString = text;
        notification.OverrideParent = parent;
        if (duration > 0f) notification.NotificationVisibleAfterFinishing = duration;
        return notification;
    }

    private void Add(Notification notification)
    {
        if (PlayerPrefsHelper.NotificationsEnabled) notificationQueue.Enqueue(notification);
    }

    private void Spawn(Notification notification, bool respectsQueue)
    {
        if (notification.NotificationUI?.Create().Get<NotificationBaseUI>() is not { } banner)
        {
            notificationRunning &= !respectsQueue;
            return;
        }

        // In the menu it lies over the counters, which are there again soon: what the player has come for stands below them.
        defaultNotificationParent.Place = Place.Fill(0f, MainMenuUI.Instance?.GetCurrentState() is null or MainMenuState.Null ? GetTopAfterRide() : 0f);
        banner.RespectsQueue = respectsQueue;
        if (respectsQueue) _running = banner;
        (notification.OverrideParent is { IsDestroyed: false } parent ? parent : defaultNotificationParent).Children.Add(banner);
        banner.StartNotification(notification);
    }
}
