using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

/// <summary>What makes up the challenge that the player is at. There is room for three kinds, or for more if there are more.</summary>
internal sealed class ChallengeIcons : UIElement
{
    private const int Places = 3;
    private const float Size = 96f;

    public ChallengeIcons()
        : base("challenges") => Layout = new RowLayout(16f);

    /// <param name="level">The level that is ridden.</param>
    /// <param name="challengeSet">Which of its challenges; below 0 for none.</param>
    public void Show(LevelData level, int challengeSet)
    {
        IsActiveItself = challengeSet >= 0;
        if (challengeSet < 0 || GameData.Instance is not { LevelChallengeAssetLibrary: var library }) return;
        while (Children.Count > 0) Children[0].DestroyNow();
        List<LevelChallengeType> types = level.GetChallengeAtIndex(challengeSet);
        foreach (LevelChallengeAssetLibraryUI.ChallengeDataUI kind in library.GetChallengesSortedFromTypes(types))
            Children.Add(MakePlace(kind.GetSprite(level, challengeSet), isFilled: true));
        while (Children.Count < Places) Children.Add(MakePlace(library.GetEmptyChallengeSprite, isFilled: false));
    }

    /// <summary>Kinds without a picture of their own show that of all challenges.</summary>
    private static Shape MakePlace(Texture? picture, bool isFilled)
    {
        var place = new Shape(isFilled ? Surfaces.Rise : Surfaces.Well) { BestSize = new(Size), IsTouchTarget = false };
        if (picture is not null) place.Children.Add(new Image("picture") { Place = Place.Fill(12f, 12f, 12f, 12f), Texture = picture, KeepsAspect = true });
        else if (isFilled) place.Children.Add(new IconImage("Challenge", 56f) { Place = Place.Centre(), Colour = Palette.Sun });
        return place;
    }
}
