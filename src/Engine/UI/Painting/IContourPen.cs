using System.Numerics;

namespace Korvalo.Engine.UI.Painting;

/// <summary>Draws closed contours of lines and quadratic curves.</summary>
internal interface IContourPen
{
    void MoveTo(Vector2 point);

    void LineTo(Vector2 point);

    /// <param name="pull">The point that the curve bends towards.</param>
    void CurveTo(Vector2 pull, Vector2 point);

    /// <summary>Leads back to where the contour began.</summary>
    void Close();
}
