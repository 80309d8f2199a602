using System.Globalization;
using Korvalo.Game.Online;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Races;

/// <summary>Races need games that know the same levels.</summary>
internal static class VersionGate
{
    /// <summary>Tells the player that the game is too old for races against others, if it is.</summary>
    /// <param name="onDeclinePressed">He goes on without the update.</param>
    public static bool IsLockedForGameModeLockedbyVersion(Action onDeclinePressed)
    {
        bool isOld = float.TryParse(GameVersion.Text, CultureInfo.InvariantCulture, out float version) && version < SharedSettings.ForcedMultiplayerVersion;
        if (!isOld) return false;
        new Confirmable.Builder()
            .SetTitleAndDescr("Update Available", "Your game version is too old for this game mode, please update to play this mode!")
            .SetRightButton(new Confirmable.ButtonArgs("Update"))
            .SetRightCallback(static () =>
            {
                Helpers.OpenStore();
                MainMenuUI.Instance?.OpenBikeCustomization();
            })
            .SetLeftCallback(onDeclinePressed)
            .SetCloseCallback(onDeclinePressed)
            .BuildAndOpen();
        return true;
    }
}
