/*
 * Stacks icons in a square of the given size: a dark shield, a coloured one on it and, only for a
 * shield that is up, a check mark.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Races.League;

/// <summary>A shield that has held.</summary>
internal sealed class ShieldBadge : UIElement
{
    /// <summary>
    /// Makes the dark shield the larger one, so that it shows as a rim: at size 460 it measures
    /// 533.6, which is 36.8 more on each side.
    /// </summary>
    private const float EdgeShare = 1.16f;
    private const float CheckShare = 0.42f;

    /// <param name="isUp">False for one that is missing.</param>
    public ShieldBadge(float size, bool isUp = true)
        : base("shield")
    {
        BestSize = new Vector2(size, size);
        Children.Add([MakePart("Shield", size * EdgeShare, Palette.Ink9), MakePart("Shield", size, isUp ? Palette.Green : Palette.Ink5)]);
        if (isUp) Children.Add(MakePart("Check", size * CheckShare, Palette.Cream));
    }

    private static IconImage MakePart(string icon, float size, Colour colour) => new(icon, size) { Place = Place.Centre(size, size), Colour = colour };
}
