using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>A strip of land along a line of (z, y) points: a path, a bright edge and a cliff towards the camera.</summary>
public sealed class Track
{
    /// <summary>In metres, between two points that heights are read from.</summary>
    private const float FinestStep = 0.3f;

    /// <summary>In metres along the track: so far from a place the rock may reach it.</summary>
    private const float CliffMargin = 6f;

    private const int BandPoints = 100;

    /// <summary>In metres between two points of a band that bends.</summary>
    private const float BendStep = 0.5f;

    /// <summary>In metres along the track.</summary>
    private const float FacetLength = 2.2f;

    /// <summary>How the ground ends at a pit: metres beyond its edge, and down.</summary>
    private static readonly Vector2[] Face =
        [new(0.1f, 0.12f), new(0.25f, 0.7f), new(0.4f, 1.8f), new(0.7f, 3.6f), new(0.8f, 6f), new(1.3f, 9f), new(1.5f, 13f), new(2.4f, 19f), new(3.2f, 28f)];

    /// <summary>The same for a slab that something carries.</summary>
    private static readonly Vector2[] SlabFace = [new(0.03f, 0.34f)];

    private readonly Vector3[] _line;
    private readonly Vector3[] _spots;
    private readonly LandShape _shape = new();
    private readonly TrackShape _look;
    private readonly PiecePath? _route;
    private readonly LandShape _laid;

    /// <summary>A soft line through a few points.</summary>
    /// <param name="route">It is laid along this way, where there is one.</param>
    public Track((float Z, float Y)[] line, TrackShape shape, PiecePath? route = null)
    {
        (_look, _route) = (shape, route);
        Vector3[] knots = [.. line.Select(static point => new Vector3(0f, point.Y, point.Z))];
        _line = Curves.Even(knots, Math.Max(600, (int)((knots[^1].Z - knots[0].Z) / FinestStep)));
        _spots = Curves.Even(knots, Math.Max(2, (int)(LengthOf(_line) / shape.Step)));
        _laid = Build(_spots, shape);
    }

    /// <summary>Straight from point to point, with all their corners.</summary>
    /// <param name="isOpenBefore">A pit lies before its start.</param>
    /// <param name="isOpenAfter">A pit lies behind its end.</param>
    /// <param name="route">It is laid along this way, where there is one.</param>
    public Track(IReadOnlyList<Vector2> line, TrackShape shape, bool isOpenBefore, bool isOpenAfter, PiecePath? route = null)
    {
        (_look, _route) = (shape, route);
        _line = [.. line.Select(static point => new Vector3(0f, point.Y, point.X))];
        var spots = new List<Vector3>();
        if (isOpenBefore) spots.AddRange(FaceAt(_line[0], shape).Reverse().Select(point => _line[0] + new Vector3(0f, -point.Y, -point.X)));
        spots.Add(_line[0]);
        for (int i = 1; i < _line.Length; i++)
        {
            int steps = Math.Max(1, (int)MathF.Round(Vector3.Distance(_line[i - 1], _line[i]) / shape.Step));
            for (int step = 1; step <= steps; step++) spots.Add(Vector3.Lerp(_line[i - 1], _line[i], (float)step / steps));
        }

        if (isOpenAfter) spots.AddRange(FaceAt(_line[^1], shape).Select(point => _line[^1] + new Vector3(0f, -point.Y, point.X)));

        // Bridges end in a wall of their own.
        if (float.IsFinite(shape.GetThickness(spots[0].Z))) spots.Insert(0, spots[0]);
        if (float.IsFinite(shape.GetThickness(spots[^1].Z))) spots.Add(spots[^1]);
        _spots = [.. spots];
        _laid = Build(_spots, shape);
    }

    public Mesh ToMesh(ColourScheme colours, float sharp = 34f) => _laid.ToMesh("track", colours, sharp);

    /// <summary>One of so many pieces, from the start to the end.</summary>
    public Mesh ToMesh(ColourScheme colours, int piece, int pieceCount, float sharp = 34f) =>
        _laid.ToMesh("track", colours, sharp, piece, pieceCount);

    /// <summary>What wheels feel: the path alone, as smooth bands of a length that physics takes in quickly.</summary>
    public IEnumerable<Mesh> ToBands(float half) => ToBands([new Vector2(-half, 0f), new Vector2(half, 0f)]);

