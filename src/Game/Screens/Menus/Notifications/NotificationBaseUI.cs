using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Menus.Notifications;

/// <summary>A banner of the <see cref="NotificationCenterUI"/>. It leaves by itself.</summary>
public abstract class NotificationBaseUI(string name) : UIElement(name)
{
    private const float AppearSeconds = 0.3f;
    private const float HideSeconds = 0.2f;

    /// <summary>Seconds until the next banner may come.</summary>
    private const float Pause = 1f;

    private const float PauseAfterPress = 1.5f;

    private int? _endId;
    private bool _hasEnded;

    /// <summary>The next one waits until it has gone.</summary>
    public bool RespectsQueue { get; set; } = true;

    protected Notification OwnNotification { get; private set; } = new();

    /// <summary>Shows it for its time.</summary>
    public virtual void StartNotification(Notification notification)
    {
        OwnNotification = notification;
        Appear(0f);
        World!.Tweens.Run(0f, 1f, AppearSeconds, Appear).With(Easing.EaseOutCubic).InRealTime();
        _endId = World.Tweens.Call(AppearSeconds + notification.NotificationVisibleAfterFinishing, () =>
        {
            _endId = null;
            EndNotification();
        }).InRealTime().Id;
    }

    /// <summary>Lets it leave now. Only the first call counts.</summary>
    public void EndNotification()
    {
        if (_hasEnded || World is not { } world) return;
        _hasEnded = true;
        float pause = _endId is null ? Pause : PauseAfterPress;
        world.Tweens.Cancel(_endId);
        world.Tweens.Run(0f, 1f, HideSeconds, Hide).With(Easing.EaseInCubic).InRealTime();

        // It may be switched off by now, and the next one must come all the same.
        world.Tweens.Call(pause, () =>
        {
            if (RespectsQueue) NotificationCenterUI.Instance?.OnNotificationFinished();
            Destroy();
        }).InRealTime();
    }

    /// <summary>The player wants to see more of what it tells.</summary>
    public void OnCloseButtonPressed()
    {
        NotificationCenterUI.Instance?.Follow(OwnNotification);
        EndNotification();
    }

    protected override void OnDisabled() => EndNotification();

    /// <param name="way">From 0 to 1.</param>
    protected abstract void Appear(float way);

    /// <inheritdoc cref="Appear"/>
    protected abstract void Hide(float way);
}
