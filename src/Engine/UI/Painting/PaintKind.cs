namespace Korvalo.Engine.UI.Painting;

/// <summary>What is made of a rectangle. Each kind has a shader of its name.</summary>
internal enum PaintKind
{
    Shape,
    Shadow,
    Picture,
    Outline,
}
