using System.Numerics;

namespace Korvalo.Engine.UI.Painting;

/// <summary>
/// A grid over an outline for pixels of a certain size. Each cell lists the few lines that its pixels have to look at;
/// deep within the area, and outside, there are none.
/// </summary>
/// <param name="Place">Where the cells begin in the <see cref="OutlineBook"/>, row by row from the lower left.</param>
/// <param name="Size">Of each cell, in the outline's units.</param>
internal sealed record OutlineCells(int Place, int Columns, int Rows, Vector2 Size);
