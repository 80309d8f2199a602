/*
 * Holds an element's place while StretchToDirectionUI works it out; the RectTransform changes only
 * in Apply, after all growing.
 */
using System.Numerics;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Fitting;

public sealed partial class StretchToDirectionUI
{
    /// <summary>Where an element stands, in shares of the parent.</summary>
    private record struct PlacedRect(float xMin, float xMax, float yMin, float yMax, RectTransform rect, bool stretchY, bool stretchX)
    {
        /// <summary>
        /// Edges that only touch don't count: 0 to 0.5 and 0.5 to 1 share no column.
        /// </summary>
        public readonly bool SharesColumn(in PlacedRect other) => HorizontalOverlap(xMin, xMax, other.xMin, other.xMax);

        public readonly bool SharesRow(in PlacedRect other) => VerticalOverlap(yMin, yMax, other.yMin, other.yMax);

        public readonly void Apply()
        {
            rect.AnchorMin = new Vector2(xMin, yMin);
            rect.AnchorMax = new Vector2(xMax, yMax);
            // Leaves the edges exactly on the anchors.
            rect.SetOffsets(Vector2.Zero, Vector2.Zero);
        }
    }
}
