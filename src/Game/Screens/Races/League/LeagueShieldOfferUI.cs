using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.UI;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Online.League;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Widgets;

namespace Korvalo.Game.Screens.Races.League;

/// <summary>Gives a lost step back for an advert. Asked for by the player, it tells what shields are good for and where they are.</summary>
public sealed class LeagueShieldOfferUI : BaseCustomContent
{
    private const float BadgeSize = 190f;

    private readonly Label _title = new("", TextStyles.Head with { Alignment = TextAlignment.Centre });
    private readonly Label _text = new("", TextStyles.Body with { Alignment = TextAlignment.Centre }) { Colour = Palette.Mist, Flexible = Vector2.One };
    private readonly ShieldButtonUI adShieldButton = new() { Icon = "Ad", Flexible = new Vector2(1f, 0f) };
    private Action<bool>? _onClosed;
    private bool wasShieldUsed;

    public LeagueShieldOfferUI()
        : base("shield offer")
    {
        Layout = new ColumnLayout(24f) { FillsAcross = true, Padding = new Insets(0f, 84f, 0f, 0f) };
        adShieldButton.SetButton(OnAdShieldClicked, "Single Use Shield");
        Children.Add([_title, _text, adShieldButton]);
    }

    /// <param name="openedAutomatically">The player has just lost a step.</param>
    /// <param name="onClosed">Told whether the player has the step back.</param>
    public void SetData(bool openedAutomatically, Action<bool> onClosed)
    {
        _onClosed = onClosed;
        bool hasAdvert = openedAutomatically && AdManager.IsAdAvailable(AdManager.AdType.league_keep_rank);
        adShieldButton.IsActiveItself = hasAdvert;
        _title.Text = hasAdvert ? $"Stay on step {LeagueController.Instance?.GetLeagueSaveData.CurrentWins + 2}?"
            : openedAutomatically ? "You lost a step"
            : LeagueController.IsShieldActive() ? "Your shield is up" : "No shield";
        _text.Text = hasAdvert ? ""
            : LeagueController.IsShieldAtMax() ? "It lasts for more than 10 days: that is as much as there is use for."
            : "While a shield is up, no lost race takes a step from you. Shields wait on the steps of the league.";
        _text.IsActiveItself = _text.Text.Length > 0;
        Children.Add(new ShieldBadge(BadgeSize, isUp: hasAdvert || LeagueController.IsShieldActive()) { Place = Place.Top(-150f, BadgeSize, BadgeSize), IgnoresLayout = true });
    }

    public override void OnShowAnimationComplete()
    {
        if (adShieldButton.IsActive) World!.UI.Select(adShieldButton);
    }

    public override void OnClosed() => Callbacks.Raise(_onClosed, wasShieldUsed);

    private void OnAdShieldClicked(int index) => AdManager.TryToShowRewarded(AdManager.AdType.league_keep_rank, OnKeepRankWatched, onClosed: null);

    /// <summary>The lost step comes back as a won race. Whoever has watched the advert gets it, wherever he is by now.</summary>
    private void OnKeepRankWatched()
    {
        if (wasShieldUsed) return;
        wasShieldUsed = true;
        LeagueController.Instance?.OnMatchCompleted(won: true);
        if (!IsDestroyed) CloseFromContent();
    }
}
