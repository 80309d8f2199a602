/*
 * Builds the mesh of a body spanned between a top and a bottom ring of corners: sides between the
 * rings and an end over each. The constructor pairs the rings corner by corner and settles into
 * how many columns and rows the sides are cut. GenerateWeb then gathers sides and ends in one
 * body, and only after that colours it, applies the size curve and finishes it. Sides and ends
 * place their border points by the same splits, so a change to these must reach both or their
 * edges no longer meet.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Terrain.Generator;

namespace Korvalo.Game.Terrain.Lofts;

/// <summary>Spans sides between the corners of a sculpted body.</summary>
public sealed class WebBuild
{
    /// <summary>
    /// Caps columns, rows and loops alike, as all of them come from CountSpans.
    /// </summary>
    private const int MostSpans = 256;

    /// <summary>In metres. What is lower has no sides.</summary>
    private const float Lowest = 0.0001f;

    /// <summary>The share of a side over which bumps begin, so that its edges stay straight.</summary>
    private const float WEB_NOISE_ROLLOFF = 0.1f;

    private readonly WebPlan _plan;
    private readonly SurfaceShape _shape;
    private readonly SurfaceBody _body = new();
    /// <summary>
    /// As long as the bottom ring, and paired with it by index: corner i here stands over corner i
    /// there.
    /// </summary>
    private readonly Vector3[] _top;
    private readonly Vector3[] _bottom;

    /// <summary>In metres: how long an edge of a triangle is to be.</summary>
    private readonly float _span;

    /// <summary>
    /// The greatest distance between paired corners, so it is 0 only where the rings coincide.
    /// </summary>
    private readonly float _height;

    /// <summary>Into how many parts each side is divided.</summary>
    private readonly int[] _splits;

    /// <summary>The same from top to bottom.</summary>
    private readonly int _rows = 1;

    private WebBuild(WebPlan plan)
    {
        (_plan, _shape) = (plan, plan.Surface);
        List<float> places = WebCage.WebRingParameters(plan.TopOffsets.Length, plan.BottomOffsets.Length);
        _top = [.. places.Select(place => WebCage.WebRingPoint(plan, isTop: true, place))];
        _bottom = [.. places.Select(place => WebCage.WebRingPoint(plan, isTop: false, place))];
        // The longer of the top and bottom edge counts, so a side that narrows to a point at one
        // ring is still divided by its wide edge.
        float[] widths = [.. _top.Select((_, i) => MathF.Max(Vector3.Distance(_top[i], _top[After(i)]), Vector3.Distance(_bottom[i], _bottom[After(i)])))];
        _height = _top.Zip(_bottom, Vector3.Distance).Max();
        float longest = MathF.Max(widths.Max(), _height);
        // Each step of density halves the span: 8 m at density 3 gives 1 m. A body without size
        // gets a huge span, which leaves one part everywhere.
        _span = longest > Lowest ? longest / (1 << _shape.Density) : float.MaxValue;

        // A fine end needs points along its whole border, so it divides all sides, even those that
        // are plain themselves.
        bool hasFineEnds = plan.IsActive(WebPlan.WEB_FACE_TOP) || plan.IsActive(WebPlan.WEB_FACE_BOTTOM);
        bool[] isFine = [.. widths.Select((_, i) => plan.IsActive(WebPlan.WEB_FACE_SIDE0 + i))];
        _splits = [.. widths.Select((width, i) => hasFineEnds || isFine[i] ? CountSpans(width) : 1)];
        // One fine side sets the rows for all, because neighbours share their upright edges and
        // need points at the same heights there.
        if (isFine.Contains(true)) _rows = CountSpans(_height);
        if (_splits.Length != 4) return;

        // Opposite sides match, so that the ends can be grids.
        _splits[0] = _splits[2] = Math.Max(_splits[0], _splits[2]);
        _splits[1] = _splits[3] = Math.Max(_splits[1], _splits[3]);
    }

    /// <returns>None where nothing of it is wanted.</returns>
    public static Mesh? GenerateWeb(WebPlan plan)
    {
        var web = new WebBuild(plan);
        web.AddSides();
        if (plan.Surface.Sides.HasFlag(BoxSides.Top)) web.AddEnd(web._top, WebPlan.WEB_FACE_TOP);
        // Without height the bottom would lie in the same place as the top.
        if (web._height > Lowest && plan.Surface.Sides.HasFlag(BoxSides.Bottom)) web.AddEnd(web._bottom, WebPlan.WEB_FACE_BOTTOM);
        if (web._body.Triangles.Count == 0) return null;

        plan.Surface.Colours.MakeVertexColors(web._body);
        SizeAlong.ApplySizeCurveAlongZ(web._body, plan.Surface);
        return SurfaceBuild.Finish(web._body, plan.Surface.Tiles, plan.Surface.IsCentred, "WebMesh");
    }

    /// <summary>How many cells it would have.</summary>
    public static float CountCells(WebPlan plan)
    {
        var web = new WebBuild(plan);
        // Needs only the constructor, no vertices. Both ends count, drawn or not. Four sides of 8
        // columns and 2 rows give 32 * 2 + 2 * 64 = 192.
        float around = web._splits.Sum(), ends = web._splits.Length == 4 ? web._splits[0] * (float)web._splits[1] : around * web.CountLoops(web._top);
        return around * web._rows + 2f * ends;
    }

    private int After(int corner) => (corner + 1) % _top.Length;

    /// <summary>
    /// Never below 1, so callers can divide by it. Halves round to the even number: 2.5 spans
    /// become 2.
    /// </summary>
    private int CountSpans(float length) => (int)Math.Clamp(MathF.Round(length / _span), 1f, MostSpans);

    private int CountLoops(Vector3[] ring)
    {
        Vector3 middle = ring.Aggregate(Vector3.Add) / ring.Length;
        return CountSpans(ring.Max(corner => Vector3.Distance(corner, middle)));
    }

    private void AddSides()
    {
        Vector3 middle = (_top.Aggregate(Vector3.Add) + _bottom.Aggregate(Vector3.Add)) / (2f * _top.Length);
        float along = 0f;
        for (int i = 0; i < _top.Length; i++)
        {
            Vector3 outward = ((_top[i] + _top[After(i)]) / 2f - middle) with { Y = 0f };
            // The mean of both upright edges, so a side that closes at just one of them is still
            // drawn.
            float height = (Vector3.Distance(_top[i], _bottom[i]) + Vector3.Distance(_top[After(i)], _bottom[After(i)])) / 2f;
            bool isDrawn = height > Lowest && _shape.Sides.HasFlag(FindSide(outward));
            // A side left out still moves the pictures on, by its straight top edge; a drawn one
            // by its first row as sculpted.
            along += isDrawn ? AddSide(i, outward, along) : Vector3.Distance(_top[i], _top[After(i)]);
        }
    }

    private static BoxSides FindSide(Vector3 outward)
    {
        // On a tie z wins: an outward of (1, 0, 1) is North, and so is one of zero length.
        if (MathF.Abs(outward.Z) >= MathF.Abs(outward.X)) return outward.Z >= 0f ? BoxSides.North : BoxSides.South;
        return outward.X >= 0f ? BoxSides.East : BoxSides.West;
    }

    /// <param name="along">Metres around the body up to this side, so that pictures go on.</param>
    /// <returns>Its own metres.</returns>
    private float AddSide(int side, Vector3 outward, float along)
    {
        (int next, int slot) = (After(side), WebPlan.WEB_FACE_SIDE0 + side);
        Vector3 normal = WebFaces.PolygonNormal([_top[side], _top[next], _bottom[next], _bottom[side]]);
        // The order of the corners doesn't tell which way is out, so the direction from the middle
        // decides.
        if (Vector3.Dot(normal, outward) < 0f) normal = -normal;
        return AddGrid(_splits[side], _rows, along, normal, UvBasis.FromScaledY, (u, v) =>
        {
            Vector3 place = Vector3.Lerp(Vector3.Lerp(_top[side], _top[next], u), Vector3.Lerp(_bottom[side], _bottom[next], u), v);
            // Sculpting comes first, as the bumps are looked up at the place that it leads to.
            place += normal * WebLattice.WebDisplacementAt(_plan.Faces[slot], u, v);
            return _plan.WebFaceNoisy(slot) ? place + normal * (WebFaces.WebNoiseAt(_shape.Noise, place) * Window(u) * Window(v)) : place;
        });

        // 0 at both edges, so bumps can't part a side from its neighbours. The step is half done
        // at 0.05 and complete at 0.1.
        static float Window(float place) => Numbers.SmoothStep(MathF.Min(place, 1f - place) / WEB_NOISE_ROLLOFF);
    }

    private void AddEnd(Vector3[] ring, int slot)
    {
        Vector3 normal = WebFaces.PolygonNormal(ring);
        // Turns the top's normal upwards and the bottom's downwards.
        if (normal.Y >= 0f != (slot == WebPlan.WEB_FACE_TOP)) normal = -normal;
        var face = new WebEnd(_plan, ring, slot, normal);
        if (ring.Length == 4)
        {
            // Row 0 follows side 0 and the last row follows side 2 backwards, hence corner 3
            // before 2. This works only with equal splits on opposite sides.
            AddGrid(_splits[0], _splits[1], 0f, normal, UvBasis.FromScaledX,
                (u, v) => face.Place(Vector3.Lerp(Vector3.Lerp(ring[0], ring[1], u), Vector3.Lerp(ring[3], ring[2], u), v)));
        }
        else
        {
            AddLoops(ring, face, _plan.IsActive(slot) ? CountLoops(ring) : 1, normal);
        }
    }

    /// <summary>Loops of corners within each other, around the middle.</summary>
    private void AddLoops(Vector3[] ring, WebEnd face, int loops, Vector3 normal)
    {
        Vector3 middle = ring.Aggregate(Vector3.Add) / ring.Length;
        // Each side leaves out its last point, which the next one begins with, so the border has
        // as many points as the splits add up to.
        Vector3[] border = [.. ring.SelectMany((corner, i) => Enumerable.Range(0, _splits[i]).Select(part => Vector3.Lerp(corner, ring[After(i)], part / (float)_splits[i])))];
        // Taken from both rings, so that the pictures of top and bottom start from the same x and
        // z.
        Vector3 start = Vector3.Min(_top.Aggregate(Vector3.Min), _bottom.Aggregate(Vector3.Min)) with { Y = 0f };
        (Vector3 tangent, Vector3 bitangent) = WebFaces.PlaneBasis(normal);
        int first = _body.Vertices.Count, count = border.Length;
        for (int loop = 0; loop < loops; loop++)
        {
            foreach (Vector3 corner in border) Add(Vector3.Lerp(corner, middle, loop / (float)loops));
        }

        int last = Add(middle);
        for (int i = 0; i < count; i++)
        {
            int next = (i + 1) % count;
            // Quads join neighbouring loops, and triangles close the innermost one. With 3 loops
            // of 12 points from 0 on, quads start at 0 and 12, and the triangles join 24 to 35
            // with the middle, 36.
            for (int a = first; a + count < last; a += count) _body.AddQuadToward(a + i, a + next, a + count + next, a + count + i, normal);
            _body.AddTriToward(last - count + i, last - count + next, last, normal);
        }

        int Add(Vector3 place)
        {
            Vector3 point = face.Place(place), from = point - start;
            return _body.Add(point, _shape.Tiles.InColumn(new Vector2(Vector3.Dot(from, tangent) / _shape.Tiles.Width, Vector3.Dot(from, bitangent) / _shape.Tiles.Depth)));
        }
    }

    /// <param name="along">Metres that its pictures are shifted.</param>
    /// <returns>How long its first row is.</returns>
    private float AddGrid(int columns, int rows, float along, Vector3 normal, UvBasis basis, Func<float, float, Vector3> place)
    {
        int first = _body.Vertices.Count, width = columns + 1;
        var down = new float[width];
        float firstRow = 0f;
        for (int row = 0; row <= rows; row++)
        {
            float across = 0f;
            for (int column = 0; column <= columns; column++)
            {
                Vector3 point = place(column / (float)columns, row / (float)rows);
                // Measures to the vertex just added, and below to the one a row above, so pictures
                // follow the sculpted surface. Both count back from the end of the list: place
                // must not add vertices, and the new one is added last.
                if (column > 0) across += Vector3.Distance(point, _body.Vertices[^1]);
                if (row > 0) down[column] += Vector3.Distance(point, _body.Vertices[^width]);
                _body.Add(point, _shape.Tiles.InColumn(new Vector2((across + along) / _shape.Tiles.Width, down[column] / _shape.Tiles.Depth)), basis);
            }

            if (row == 0) firstRow = across;
        }

        for (int a = first; a < first + width * rows; a++)
        {
            // The last column has no cell to its right; a quad from there would reach into the
            // next row.
            if ((a - first) % width < columns) _body.AddQuadToward(a, a + 1, a + width + 1, a + width, normal);
        }

        return firstRow;
    }
}
