/*
 * Runs the shield button of the league screen and the offer that can bring a lost step back.
 * SetShieldTimer gets the countdown from the LeagueController, and the button shows the time left
 * or that there is no shield. OpenShieldOffer queues the popup, for a press of the button or for
 * UpdateContent after a loss. Its closing calls OnShieldPopUpClosed, which starts the ladder's
 * animation.
 */
using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Online.League;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Races.League;

/// <content>The shield that keeps a lost race from costing a step.</content>
internal sealed partial class LeagueUI
{
    private static readonly ButtonSize ShieldSize = ButtonSize.Small with { Height = 72f, Tread = 0f, Sink = 4f, Corners = new Vector4(22f), PaddingLeft = 20f, PaddingRight = 24f, Text = Count, IconSize = 44f };

    private readonly GenericButton shieldButton = new() { Size = ShieldSize, Icon = "Shield" };
    private CountdownTimer? shieldTimer;
    private ShieldEffectUI? _shieldEffect;

    private void MakeShieldButton() => shieldButton.OnClick = () => OpenShieldOffer(openedAutomatically: false);

    private void SetShieldTimer()
    {
        shieldTimer?.RemoveAllListeners();
        shieldTimer?.Stop();
        shieldTimer = LeagueController.GetShieldTimer();
        // No countdown means no shield, and the button looks just as it does when one runs out.
        if (shieldTimer is null)
        {
            OnShieldEnded();
            return;
        }

        shieldButton.SetText(GenericButtonType.Free, "Shield Active");
        shieldTimer.TimerUpdateString += WriteShieldLeft;
        shieldTimer.TimerEnd += OnShieldEnded;
        shieldTimer.Start();
    }

    private void WriteShieldLeft(string time) => shieldButton.Text = $"Shield Active <sprite name=Stopwatch> {time}";

    private void OnShieldEnded() => shieldButton.SetText(GenericButtonType.Neutral, "No Shield <sprite name=Plus>");

    private void StopTimers()
    {
        timer?.Stop();
        shieldTimer?.Stop();
    }

    /// <param name="openedAutomatically">The player has just lost a step, and may win it back.</param>
    private void OpenShieldOffer(bool openedAutomatically) => PopupController.Instance?.EnqueueRequest(
        CustomContentType.LeagueShieldOffer,
        null,
        content => ((LeagueShieldOfferUI)content).SetData(openedAutomatically, OnShieldPopUpClosed));

    private void OnShieldPopUpClosed(bool wasUsed)
    {
        // The popup may close after the screen was left. lastWins is unchanged then, and OnEnabled
        // sets the timers again.
        if (!IsActive) return;
        // After a loss from 10 wins to 9, lastWins is still 10 here. With the step won back the
        // rider stays, otherwise he rides down now.
        SetAnimations(DelayAfterOffer);
        SetShieldTimer();
        if (wasUsed) ShowShieldEffect();
    }

    private void ShowShieldEffect()
    {
        _shieldEffect?.Destroy();
        Children.Add(_shieldEffect = new ShieldEffectUI());
    }
}
