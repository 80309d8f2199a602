using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Fitting;

/// <summary>
/// Places elements in their parent from the left, each at a height and with a width of its own, and then lets them grow into the room
/// that is left. All of it in shares of the parent, so it holds for every size.
/// </summary>
public sealed class StretchToDirectionUI : Component
{
    private const float EPS = 1e-4f;

    /// <summary>In the order in which they are placed.</summary>
    public List<StretchData> strecthedElements = [];

    public static bool VerticalOverlap(float aMin, float aMax, float bMin, float bMax) => aMin + EPS < bMax && bMin + EPS < aMax;

    public static bool HorizontalOverlap(float aMin, float aMax, float bMin, float bMax) => aMin + EPS < bMax && bMin + EPS < aMax;

    public void SetStretch()
    {
        var placed = new List<PlacedRect>(strecthedElements.Count);
        foreach (StretchData element in strecthedElements)
        {
            if (element.Rect is { Object: { IsActive: true, IsDestroyed: false } }) PlaceFromLeft(element, placed);
        }

        StretchUpAndDown(placed);
        StretchSideways(placed);
        foreach (PlacedRect rect in placed) rect.Apply();
    }

    /// <summary>Puts it beside those that share its height. Where no room is left it stands at the right end, over others.</summary>
    private static void PlaceFromLeft(StretchData element, List<PlacedRect> placed)
    {
        float yMin = Math.Clamp(element.YMinMax.X, 0f, 1f), yMax = Math.Clamp(element.YMinMax.Y, 0f, 1f);
        float width = Math.Clamp(element.XMinMax.Y - element.XMinMax.X, 0f, 1f);
        if (yMax < yMin + EPS || width <= EPS) return;

        var rect = new PlacedRect(0f, width, yMin, yMax, element.Rect!, element.StretchYWhenPossible, element.StretchXWhenPossible);
        while (true)
        {
            if (rect.xMin + width > 1f + EPS)
            {
                rect.xMin = MathF.Max(0f, 1f - width);
                break;
            }

            int inTheWay = placed.FindIndex(other => rect.SharesRow(other) && rect.SharesColumn(other));
            if (inTheWay < 0) break;
            rect.xMin = placed[inTheWay].xMax;
            rect.xMax = rect.xMin + width;
        }

        placed.Add(rect with { xMax = rect.xMin + width });
    }

    /// <summary>All at once: each reaches to where its neighbours were placed, and not to where they have grown since.</summary>
    private static void StretchUpAndDown(List<PlacedRect> placed)
    {
        PlacedRect[] before = [.. placed];
        foreach (ref PlacedRect rect in CollectionsMarshal.AsSpan(placed))
        {
            if (!rect.stretchY) continue;
            float bottom = 0f, top = 1f;
            foreach (ref readonly PlacedRect other in before.AsSpan())
            {
                if (other.rect == rect.rect || !rect.SharesColumn(other)) continue;
                if (other.yMax <= rect.yMin) bottom = MathF.Max(bottom, other.yMax);
                if (other.yMin >= rect.yMax) top = MathF.Min(top, other.yMin);
            }

            (rect.yMin, rect.yMax) = (bottom, top);
        }
    }

    private static void StretchSideways(List<PlacedRect> placed)
    {
        int last = placed.FindLastIndex(static rect => rect.stretchX);
        if (last < 0) return;
        PlacedRect rect = placed[last];
        List<(float Start, float End)> gaps = FindGaps(placed.Where((other, i) => i != last && rect.SharesRow(other)));
        float centre = (rect.xMin + rect.xMax) * 0.5f;
        int own = gaps.FindIndex(gap => gap.Start - EPS <= centre && centre <= gap.End + EPS);
        (rect.xMin, rect.xMax) = own >= 0 ? gaps[own] : gaps.Count > 0 ? gaps.MaxBy(static gap => gap.End - gap.Start) : (0f, 1f);
        placed[last] = rect;
    }

    private static List<(float Start, float End)> FindGaps(IEnumerable<PlacedRect> taken)
    {
        var gaps = new List<(float Start, float End)>();
        float end = 0f;
        foreach (PlacedRect rect in taken.OrderBy(static rect => rect.xMin))
        {
            if (rect.xMin > end + EPS) gaps.Add((end, rect.xMin));
            end = MathF.Max(end, rect.xMax);
        }

        if (end < 1f - EPS) gaps.Add((end, 1f));
        return gaps;
    }

    /// <summary>Where an element stands, in shares of the parent.</summary>
    private record struct PlacedRect(float xMin, float xMax, float yMin, float yMax, RectTransform rect, bool stretchY, bool stretchX)
    {
        public readonly bool SharesColumn(in PlacedRect other) => HorizontalOverlap(xMin, xMax, other.xMin, other.xMax);

        public readonly bool SharesRow(in PlacedRect other) => VerticalOverlap(yMin, yMax, other.yMin, other.yMax);

        public readonly void Apply()
        {
            rect.AnchorMin = new Vector2(xMin, yMin);
            rect.AnchorMax = new Vector2(xMax, yMax);
            rect.SetOffsets(Vector2.Zero, Vector2.Zero);
        }
    }

    /// <summary>What an element asks for, in shares of the parent.</summary>
    public sealed class StretchData
    {
        public RectTransform? Rect;

        /// <summary>Only the way between them counts, as its width.</summary>
        public Vector2 XMinMax;

        /// <summary>Its lower and its upper edge.</summary>
        public Vector2 YMinMax;

        /// <summary>Up and down to its neighbours.</summary>
        public bool StretchYWhenPossible = true;

        /// <summary>Into the gap that it stands in. Only the last element that may do so does.</summary>
        public bool StretchXWhenPossible;
    }
}
