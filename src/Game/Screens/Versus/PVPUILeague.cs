using Korvalo.Common.Drives;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.League;
using Korvalo.Game.Screens.Menus;

namespace Korvalo.Game.Screens.Versus;

/// <summary>A match of the league.</summary>
internal sealed class PVPUILeague(PVPUI pvpUI) : PVPUIHandlerBase(pvpUI)
{
    public override string Title => "League";

    /// <summary>Steps of the ladder. A shield or a checkpoint may have held the player.</summary>
    public override int? TrophyChange => IsGreeting || Screen.WinsBefore is not { } before ? null : Wins - before;

    protected override MainMenuState Home => MainMenuState.League;

    private static int Wins => LeagueController.Instance?.GetLeagueSaveData.CurrentWins ?? 0;

    public override void Activate()
    {
        if (IsGreeting) Screen.WinsBefore = Wins;
    }

    protected override void SetMode(LevelController run, TrackData drive) => run.SetLeague(drive);
}
