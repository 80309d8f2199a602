using Korvalo.Game.Online;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Tournaments;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <content>The ways to all kinds of races.</content>
public partial class MainMenuUI
{
    /// <summary>To the two riders of a race.</summary>
    public void SetMainMenuToPVPState() => Open(MainMenuState.PvpScreen, MainMenuCameraState.PVPScreen);

    public void SetMainMenuToGameModeSelectionScreen() => Open(MainMenuState.GameModeSelection, MainMenuCameraState.Tournament);

    /// <summary>To the tournament that the player is in.</summary>
    public void OnTournamentButtonPressed() => Open(MainMenuState.Tournament, MainMenuCameraState.Tournament);

    /// <summary>To the tournament that the player is in, or else to the choice of one.</summary>
    public void SetMainMenuToTournamentState()
    {
        if (TournamentScreenUI.Instance is { CurrentTournamentState: not TournamentScreenUI.TournamentState.NotStarted }) OnTournamentButtonPressed();
        else SetMainMenuState(MainMenuState.TournamentSelection);
    }

    public void SetMainMenuToLeagueState() => Open(MainMenuState.League, MainMenuCameraState.League);

    /// <summary>To the best of all players, and where the player stands among them.</summary>
    public void SetMainMenuToRankedState() => SetMainMenuState(MainMenuState.Ranked);

    public void SetMainMenuToFriendsState() => SetMainMenuState(MainMenuState.Friends);

    /// <summary>To the week's event, or to the news when there will be any.</summary>
    public void OpenEvents()
    {
        if (EventDataManager.Instance is { IsEventUnlocked: true })
        {
            SetMainMenuState(MainMenuState.Events);
            return;
        }

        ConfirmableTemplateProvider.SingleButton(
            "Events Locked",
            $"Events unlock after level {GameModeUnlock.EventUnlockLevel + 2}",
            "Ok",
            callback: () => SetMainMenuState(MainMenuState.CustomizeBike));
    }

    private void Open(MainMenuState state, MainMenuCameraState camera)
    {
        SetMainMenuState(state);
        mainMenuCameraHandler?.SetCameraAccordingToState(state, camera);
    }
}
