using Korvalo.Common.Drives;
using Korvalo.Game.Data;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Versus;

/// <summary>Both riders of a race in the menu, before it and after it: for friends, the league and tournaments.</summary>
public sealed partial class PVPUI : Singleton<PVPUI>
{
    /// <summary>Seconds before a won round of a tournament goes on by itself.</summary>
    public float autoContinueTime = 15f;

    private bool _isOtherPlayerReady;

    /// <summary>The opponent's drive; none while it is being fetched.</summary>
    public TrackData? data { get; private set; }

    /// <summary>What is being raced for.</summary>
    public GameType gameType { get; private set; }

    /// <summary>What is shown from when the screen is next opened: both before the race, or how it went.</summary>
    public PVPUIState CurrentState { get; private set; }

    /// <summary>Seconds, or -1 while nothing goes on by itself.</summary>
    public float autoContinueTimeLeft { get; private set; } = -1f;

    /// <summary>Opens the screen for a race that can begin, or could as soon as there is an opponent: <see cref="SetData"/> brings him.</summary>
    public void Greet(TrackData? drive, GameType type)
    {
        SetData(drive, type);
        SetState(PVPUIState.Greeting);
        MainMenuUI.Instance?.SetMainMenuState(MainMenuState.PvpScreen);
    }

    /// <summary>Names the opponent. An open screen shows him at once.</summary>
    /// <param name="drive">None while it is being fetched.</param>
    public void SetData(TrackData? drive, GameType type) => (data, gameType) = (drive, type);

    public TrackData? GetData() => data;

    public void ClearData() => data = null;

    /// <summary>Said before the screen is opened.</summary>
    public void SetState(PVPUIState state) => CurrentState = state;

    /// <summary>What is shown of the race that has just ended.</summary>
    /// <param name="player">The player's time, as text.</param>
    /// <param name="opponent">The opponent's time, as text.</param>
    /// <param name="show">Whether there is anything to show.</param>
    /// <param name="current">Seconds that the opponent has been on the way; the rest is counted up.</param>
    /// <param name="goal">Seconds that the opponent takes.</param>
    public void SetPlayerTimes(string player, string opponent, bool show, float current, float goal)
    {
    }

    /// <summary>The opponent of this round is not there yet.</summary>
    public void WaitForOtherPlayer()
    {
    }

    /// <summary>The opponent of this round is there. A player who has pressed Play already starts at once.</summary>
    public void OtherPlayerReady() => _isOtherPlayerReady = true;

    /// <summary>The opponent was there before the screen was open.</summary>
    public bool IsPendingOtherPlayerReady() => _isOtherPlayerReady;

    public void ClearPendingOtherPlayerReady() => _isOtherPlayerReady = false;

    /// <summary>As if the player had pressed Play or Continue.</summary>
    public void OnStartGamePressed()
    {
    }

    /// <summary>As if the player had pressed Back.</summary>
    public void OnBackPressed()
    {
    }

    /// <summary>Counts up what the race has brought, beside the player's time, until <see cref="HideTrophyCeremony"/>.</summary>
    /// <param name="delta">Trophies; fewer than none for a loss.</param>
    public void ShowTrophyCeremony(int delta)
    {
    }

    public void HideTrophyCeremony()
    {
    }
}