    /// <summary>What stops things that have left the path: the land behind it and the cliff, roughly.</summary>
    public IEnumerable<Mesh> ToSides(float half, TrackShape shape)
    {
        var cliff = TrackRow.Cliff(shape.Half, shape.Depth, shape.Bulge).Where(static (_, i) => i % 2 == 1).Reverse();
        return ToBands([.. shape.Back.Select(row => new Vector2(-shape.Half - row.X, -shape.Under - row.Y)).Reverse(), new Vector2(-half, -shape.Under)])
            .Concat(ToBands([new Vector2(half, -shape.Under), .. cliff.Select(row => new Vector2(row.X, -shape.Under - row.Drop))]));
    }

    /// <param name="across">Points from behind the track to the camera's side of it: metres to the side, and up from the path.</param>
    private IEnumerable<Mesh> ToBands(Vector2[] across)
    {
        Vector3[] line = _route is null ? _line : [.. RoundBends(_line, _route)];
        for (int from = 0; from + 1 < line.Length; from += BandPoints)
        {
            var band = new Mesh("band");
            foreach (Vector3 point in line.AsSpan(from, Math.Min(BandPoints + 1, line.Length - from)))
            {
                float thickness = _look.GetThickness(point.Z);
                foreach (Vector2 corner in across) band.Vertices.Add(Lay(point + new Vector3(EndAt(corner, thickness), 0f)));
            }

            for (int i = 0; i + across.Length < band.Vertices.Count; i++)
            {
                int next = i + across.Length;
                if (i % across.Length < across.Length - 1) band.Triangles.AddRange([i, next, i + 1, i + 1, next, next + 1]);
            }

            band.Apply();
            yield return band;
        }
    }

    /// <summary>Where something comes to stand that was planned beside a straight track.</summary>
    public Vector3 Lay(Vector3 planned) => _route?.Lay(planned) ?? planned;

    /// <summary>Lays what was built beside a straight track.</summary>
    public void Lay(Mesh mesh)
    {
        if (_route is null) return;
        for (int i = 0; i < mesh.Vertices.Count; i++)
        {
            mesh.Normals[i] = mesh.Normals[i].TurnAboutUp(HeadingAt(mesh.Vertices[i].Z));
            mesh.Vertices[i] = Lay(mesh.Vertices[i]);
        }

        mesh.Apply();
    }

    /// <summary>How far the track has turned there, in degrees.</summary>
    public float HeadingAt(float z) => _route?.GetHeading(z) ?? 0f;

    public float HeightAt(float z)
    {
        int next = FindNext(_line, z);
        (Vector3 before, Vector3 after) = (_line[Math.Max(0, next - 1)], _line[next]);
        float span = after.Z - before.Z;
        return span > 1e-6f ? float.Lerp(before.Y, after.Y, Math.Clamp((z - before.Z) / span, 0f, 1f)) : after.Y;
    }

    /// <summary>How thick its ground is where something passes below; infinitely elsewhere.</summary>
    public float GetThickness(float z) => _look.GetThickness(z);

    /// <summary>In degrees, over the length of a bike.</summary>
    public float SlopeAt(float z, float reach = 0.675f) =>
        MathF.Atan2(HeightAt(z + reach) - HeightAt(z - reach), 2f * reach) * Rotations.ToDegrees;

    /// <summary>The place of something that sticks out of the cliff.</summary>
    public Vector3 OnCliff(float z, float depth)
    {
        float y = HeightAt(z) - depth;
        float last = _spots.Length - 1;
        float from = FindNext(_spots, z - CliffMargin) / last;
        float to = FindNext(_spots, z + CliffMargin) / last;
        return new Vector3(_shape.FrontAt(y, z, from, to) - 0.1f, y, z);
    }

    /// <summary>Nothing solid hangs down where something passes below.</summary>
    private Vector2 EndAt(Vector2 corner, float thickness)
    {
        const float overhang = 0.9f;
        return -corner.Y <= thickness ? corner : new Vector2(Math.Clamp(corner.X, -_look.Half - overhang, _look.Half + overhang), -thickness);
    }

