using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Screens.Menus.Levels;

namespace Korvalo.Game.Screens.InGame;

/// <summary>
/// What makes up the challenge that the player is at. There is room for three kinds, or for more if there are more; once they are done, only they
/// are left.
/// </summary>
public sealed class ChallengeIcons : UIElement
{
    private const int Places = 3;

    private readonly float _size;
    private readonly bool _areDone;

    /// <param name="size">Width and height of each.</param>
    public ChallengeIcons(float size = 96f, bool areDone = false)
        : base("challenges")
    {
        (_size, _areDone) = (size, areDone);
        Layout = new RowLayout(size / 6f);
    }

    /// <param name="level">The level that is ridden.</param>
    /// <param name="challengeSet">Which of its challenges; below 0 for none.</param>
    public void Show(LevelData level, int challengeSet)
    {
        IsActiveItself = challengeSet >= 0;
        if (challengeSet < 0 || GameData.Instance is not { LevelChallengeAssetLibrary: var library }) return;
        while (Children.Count > 0) Children[0].DestroyNow();
        List<LevelChallengeType> types = level.GetChallengeAtIndex(challengeSet);
        foreach (LevelChallengeAssetLibraryUI.ChallengeDataUI kind in library.GetChallengesSortedFromTypes(types))
        {
            var place = new ChallengeIconUI(_size);
            place.SetChallenge(kind.GetSprite(level, challengeSet), kind.Icon, enabled: true);
            if (_areDone)
            {
                place.SetIconColor(GameData.Instance.UIColors.PositiveColor);
                place.SetClickAction(() => Explain(types));
            }

            Children.Add(place);
        }

        while (!_areDone && Children.Count < Places) Children.Add(new ChallengeIconUI(_size));
    }

    private static void Explain(List<LevelChallengeType> types)
    {
        ChallengeLegendUI.Open(types);
        InGameUIController.Instance?.FocusMainButton();
    }
}
