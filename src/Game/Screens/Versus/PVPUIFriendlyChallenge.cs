using Korvalo.Common.Drives;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;
using Korvalo.Game.Online;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Versus;

/// <summary>A friend's challenge.</summary>
internal sealed class PVPUIFriendlyChallenge(PVPUI pvpUI) : PVPUIHandlerBase(pvpUI)
{
    public override string Title => "Challenge";

    protected override MainMenuState Home => MainMenuState.Friends;

    /// <summary>To the best of all players, for whoever may see them yet.</summary>
    protected override MainMenuState WayBack => GameModeUnlock.IsGameModeOpen(GameType.Ranked) ? MainMenuState.Ranked : Home;

    protected override void SetMode(LevelController run, TrackData drive) => run.SetFriendlyChallenge(drive);
}
