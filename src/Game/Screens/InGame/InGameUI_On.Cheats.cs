/*
 * Gives developers switches over the ride's display and a strip of buttons that act on the current
 * run. The switches change the display's own state directly, while OfferCheats hands the shared
 * cheat menu a list of callbacks, which InGameUIController.Switch tells to close its view before a
 * page is entered.
 */
using System.Numerics;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Developers;

namespace Korvalo.Game.Screens.InGame;

/// <content>For developers.</content>
public partial class InGameUI_On
{
    private readonly CheatMenuHideThis cheatMenuHide = new();
    private bool showCollectibles;

    /// <summary>False while developers take pictures without it.</summary>
    public bool IsUIVisible { get; private set; } = true;

    /// <summary>
    /// Read from the counter itself, so toggling follows whatever was last set, by whichever way.
    /// </summary>
    public bool CHEAT_FPSCounterEnabled => _fpsCounter.IsActiveItself;

    public void CHEAT_SetFPSCounter(bool enabled) => _fpsCounter.IsActiveItself = enabled;

    public void CHEAT_ToggleFpsCounter() => CHEAT_SetFPSCounter(!CHEAT_FPSCounterEnabled);

    public void CHEAT_HideElements(bool isVisible)
    {
        IsUIVisible = isVisible;
        cheatMenuHide.Hide(isVisible);
    }

    /// <summary>Nobody cheats where others ride as well.</summary>
    private void OfferCheats()
    {
        if (ContextBasedCheatMenu.Instance is not { } strip || LevelController.Instance is not { IsVersusLevel: false } run) return;
        // These callbacks are bound to the run found above; another LevelController would need the
        // strip set anew.
        strip.SetNewButtons(
        [
            new("[M] Win", run.ForceWinGame),
            new("Lose", run.ForceLoseGame),
            new("[X] Prev CP", run.OnPreviousCheckPoint),
            new("[C] CP", run.SetCheckpointButtonClicked),
            new("[V] Next CP", run.OnNextCheckPoint),
            new("Show Collectibles", ToggleCollectibles),
            new("[F] Freeze", run.FreezePlayer),
            new("[B] Next Bike", run.OnNextBike),
        ],
        new Vector2(-0.075f, -0.075f));
    }

    private void ToggleCollectibles()
    {
        // Flipped before the call, which is handed no value of its own.
        showCollectibles = !showCollectibles;
        ShowCollectibles();
    }
}