    /// <summary>Straight lines need more points where they are laid round bends, and over other ways.</summary>
    private IEnumerable<Vector3> RoundBends(Vector3[] line, PiecePath route)
    {
        yield return line[0];
        for (int i = 1; i < line.Length; i++)
        {
            (Vector3 from, Vector3 to) = (line[i - 1], line[i]);
            int steps = route.IsBent(from.Z, to.Z) || _look.IsOpenBelow(from.Z, to.Z) ? Math.Max(1, (int)MathF.Ceiling((to.Z - from.Z) / BendStep)) : 1;
            for (int step = 1; step <= steps; step++) yield return Vector3.Lerp(from, to, (float)step / steps);
        }
    }

    /// <summary>The first point of the line at or behind a place, or the last one.</summary>
    private static int FindNext(Vector3[] line, float z)
    {
        int low = 0;
        int high = line.Length - 1;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (line[middle].Z < z) low = middle + 1;
            else high = middle;
        }

        return low;
    }

    private LandShape Build(Vector3[] spots, TrackShape shape)
    {
        TrackRow[] rows = shape.Patch > 0f ? Cloth.GetRows(shape) : GetRows(shape);

        // What something passes under is closed from below.
        bool hasUnderside = shape.Underside.Count > 0;
        if (hasUnderside) rows = [.. rows, rows[0]];
        var cut = (TrackRow[])rows.Clone();

        var rings = new Vector3[spots.Length][];
        var facets = new (int Turn, Vector3 From, Vector3 To)[rows.Length];
        Array.Fill(facets, (int.MinValue, default, default));
        var ways = new float[spots.Length];
        for (int i = 0; i < spots.Length; i++)
        {
            if (i > 0) ways[i] = ways[i - 1] + Vector3.Distance(spots[i], spots[i - 1]);
            Vector3 lean = spots[Math.Min(i + 1, spots.Length - 1)] - spots[Math.Max(i - 1, 0)];
            var across = Vector3.Normalize(new Vector3(0f, lean.Z, -lean.Y));
            rings[i] = new Vector3[rows.Length];
            float thickness = hasUnderside ? shape.GetThickness(spots[i].Z) : float.PositiveInfinity;
            if (hasUnderside) TrackRow.Cut(rows.AsSpan(..^1), thickness, cut);
            for (int k = 0; k < rows.Length; k++) rings[i][k] = Corner(spots[i], across, ways[i], k, cut[k], shape, ref facets[k]);
            if (hasUnderside) CloseBelow(rings[i], rows, thickness);
            if ((i == 0 || i == spots.Length - 1) && float.IsFinite(thickness)) Flatten(rings[i]);
        }

        _shape.Skin(rings, isClosed: false, (i, k, _) => shape.Patch > 0f ? Cloth.PaintAt(k, rows[k], ways[i], shape.Patch) : PaintOf(spots, i, rows[k], shape));
        if (_shape.NormalOf((rows.Length - 1) * 2 * 3 + (TrackRow.CliffRows + 3) * 2).Y < 0f) _shape.Flip();

        if (shape.EdgeGlow > 0f) _shape.Glow = paint => paint == "edge" ? shape.EdgeGlow : 0f;

        // Under the overhanging edge little light comes from the sky.
        int size = rows.Length;
        _shape.Shade = point =>
            (point % size) switch { TrackRow.CliffRows - 1 => 0.62f, TrackRow.CliffRows - 2 => 0.85f, TrackRow.CliffRows => 0.9f, _ => 1f };
        return _route is null ? _shape : _shape.Move(_route.Lay);
    }

    /// <summary>How the ground ends at a place; over another way it is no deeper than the ground is thick.</summary>
    private static IEnumerable<Vector2> FaceAt(Vector3 edge, TrackShape shape)
    {
        float thickness = shape.GetThickness(edge.Z);
        return (shape.Bulge > 0f ? Face : SlabFace).TakeWhile(point => point.Y < thickness);
    }

    private static void Flatten(Vector3[] ring)
    {
        float bottom = ring.Min(static point => point.Y);
        for (int k = 0; k < ring.Length; k++) ring[k].Y = bottom;
    }

    /// <summary>All that the underside has cut off comes together at its two edges.</summary>
    private static void CloseBelow(Vector3[] ring, TrackRow[] rows, float thickness)
    {
        for (int k = TrackRow.CliffRows - 1; k >= 0; k--) if (rows[k].Drop > thickness && rows[k + 1].Drop > thickness) ring[k] = ring[k + 1];
        for (int k = TrackRow.CliffRows; k < rows.Length - 1; k++) if (rows[k].Drop > thickness && rows[k - 1].Drop > thickness) ring[k] = ring[k - 1];
        ring[^1] = ring[0];
    }

    private TrackRow[] GetRows(TrackShape shape)
    {
        float half = shape.Half;
        return
        [
            .. TrackRow.Cliff(half, shape.Depth, shape.Bulge),
            new(half + 0.4f, 0.3f, "edge", 0f),
            new(half + 0.36f, 0.07f, "edge", 0f),
            new(half + 0.2f, 0f, "turf", 0f),
            new(half * 0.62f, 0f, "path", 0f),
            new(-half * 0.66f, 0f, "turf", 0f),
            new(-half, 0f, "turf", 0f),
            .. shape.Back.Select((row, i) => new TrackRow(-half - row.X, row.Y, IsRock(shape.Back, i) ? "cliff" : "field", 0.7f)),
        ];
    }

    /// <summary>Round bends one sees the track from behind, where nobody sees a straight one.</summary>
    private bool IsRock(List<Vector2> back, int i)
    {
        if (_route is null) return false;
        Vector2 step = i + 1 < back.Count ? back[i + 1] - back[i] : back[i] - back[i - 1];
        return step.Y > step.X;
    }

    private static float LengthOf(Vector3[] line)
    {
        float length = 0f;
        for (int i = 1; i < line.Length; i++) length += Vector3.Distance(line[i], line[i - 1]);
        return length;
    }

    /// <param name="way">Metres from the track's start.</param>
    /// <param name="known">The facet of the place before, which is mostly the same one.</param>
    private static Vector3 Corner(Vector3 spot, Vector3 across, float way, int k, TrackRow row, TrackShape shape, ref (int Turn, Vector3 From, Vector3 To) known)
    {
        float drop = row.Drop;

        // The hem of the turf hangs in scallops.
        if (k == TrackRow.CliffRows && shape.Patch > 0f) drop += Cloth.GetScallop(way, shape.Hem);
        else if (k == TrackRow.CliffRows) drop += shape.Hem * MathF.Cos(way * 3.07f + 1.8f * Noise.Simplex(way * 0.7f, shape.Seed));

        // Broad facets, which don't begin at the same place in every layer.
        float facet = way / FacetLength + 0.4f * k;
        int turn = (int)facet;
        if (known.Turn != turn) known = (turn, Stir(k, turn, shape.Seed), Stir(k, turn + 1, shape.Seed));
        float fold = shape.Patch > 0f ? Cloth.GetFold(k, row.Drop, way, shape.Patch) : 0f;
        Vector3 stir = Vector3.Lerp(known.From, known.To, facet - turn) * (row.Wild * shape.Rough);
        Vector3 down = drop < 1f ? across : Vector3.UnitY;
        return new Vector3(row.X, spot.Y - shape.Under, spot.Z) - down * drop + stir * new Vector3(1.5f, 0.8f, 0.6f);
    }

    private static Vector3 Stir(int k, int turn, float seed)
    {
        float x = k * 1.9f + seed;
        float y = turn * 0.83f;
        return new Vector3(Noise.Simplex(x, y), Noise.Simplex(x + 31.7f, y), Noise.Simplex(x, y + 17.3f)) * 0.7f;
    }

    private static string PaintOf(Vector3[] spots, int i, TrackRow row, TrackShape shape)
    {
        Vector3 step = spots[i + 1] - spots[i];
        bool isSteep = MathF.Abs(step.Y) > 1.6f * MathF.Abs(step.Z);
        if (row.Paint != "cliff" && !isSteep) return row.Paint;

        // Darker layers wander through the rock.
        float deep = spots[i].Y * shape.Layers - row.Drop;
        return MathF.Sin(deep * 1.9f + shape.Seed) > 0.35f ? "cliff_dark" : "cliff";
    }
}
