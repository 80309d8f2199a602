using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Garage;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <content>Bikes that reach a new stage, and the sponsors that come with them.</content>
public partial class MainMenuUI
{
    public BikeUpgradeUI1? UpgradeBikeWindow => _screens.Select(static entry => entry.Screen).OfType<BikeUpgradeUI1>().FirstOrDefault();

    /// <summary>The camera has seen all there is to see of a new stage.</summary>
    public void OnBikeUpgradeCeremonyPathFinished()
    {
        if (UpgradeBikeWindow?.TryFinishCeremonyBehindFade(FinishUpgradeCeremony) != true) FinishUpgradeCeremony();
    }

    /// <summary>Shows what the player's sponsors bring, as soon as there is something that does.</summary>
    public void OpenSponsorTrack()
    {
        if (PopupController.Instance is { } popups && popups.Has(CustomContentType.SponsorTrack)) popups.EnqueueRequest(CustomContentType.SponsorTrack);
    }

    /// <summary>Shows how many sponsors have come, and then what they bring. Who is off to a ride sees it when he next looks there.</summary>
    public void ShowSponsorsGainedThenOpenTrack(int gained)
    {
        if (_state == MainMenuState.Null || RewardCeremonyManager.Instance is not { } ceremonies) return;
        ceremonies.CeremonyClose += OpenTrack;
        ceremonies.OpenSponsorRewardScreen(gained);

        void OpenTrack()
        {
            ceremonies.CeremonyClose -= OpenTrack;
            if (_state != MainMenuState.Null) OpenSponsorTrack();
        }
    }

    private void FinishUpgradeCeremony()
    {
        if (_state != MainMenuState.UpgradeBikeCeremony) return;
        SetMainMenuState(MainMenuState.UpgradeBike);
        UpgradeBikeWindow?.OnUpgradeCeremonyFinished();
    }
}
