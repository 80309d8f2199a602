using Korvalo.Engine.UI.Painting;

namespace Korvalo.Engine.UI.Text;

/// <summary>Draws the outline of a letter from the points that its font has for it.</summary>
internal static class GlyphTracer
{
    /// <param name="rim">How much wider it is all around, in heights of the type as the points are.</param>
    public static Outline Trace(List<GlyphPoint> points, float rim)
    {
        var builder = new OutlineBuilder();
        IContourPen pen = rim > 0f ? new RimPen(builder, rim) : builder;
        for (int first = 0, i = 0; i < points.Count; i++)
        {
            if (!points[i].EndsContour) continue;
            TraceContour(pen, points, first, i - first + 1);
            first = i + 1;
        }

        return builder.Build();
    }

    /// <summary>Between two points beside the curve lies one on it that isn't written down.</summary>
    private static void TraceContour(IContourPen pen, List<GlyphPoint> points, int first, int count)
    {
        GlyphPoint start = points[first];
        GlyphPoint last = points[first + count - 1];
        if (start.IsOnCurve) pen.MoveTo(start.Position);
        else pen.MoveTo(last.IsOnCurve ? last.Position : (start.Position + last.Position) * 0.5f);

        for (int i = start.IsOnCurve ? 1 : 0; i < count; i++)
        {
            GlyphPoint point = points[first + i];
            GlyphPoint next = points[first + (i + 1) % count];
            if (point.IsOnCurve) pen.LineTo(point.Position);
            else if (next.IsOnCurve) pen.CurveTo(point.Position, next.Position);
            else pen.CurveTo(point.Position, (point.Position + next.Position) * 0.5f);
        }

        pen.Close();
    }
}
