/*
 * Builds outlines from contours written as text and compares their areas with ones worked out by
 * hand. Draw feeds the points to a pen, either an OutlineBuilder or a RimPen in front of one,
 * Build turns them into curves, and AreaOf sums those up. DrawnInterfaceTests uses AreaOf too, to
 * know how many pixels a letter should cover.
 */
using System.Numerics;
using Korvalo.Engine.UI.Painting;

namespace Korvalo.Engine.Tests.UI.Painting;

public sealed class OutlineTests
{
    private const string Square = "0,0 0,4 4,4 4,0";
    private const string TurnedSquare = "0,0 4,0 4,4 0,4";

    /// <summary>What the shader adds up must be the area, however contours overlap.</summary>
    [Theory]
    [InlineData(16f, false, Square)]
    [InlineData(16f, false, TurnedSquare)]
    [InlineData(28f, false, Square, "2,2 2,6 6,6 6,2")]
    [InlineData(16f, false, Square, Square)]
    [InlineData(12f, false, Square, "1,1 3,1 3,3 1,3")]
    [InlineData(16f, false, Square, "1,1 1,3 3,3 3,1")]
    [InlineData(12f, true, Square, "1,1 1,3 3,3 3,1")]
    [InlineData(8f, false, "0,0 4,4 4,0 0,4")]
    public void OverlappingContoursCountOnce(float area, bool isEvenOdd, params string[] contours)
    {
        // Two squares of 16 that share 4 give 28. An inner square turned the other way cuts a
        // hole, 16 - 4 = 12, while one turned the same way needs the even-odd rule for that. The
        // crossed contour is two triangles of 4, whose opposite turns must not cancel out.
        var builder = new OutlineBuilder();
        foreach (string contour in contours) Draw(builder, contour);
        Assert.Equal(area, AreaOf(builder.Build(isEvenOdd)), 0.001f);
    }

    [Fact]
    public void CurvesKeepTheirArea()
    {
        var builder = new OutlineBuilder();
        builder.MoveTo(new Vector2(-1f, 0f));
        builder.CurveTo(new Vector2(0f, 2f), new Vector2(1f, 0f));
        builder.CurveTo(new Vector2(0f, -2f), new Vector2(-1f, 0f));
        // An arch of a parabola fills two thirds of its box: 2/3 * 2 wide * 1 high = 4/3, and
        // there are two of them.
        Assert.Equal(8f / 3f, AreaOf(builder.Build()), 0.01f);
    }

    [Theory]
    [InlineData(Square, 36f)]
    [InlineData("0,0 0,4 2,4 2,2 4,2 4,0", 32f)]
    public void RimsReachAllAroundWithPointedCorners(string contour, float area)
    {
        var builder = new OutlineBuilder();
        Draw(new RimPen(builder, 1f), contour);
        // The 4 by 4 square grows by 1 on each side to 6 by 6 = 36; rounded corners would give
        // less. In the second contour the 2 by 2 notch moves but keeps its size, so 36 - 4 = 32.
        Assert.Equal(area, AreaOf(builder.Build()), 0.001f);
    }

    private static void Draw(IContourPen pen, string contour)
    {
        Vector2[] points = [.. contour.Split(' ').Select(pair => pair.Split(',')).Select(pair => new Vector2(float.Parse(pair[0]), float.Parse(pair[1])))];
        pen.MoveTo(points[0]);
        foreach (Vector2 point in points.Skip(1)) pen.LineTo(point);
        pen.Close();
    }

    internal static float AreaOf(Outline outline)
    {
        const int Steps = 32;
        float area = 0f;
        foreach (OutlineCurve curve in outline.Curves)
        {
            float height = (curve.End.Y - curve.Start.Y) / Steps;
            // Adds the strip between the curve and x = 0, signed by Way and by the direction in y,
            // so that left and right sides leave the area between them. Sampling mid-step is exact
            // on straight lines and merely close on curves, hence the wider tolerance in
            // CurvesKeepTheirArea.
            for (int step = 0; step < Steps; step++) area += curve.Way * height * curve.XAt(curve.Start.Y + (step + 0.5f) * height);
        }

        return area;
    }
}
