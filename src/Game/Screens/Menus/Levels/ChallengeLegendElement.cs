/*
 * One entry of the challenge legend, an icon with a text beside it. SetElement sets surface, icon,
 * text and both colours together, so the same element can change between chosen and plain without
 * keeping anything of its former look.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>One kind of challenge, with what it is about.</summary>
public sealed class ChallengeLegendElement : Shape
{
    private const float IconSize = 60f;

    private static readonly ShapeStyle Plain = Surfaces.Plain(Colour.Clear, 20f);
    private static readonly ShapeStyle Chosen = Surfaces.Plate with { Corners = new Vector4(20f), Shadow = Colour.Clear };
    private static readonly TextStyle Words = new() { Size = 27f, LeastSize = 22f, Weight = 600, LineHeight = 1.24f, Spacing = -0.02f };

    private readonly IconImage _challengeIcon = new((Icon?)null, IconSize) { Place = Place.Left(18f, IconSize, IconSize) };
    /// <summary>
    /// The icon ends at 18 + 60 = 78, which leaves 20 between it and the words.
    /// </summary>
    private readonly Label _challengeDescription = new("", Words) { Place = Place.Fill(98f, 0f, 14f) };

    public ChallengeLegendElement()
        : base("kind")
    {
        // The entry is there to be read and takes no touches itself.
        IsTouchTarget = false;
        Children.Add([_challengeIcon, _challengeDescription]);
    }

    /// <param name="icon">The name of its icon.</param>
    /// <param name="isChosen">It is part of the challenge that the player has picked.</param>
    public void SetElement(string icon, string text, bool isChosen)
    {
        Style = isChosen ? Chosen : Plain;
        _challengeIcon.Icon = Icons.Find(icon);
        _challengeIcon.Colour = isChosen ? Palette.Ember : Palette.Cream;
        _challengeDescription.Text = text;
        // The chosen surface needs dark words, the clear one light ones. Parts that carry a colour
        // mark in the text keep their own.
        _challengeDescription.Colour = isChosen ? Palette.Ink8 : Colour.White;
    }
}
