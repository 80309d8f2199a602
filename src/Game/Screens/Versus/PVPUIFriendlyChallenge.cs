using Korvalo.Common.Drives;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Menus;

namespace Korvalo.Game.Screens.Versus;

/// <summary>A friend's challenge.</summary>
internal sealed class PVPUIFriendlyChallenge(PVPUI pvpUI) : PVPUIHandlerBase(pvpUI)
{
    public override string Title => "Challenge";

    protected override MainMenuState Home => MainMenuState.Friends;

    protected override void SetMode(LevelController run, TrackData drive) => run.SetFriendlyChallenge(drive);
}
