using System.Numerics;

namespace Korvalo.Engine.UI.Text;

/// <summary>A point of a letter's outline. One that isn't on it pulls the curve towards itself.</summary>
internal readonly record struct GlyphPoint(Vector2 Position, bool IsOnCurve, bool EndsContour);
