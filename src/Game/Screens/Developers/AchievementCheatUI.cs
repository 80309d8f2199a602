/*
 * Lists the achievements as buttons that unlock them one by one, below a button that unlocks them
 * all. The list is built once, in the constructor, so the percentages are those of that moment and
 * don't follow later unlocks.
 */
using System.Globalization;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Developers;

/// <summary>For developers: a button for each achievement.</summary>
public sealed class AchievementCheatUI : BaseCustomContent
{
    private readonly ScrollView _view = new() { Place = Place.Fill(0f, 100f) };
    private readonly GenericButton unlockAllButton = new("Unlock all", AchievementManager.CHEAT_UnlockAll) { Size = ButtonSize.Small, Place = Place.TopLeft(0f, 0f) };

    public AchievementCheatUI()
        : base("achievements")
    {
        _view.Content.Layout = new ColumnLayout(8f) { FillsAcross = true };
        Children.Add([unlockAllButton, _view]);
        foreach ((string id, string name) in AchievementManager.GetAllAchievements())
            _view.Content.Children.Add(new GenericButton($"{GetTitle(name)} {GameCenterAchievements.GetPercent(id):0}%", () => AchievementManager.CHEAT_UnlockAchievement(id)) { Size = ButtonSize.Small });
    }

    /// <summary>
    /// Makes a readable title from an internal name: "achievement_first_win" loses its prefix, its
    /// underscore becomes a space, and title case gives "First Win".
    /// </summary>
    internal static string GetTitle(string name) =>
        CultureInfo.InvariantCulture.TextInfo.ToTitleCase(name.Replace("achievement_", "", StringComparison.Ordinal).Replace('_', ' '));
}
