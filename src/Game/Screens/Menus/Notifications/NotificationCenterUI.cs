using Korvalo.Engine.Content;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Data.Themes;
using Korvalo.Game.Levels;
using Korvalo.Game.Online;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;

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

    /// <summary>Below the counters of the menu, and below the reward of a won level.</summary>
    private const float TopInMenu = 126f;

    private const float TopAfterRide = 600f;

    [NotStored]
    public NotificationDataSO NotificationData = NotificationTemplates.Make();

    private readonly UIElement defaultNotificationParent = new("banners");
    private readonly Queue<Notification> notificationQueue = [];
    private readonly HashSet<NotificationCancelType> NotificationCancelList = [];
    private bool notificationRunning;

    private static bool IsBusy => LevelController.Instance is { GameState: GameState.NotStarted or GameState.Running }
        || PopupController.Instance?.IsAnyOpen() == true
        || RewardCeremonyUI.Instance is { IsOpen: true };

    public void AddNewChallengeResultNotification(FriendListManager.FriendlyChallenge challenge)
    {
        string status = challenge.Winner == FriendListManager.Challenger.Friend ? "<color=#FF7A66>LOST</color>" : "<color=#5FE08E>WON</color>";
        if (FriendListManager.GetFriendWithID(challenge.FriendId) is { } friend) AddOfFriend(NotificationType.RaceChallengeResult, friend.Profile?.Name, status);
    }

    public void AddNewFriendNotification(FriendListManager.Friend friend) => AddOfFriend(NotificationType.NewFriend, friend.Profile?.Name);

    public void AddNewChallengeNotification(FriendListManager.FriendlyChallenge challenge)
    {
        if (FriendListManager.GetFriendWithID(challenge.FriendId) is { } friend) AddOfFriend(NotificationType.RaceChallenge, friend.Profile?.Name);
    }

    public void AddFriendAutoChallengedNotification(string name) => AddOfFriend(NotificationType.FriendChallenge_Auto, name);

    /// <summary>The player has won or found something.</summary>
    public void AddGeneralTextRewardNotification(string text) => Add(MakeText(NotificationType.GeneralTextReward, text, 0f, null));

    /// <param name="duration">Seconds that it stays; 0 for the usual time.</param>
    /// <param name="parent">Where it appears instead of its usual place.</param>
    public void AddGeneralTextNotification(string text, float duration = 0f, UIElement? parent = null) =>
        Add(MakeText(NotificationType.GeneralText, text, duration, parent));

    /// <summary>Shows it at once, also to players who don't want any news: it answers what they have just done.</summary>
    /// <inheritdoc cref="AddGeneralTextNotification"/>
    public void AddNonQueueNotification(string text, float duration = 0f, UIElement? parent = null) =>
        Spawn(MakeText(NotificationType.GeneralText, text, duration, parent), respectsQueue: false);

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
        Object.Children.Add(new Canvas("notifications") { SortingOrder = DrawingOrder, Children = { new LayoutBox { Children = { new PageRoom(1.4f) { Children = { defaultNotificationParent } } } } } });
        FriendListManager.OnNewChallengeResult += AddNewChallengeResultNotification;
        FriendListManager.OnNewFriend += AddNewFriendNotification;
        FriendListManager.OnNewChallenge += AddNewChallengeNotification;
        AchievementManager.Achieved += AddAchievement;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        FriendListManager.OnNewChallengeResult -= AddNewChallengeResultNotification;
        FriendListManager.OnNewFriend -= AddNewFriendNotification;
        FriendListManager.OnNewChallenge -= AddNewChallengeNotification;
        AchievementManager.Achieved -= AddAchievement;
    }

    protected override void OnFrame()
    {
        if (notificationRunning) return;
        while (notificationQueue.TryPeek(out Notification? next) && NotificationCancelList.Contains(next.NotificationCancelType)) notificationQueue.Dequeue();
        if (notificationQueue.Count == 0) NotificationCancelList.Clear();
        else if (!IsBusy)
        {
            notificationRunning = true;
            Spawn(notificationQueue.Dequeue(), respectsQueue: true);
        }
    }

    private void AddAchievement(string name) => AddGeneralTextRewardNotification($"{name}\n<size=30>Achievement");

    /// <summary>Other players choose their names, so those may hold anything.</summary>
    private void AddOfFriend(NotificationType type, string? name, string status = "")
    {
        name = name is { Length: > MostLettersOfName } ? name[..MostLettersOfName] + "…" : name;
        Notification notification = NotificationData.GetNotificationDataAccordingToType(type).GetCopy();
        notification.GeneralTextString = notification.GeneralTextString.Replace("[status]", status).Replace("[name]", Helpers.GetPlainText(name));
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

        defaultNotificationParent.Place = Place.Fill(0f, MainMenuUI.Instance?.GetCurrentState() is null or MainMenuState.Null ? TopAfterRide : TopInMenu);
        banner.RespectsQueue = respectsQueue;
        (notification.OverrideParent is { IsDestroyed: false } parent ? parent : defaultNotificationParent).Children.Add(banner);
        banner.StartNotification(notification);
    }
}
