namespace Korvalo.Engine.UI.Painting;

/// <summary>What the shader makes of a rectangle. It knows these numbers.</summary>
internal enum PaintKind : uint
{
    Shape = 0,
    Shadow = 1,
    Picture = 2,
    Outline = 3,
}
