/*
 * Ties the screen of both riders to the league: the level starts in league mode, and leaving leads
 * to the league's menu.
 */
using Korvalo.Common.Drives;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.League;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Versus;

/// <summary>A match of the league.</summary>
internal sealed class PVPUILeague(PVPUI pvpUI) : PVPUIHandlerBase(pvpUI)
{
    public override string Title => "League";

    /// <summary>
    /// Null during the greeting, when the last match's trophies belong to an earlier race.
    /// </summary>
    public override int? TrophyChange => IsGreeting ? null : LeagueManager.TrophiesFromLastMatch;

    protected override MainMenuState Home => MainMenuState.League;

    protected override void SetMode(LevelController run, TrackData drive) => run.SetLeague(drive);
}
