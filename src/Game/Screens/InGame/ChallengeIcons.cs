using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;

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
            // Bikes have colours of their own.
            Colour colour = _areDone && kind.Type != LevelChallengeType.SpecificBike ? GameData.Instance.UIColors.PositiveColor : Colour.White;
            Children.Add(MakePlace(kind.GetSprite(level, challengeSet), colour, kind.Icon));
        }

        while (!_areDone && Children.Count < Places) Children.Add(MakePlace(library.GetEmptyChallengeSprite, Colour.White));
    }

    /// <summary>Kinds without a picture of their own show their icon; a free place has neither.</summary>
    private Shape MakePlace(Texture? picture, Colour colour, string? icon = null)
    {
        float edge = _size / 8f;
        var place = new Shape(icon is not null ? Surfaces.Rise : Surfaces.Well) { BestSize = new(_size), IsTouchTarget = false };
        if (picture is not null)
        {
            place.Children.Add(new Image("picture") { Place = Place.Fill(edge, edge, edge, edge), Texture = picture, Colour = colour, KeepsAspect = true });
        }
        else if (icon is not null)
        {
            place.Children.Add(new IconImage(icon, _size * 0.6f) { Place = Place.Centre(), Colour = _areDone ? colour : Palette.Sun });
        }

        return place;
    }
}
