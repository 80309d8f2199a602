using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI.Painting;

/// <summary>One area of an icon with its colours from top to bottom; none for the colour that the icon is painted in.</summary>
internal readonly record struct IconPart(Outline Outline, Colour? Top, Colour? Bottom);
