using System.Numerics;

namespace Korvalo.Engine.UI.Text;

/// <summary>A form that a <see cref="GuestFont"/> has chosen for a letter or for a part of it. Lengths are in heights of the type.</summary>
/// <param name="Shift">From where a letter would stand that follows the one before, y upwards.</param>
/// <param name="Width">Of the whole letter, at its first part; 0 for the others.</param>
internal readonly record struct GuestGlyph(int Glyph, Vector2 Shift, float Width);
