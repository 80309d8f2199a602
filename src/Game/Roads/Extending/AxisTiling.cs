/*
 * Lengthens a mesh along one axis by splitting it at two cut planes and laying the parts down
 * again, with the middle repeated. BuildTiledMesh is the way in: the constructor measures bounds
 * and cuts on the source, then Build counts the copies, splits the current mesh, lays the parts
 * into a TiledRun and welds or tidies the result. Measuring on the source keeps the planes in
 * place while one axis after another is extended. The split adds corners to the current mesh, so
 * whatever is indexed by its corners must be made afterwards. Errors in the notes go with a null
 * mesh; warnings alone don't stop the build.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using static Korvalo.Game.Roads.Extending.MeshExtender;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Makes a mesh longer along one axis: a piece at the start, copies of the middle, and a piece at the end.</summary>
internal sealed class AxisTiling
{
    private const string Name = nameof(MeshExtender);
    /// <summary>
    /// Holds for both size modes. The vertex limit in Build may lower the count further.
    /// </summary>
    private const int MAX_COPIES = 512;

    /// <summary>In metres: the shortest middle.</summary>
    private const float MIN_PERIOD = 0.0001f;

    /// <summary>In metres: corners as near along the axis are in one row.</summary>
    private const float ROW_TOLERANCE = 0.0001f;

    private readonly AxisPlan _axis;
    private readonly OutputSettings _output;
    private readonly RunNotes _notes;

    /// <summary>Of the source, before any axis was extended.</summary>
    private readonly Bounds _sourceBounds;

    /// <summary>
    /// Places along the axis in the source's own coordinates; splitting, clipping and IsOn all
    /// compare corners with them.
    /// </summary>
    private readonly AxialCuts _cuts;

    private AxisTiling(AxisPlan axis, OutputSettings output, Mesh source, RunNotes notes)
    {
        (_axis, _output, _notes) = (axis, output, notes);
        _sourceBounds = Bounds.Of(CollectionsMarshal.AsSpan(source.Vertices));
        _cuts = ResolveSectionCuts(source.Vertices, axis, _sourceBounds);
    }

    private AxisSettings Settings => _axis.Settings;

    /// <summary>Where a mesh has corners along an axis, each row once, from low to high.</summary>
    public static List<float> AxialVertexRows(IReadOnlyCollection<Vector3> positions, int axisIndex)
    {
        var rows = new List<float>();
        foreach (float place in positions.Select(position => position[axisIndex]).Order())
        {
            // Compares with the corner that opened the row, not with the one just before, so a row
            // can't creep along a dense mesh. Places 0, 0.00008 and 0.00016 give two rows, at 0
            // and 0.00016. This needs the ascending order.
            if (rows.Count == 0 || place > rows[^1] + ROW_TOLERANCE) rows.Add(place);
        }

        return rows;
    }

    /// <param name="source">As it was before any axis was extended: cuts and steps are measured there.</param>
    /// <param name="current">As it is now. It gets new corners where it is cut.</param>
    /// <returns>None where it can't be extended; the notes say why.</returns>
    public static Mesh? BuildTiledMesh(Mesh source, Mesh current, AxisPlan axis, OutputSettings output, RunNotes notes)
    {
        if (current.Vertices.Count == 0) return null;
        var tiling = new AxisTiling(axis, output, source, notes);
        TileStats stats = default;
        Mesh? mesh = tiling.Build(current, ref stats);
        // Noted whether or not the build worked. After a failure the stats are still the default
        // ones, with 0 copies.
        notes.Axes.Add((axis.Axis, tiling._cuts, tiling.AnalyzeSeam(source.Vertices), stats));
        return mesh;
    }

    private static AxialCuts ResolveSectionCuts(List<Vector3> positions, AxisPlan axis, Bounds bounds)
    {
        AxisSettings settings = axis.Settings;
        List<float> rows = AxialVertexRows(positions, axis.Index);
        (float min, float max) = (bounds.Min[axis.Index], bounds.Max[axis.Index]);
        // Distances are measured inwards from the bounds: from 0 to 10 with sections of 2 and 3,
        // the cuts lie at 2 and 7. Sections that are too long make the cuts cross, which gives a
        // negative BandLength that Build turns away.
        if (settings.sectionMode == SectionMode.ByDistance || rows.Count == 0)
            return new AxialCuts(min + settings.startSectionLength, max - settings.endSectionLength, min, max, rows.Count);

        // With rows at 0, 1, 4 and 5 and one ignored at each side, the cuts lie at 1 and 4.
        // Ignoring more rows than there are stops at the outermost row instead of running out of
        // the list.
        int last = rows.Count - 1, first = Math.Min(settings.IgnoredStartRows, last), end = Math.Max(0, last - settings.IgnoredEndRows);
        // A row is stored at its lowest corner, which may lie slightly below max. With nothing
        // ignored at the end the cut therefore takes max itself, so that the middle reaches the
        // true end.
        return new AxialCuts(first == 0 ? min : rows[first], end == last ? max : rows[end], min, max, rows.Count);
    }

    /// <summary>Whether the middle ends with the same corners as it begins with.</summary>
    private string AnalyzeSeam(List<Vector3> positions)
    {
        if (_cuts.BandLength <= MIN_PERIOD) return $"No repeatable middle along {_axis.Axis}.";
        float tolerance = _output.weldTolerance;
        Vector3 period = Along(_cuts.BandLength);
        Vector3[] starts = [.. positions.Where(position => IsOn(position, _cuts.Start))];
        IEnumerable<Vector3> lasts = positions.Where(position => IsOn(position, _cuts.End));
        HashSet<(long, long, long)> ends = [.. lasts.Select(end => BoxClusterBuilder.Quantize(end, tolerance))];
        if (starts.Length > 0 && ends.Count > 0)
        {
            // Moves each start corner on by one period and looks for an end corner with the same
            // quantized place. If 6 of 8 find one, the text says 6/8 and warns of a seam.
            int matches = starts.Count(start => ends.Contains(BoxClusterBuilder.Quantize(start + period, tolerance)));
            return $"{matches}/{starts.Length} seam verts match — {(matches == starts.Length ? "tiles cleanly" : "visible seam likely")}.";
        }

        return Settings.HasSections
            ? "No vertices sit on the cut planes — nudge the start/end section lengths onto the real edge loops."
            : $"No flat end ring found along {_axis.Axis} — the source's ends don't sit on one plane, so copies cannot meet cleanly.";
    }

    private Mesh? Build(Mesh current, ref TileStats stats)
    {
        float period = _cuts.BandLength;
        // Put as a negation so that NaN is turned away too, along with cuts that meet or cross.
        if (!(period > MIN_PERIOD))
        {
            ReportUnrepeatable(current);
            return null;
        }

        int copies = ResolveCopyCount(period, out float clipSpan);
        // The cast to long matters: 512 copies of 5 million corners would overflow an int and slip
        // past the limit. Once the count is lowered the copies can no longer fill the wanted span,
        // so clipSpan goes back to -1 and they are laid whole.
        if ((long)copies * current.Vertices.Count > MeshSlicer.MAX_VERTICES)
        {
            (copies, clipSpan) = (Math.Max(1, MeshSlicer.MAX_VERTICES / current.Vertices.Count), -1f);
            _notes.Warnings.Add($"{Name}: {_axis.Axis} clamped to {copies} copies to stay under {MeshSlicer.MAX_VERTICES} vertices.");
        }

        (List<int>[] start, List<int>[] band, List<int>[] end, string report) = SplitIntoSections(current);
        // The planes can enclose a stretch without faces, such as the gap between two loose parts.
        // Faces that cross it are cut and do count.
        if (CountTriangles(band) == 0)
        {
            _notes.Errors.Add($"{Name}: no triangles fall between the {_axis.Axis} cut planes, so there is nothing to repeat. Shrink the start/end sections.");
            return null;
        }

        bool hasEnds = CountTriangles(start) + CountTriangles(end) > 0;
        if (clipSpan >= 0f && hasEnds && _axis.Size < _cuts.CapLength - MIN_PERIOD) WarnOfOverlap();
        float step = ResolveCrossStep();
        // The stats passed in carry the wanted span, or -1. Those handed back further down carry
        // the length that was measured.
        TiledRun run = LayDown(current, start, band, end, new TileStats(copies, period, step, clipSpan, report));
        if (_output.seams == SeamMode.Weld && (copies > 1 || hasEnds))
        {
            // Has to follow the split, which added corners on the planes; the flags go by the
            // corner's index in the current mesh. A single copy without end pieces has no seam and
            // doesn't come here.
            bool[] isOnSeam = [.. current.Vertices.Select(position => IsOn(position, _cuts.Start) || IsOn(position, _cuts.End))];
            SeamWeld.WeldSeams(run, isOnSeam, _output.weldTolerance, sharesShading: !_output.recalculateNormals);
        }
        else if (clipSpan >= 0f)
        {
            // Clipping takes triangles away but leaves their corners behind. Whole copies have
            // nothing clipped and skip this.
            MeshCompaction.DropUnreferencedVertices(run.Mesh);
        }

        // A mesh without normals gets them after the weld, so that they are worked out on the
        // joined corners.
        if (run.Mesh.Normals.Count == 0) run.Mesh.RecalculateNormals();
        run.Mesh.RecalculateBounds();
        stats = new TileStats(copies, period, step, run.Mesh.Bounds.Size[_axis.Index], report);
        return run.Mesh;
    }

    /// <param name="wanted">Its span is the length that the copies fill exactly, or less than 0 for whole ones.</param>
    private TiledRun LayDown(Mesh current, List<int>[] start, List<int>[] band, List<int>[] end, in TileStats wanted)
    {
        var run = new TiledRun(current, wanted.Copies + 2);
        (float period, float step) = (wanted.Period, wanted.Step);
        float span = wanted.Span >= 0f ? wanted.Span : wanted.Copies * period;
        // By how much the middle grows; negative where it shrinks. With a period of 2 and a span
        // of 7 it is 5: Positive moves the end piece by 5, Negative the start piece by -5, and
        // otherwise each moves 2.5 outwards.
        float extra = span - period;
        float shift = Settings.direction switch { Direction.Positive => 0f, Direction.Negative => -extra, _ => -extra / 2f };

        // The end pieces stand as high as the copies beside them, whatever is cut off those.
        int last = wanted.Copies - 1;
        (int lowest, int highest) = Settings.direction == Direction.Negative ? (last, 0) : (0, last);
        // The start piece takes its height from the copy next to it. Under Negative that is the
        // last one laid: of three copies with a step of 0.5 it has multiplier -2, so the start
        // piece is shifted by -1 along the step axis.
        run.LayDown(start, GetWay(shift, CopyMultiplier(lowest, wanted.Copies)));

        // Marks where the start piece ends in each list of triangles, so that the clipping below
        // can begin after it.
        int[] firsts = [.. run.Mesh.SubMeshes.Select(static triangles => triangles.Count)];
        (bool closesStarts, bool closesEnds) = FindWallsBetweenSteps(current, step);
        for (int i = 0; i < wanted.Copies; i++)
        {
            float place = CopyMultiplier(i, wanted.Copies);
            Vector3 way = GetWay(period * place, place);
            run.LayDown(band, way);
            // The outermost copies are left out here, as the start and end pieces laid outside
            // this loop close them.
            if (closesStarts && i != lowest) run.LayDown(start, way);
            if (closesEnds && i != highest) run.LayDown(end, way);
        }

        if (wanted.Span >= 0f)
        {
            float low = _cuts.Start + shift;
            // Cuts off what the copies have too much, on the side they grow towards, or on both
            // when centred. Four copies of 2 for a span of 7 lose 1 at one side, or 0.5 at each.
            // The end piece is laid after this, so it stays whole.
            if (Settings.direction != Direction.Negative) run.ClipTrianglesToHalfSpace(_axis.Index, low + span, keepBelow: true, firsts);
            if (Settings.direction != Direction.Positive) run.ClipTrianglesToHalfSpace(_axis.Index, low, keepBelow: false, firsts);
        }

        run.LayDown(end, GetWay(extra + shift, CopyMultiplier(highest, wanted.Copies)));
        return run;

        Vector3 GetWay(float distance, float steps)
        {
            Vector3 way = Along(distance);
            // Added rather than set: the step axis may be the tiled axis itself, where step is 0
            // and setting it would wipe out the distance.
            way[(int)Settings.stepAxis] += step * steps;
            return way;
        }
    }

    /// <summary>
    /// Copies that stand higher or lower than their neighbours don't cover each other's ends, so each keeps the faces that close it. Only where these
    /// are all there is of an end piece; one that has any length stands at the end of the run alone.
    /// </summary>
    private (bool Start, bool End) FindWallsBetweenSteps(Mesh current, float step)
    {
        if (step == 0f) return default;
        var room = Bounds.Of(CollectionsMarshal.AsSpan(current.Vertices));
        // A mesh that doesn't reach past a cut has nothing beyond it but faces in the plane
        // itself. With cuts at 0 and 4, corners from 0 to 4 give true for both; corners from -1 to
        // 4 give true for End alone.
        return (room.Min[_axis.Index] >= _cuts.Start - MeshSlicer.PlaneTolerance, room.Max[_axis.Index] <= _cuts.End + MeshSlicer.PlaneTolerance);
    }

    /// <summary>Where a copy lies, in lengths of the middle.</summary>
    private float CopyMultiplier(int index, int count) => Settings.direction switch
    {
        Direction.Positive => index,
        Direction.Negative => -index,
        _ => index - (count - 1) / 2f,
    };

    /// <param name="clipSpan">The length that they have to fill exactly, or -1 for whole copies.</param>
    private int ResolveCopyCount(float period, out float clipSpan)
    {
        clipSpan = -1f;
        // Counted copies stay whole, as clipSpan is still -1 here. A count below 1 gives one copy.
        if (Settings.sizeMode == SizeMode.ByCount) return Math.Clamp(_axis.Copies, 1, MAX_COPIES);
        float span = MathF.Max(0f, _axis.Size - _cuts.CapLength);
        // Rounds up to enough copies to cover the span: 7 with a period of 2 gives 4. The 0.0001
        // absorbs rounding, so that a span of 6.0001 takes 3 copies and not a fourth for a sliver.
        // A span shorter than the period still gets one copy, which is clipped.
        float copies = MathF.Max(1f, MathF.Ceiling((span - period) / period - 0.0001f) + 1f);
        // Compared before the cast, as a long size over a tiny period might not fit an int.
        // Clamped copies stay whole, so the run ends short of the size asked for.
        if (copies > MAX_COPIES)
        {
            _notes.Warnings.Add($"{Name}: {_axis.Axis} asked for {copies:0} copies, clamped to {MAX_COPIES}.");
            return MAX_COPIES;
        }

        clipSpan = span;
        return (int)copies;
    }

    private float ResolveCrossStep()
    {
        if (Settings.stepMode == StepMode.SameHeight) return 0f;
        if (Settings.stepAxis == _axis.Axis)
        {
            _notes.Warnings.Add($"{Name}: {_axis.Axis} has its step axis set to the axis it tiles, which would only change the spacing. "
                + "Stepping ignored — pick a different step axis.");
            return 0f;
        }

        // Taken from the source, so that extending another axis first doesn't make the steps
        // higher.
        float size = _sourceBounds.Size[(int)Settings.stepAxis];
        // A source 0.5 high with TopBounds puts three Positive copies at 0, 0.5 and 1; LowerBounds
        // leads down by the same amounts.
        return Settings.stepMode switch { StepMode.TopBounds => size, StepMode.LowerBounds => -size, _ => Settings.stepDistance };
    }

    private (List<int>[] Start, List<int>[] Band, List<int>[] End, string Report) SplitIntoSections(Mesh mesh)
    {
        HashSet<(int, int, int)> uncovered = EndWalls.FindUncoveredEndWalls(mesh, _axis.Index, _cuts);
        int count = mesh.SubMeshes.Count, startCuts = 0, endCuts = 0;
        var (start, band, end) = (new List<int>[count], new List<int>[count], new List<int>[count]);
        // One cache for each plane, shared by all lists of triangles, so that faces in different
        // lists can use the same new corner where they share a cut edge.
        Dictionary<(int, int), int> startCache = [], endCache = [];
        for (int i = 0; i < count; i++)
        {
            List<int[]> first = [], rest = [], middle = [], last = [];
            // Pairs of triangles are joined before the cuts, and FanInto turns the cut faces back
            // into triangles.
            List<int[]> faces = QuadJoiner.JoinQuads(mesh, mesh.SubMeshes[i], _axis.Index);
            startCuts += MeshSlicer.SplitAtPlane(mesh, faces, _axis.Index, _cuts.Start, startCache, first, rest, coplanarBelow: true, uncovered);
            // Splits what the first cut left over, which relies on Start lying before End, as
            // Build has checked. The two coplanarBelow values send faces that lie in a plane
            // outwards to the end pieces; in the middle they would be repeated inside the run.
            endCuts += MeshSlicer.SplitAtPlane(mesh, rest, _axis.Index, _cuts.End, endCache, middle, last, coplanarBelow: false, uncovered);
            MeshSlicer.FanInto(first, start[i] = []);
            MeshSlicer.FanInto(middle, band[i] = []);
            MeshSlicer.FanInto(last, end[i] = []);
        }

        string report = $"start {CountTriangles(start)} tris · middle {CountTriangles(band)} · end {CountTriangles(end)}";
        if (startCuts + endCuts > 0) report += $" · {startCuts}/{endCuts} faces cut on the start/end plane";
        return (start, band, end, report);
    }

    private static int CountTriangles(List<int>[] section) => section.Sum(static triangles => triangles.Count) / 3;

    /// <summary>
    /// Uses the weld tolerance, so the seam report and the weld agree on which corners lie on a
    /// plane.
    /// </summary>
    private bool IsOn(Vector3 position, float plane) => MathF.Abs(position[_axis.Index] - plane) <= _output.weldTolerance;

    private Vector3 Along(float distance)
    {
        Vector3 way = Vector3.Zero;
        way[_axis.Index] = distance;
        return way;
    }

    private void WarnOfOverlap() => _notes.Warnings.Add(
        string.Create(CultureInfo.InvariantCulture, $"{Name}: {_axis.Axis} size {_axis.Size} is shorter than the two end pieces together ({_cuts.CapLength}), ")
        + "so they will overlap. Trim the sections or ask for more length.");

    private void ReportUnrepeatable(Mesh mesh)
    {
        // The order of the cases counts. Without sections the middle is the whole mesh, so a lack
        // of size is to blame; the other two blame the ignored rows or the section lengths.
        string message = Settings switch
        {
            { HasSections: false } => $"{Name}: '{mesh.Name}' has no measurable size along {_axis.Axis}, so there is no repeat to lay down.",
            { sectionMode: SectionMode.ByVertices } => $"{Name}: ignoring {Settings.IgnoredStartRows} + {Settings.IgnoredEndRows} vertex rows leaves "
                + $"no middle to repeat out of the {_cuts.Rows} rows '{mesh.Name}' has along {_axis.Axis}.",
            _ => string.Create(CultureInfo.InvariantCulture, $"{Name}: start ({Settings.startSectionLength}) + end ({Settings.endSectionLength}) sections leave ")
                + string.Create(CultureInfo.InvariantCulture, $"no middle to repeat out of the {_cuts.Max - _cuts.Min} the source spans along {_axis.Axis}."),
        };
        _notes.Errors.Add(message);
    }
}
