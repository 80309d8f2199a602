using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Menus.Tutorials;

/// <summary>Puts a light on the upgrades of bikes for players who haven't found them by themselves.</summary>
public sealed class UpgradeTutorial(Func<UIElement?> findUpgradeButton)
{
    public int mainLevelsPassedBeforeShowing = 12;

    /// <summary>Comes again until the player has followed it. Otherwise whoever has seen it once is left alone.</summary>
    public bool showUntilUpgradeViewOpened = true;

    /// <summary>The player has a reason to come to the garage, and hasn't been led there yet.</summary>
    public bool IsLeadDue => !PlayerPrefsHelper.WasLedToUpgrades && IsDue;

    /// <summary>Whether it is time for it, wherever the player is.</summary>
    private bool IsDue =>
        LocalDataManager.Instance is { UpgradeTutorialHasBeenSeen: false }
        && BikeDataManager.Instance is { } bikes
        && LevelDataManager.Instance is { } levels
        && !bikes.HasAnyBikeStageBeenUpgraded()
        && levels.GetHighestOpenOrderNumber() >= mainLevelsPassedBeforeShowing
        && !bikes.IsBikeAtMaxLevel(bikes.CurrentBike);

    private static TutorialSpotlight? Spotlight => TutorialSpotlight.Instance;

    public bool TryShow()
    {
        if (BikeDataManager.Instance is { } bikes && bikes.HasAnyBikeStageBeenUpgraded())
        {
            Hide();
            MarkSeen();
            return false;
        }

        if (!ShouldShow())
        {
            Hide();
            return false;
        }

        Show();
        FirebaseAnalytics.SetUpgradeTutorialShown();
        if (!showUntilUpgradeViewOpened) MarkSeen();
        return true;
    }

    public bool ShouldShow() => Spotlight is not null && findUpgradeButton() is { IsActive: true } && IsDue;

    public void Show() => Spotlight?.Show(findUpgradeButton(), "Make it\nfaster!");

    public void Hide() => Spotlight?.HideIfTargeting(findUpgradeButton());

    public void MarkSeen()
    {
        if (LocalDataManager.Instance is { UpgradeTutorialHasBeenSeen: false } save) save.UpgradeTutorialHasBeenSeen = true;
        else if (LocalDataManager.Instance is null) D.LogWarning("UpgradeTutorial: LocalDataManager is null, cannot record the tutorial");
    }

    /// <summary>The player has pressed the button, of himself or because of the light on it.</summary>
    public void OnUpgradeViewOpened()
    {
        if (Spotlight is not { IsShowing: true } spotlight || spotlight.Target != findUpgradeButton())
        {
            Hide();
            return;
        }

        spotlight.HideKeepingDim();
        MarkSeen();
        CoroutineRunner.WaitOneFrame(() =>
        {
            ShowExplainer(null);
            spotlight.ReleaseDim();
        });
    }

    /// <param name="closed">Called when the player has read it.</param>
    public void ShowExplainer(Action? closed)
    {
        if (Spotlight is not { } spotlight)
        {
            closed?.Invoke();
            return;
        }

        var overlay = new TutorialOverlayUI();
        overlay.SetClosedCallback(closed);
        spotlight.Add(overlay);
    }
}
