using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Boxes that may lie askew, for roofs, braces and slanting boards.</summary>
public static partial class BoxClusterBuilder
{
    /// <summary>In metres: as thick as boxes should be that something fast runs into.</summary>
    public const float MIN_BOX_DEPTH = 0.3f;

    /// <summary>By so much a tilted box has to be smaller than an upright one.</summary>
    private const float TILT_GAIN = 0.05f;

    private const int MAX_FACE_CANDIDATES = 12;
    private const int MAX_EDGE_CANDIDATES = 24;

    /// <summary>Directions that differ less count as one.</summary>
    private const float DIRECTION_SNAP = 0.002f;

    /// <summary>In degrees: triangles that face the same way but for this belong to one side.</summary>
    private const float ORIENTATION_ANGLE = 20f;

    private const int MAX_ORIENTATION_GROUPS = 32;

    /// <summary>In metres: so far a box may stick out of another one and still lie within it.</summary>
    private const float CONTAINMENT_SLACK = 0.002f;

    /// <summary>What fills less of its box than that hangs loose.</summary>
    private const float MIN_COVERAGE = 0.6f;

    /// <summary>What fills as much of its box is one.</summary>
    private const float SOLID_FILL = 0.8f;

    private static readonly float SameSide = MathF.Cos(ORIENTATION_ANGLE * Rotations.ToRadians);

    /// <summary>Takes a shell apart that a single box would fit badly: into its flat sides, each with all that hangs together.</summary>
    public static List<Shell> SplitIntoParts(Shell shell)
    {
        List<Shell> parts = Solidity(shell) >= SOLID_FILL ? [] : SplitByOrientation(shell);
        return parts.Count > 1 ? parts : [shell];
    }

    /// <summary>How much of its box a shell fills, from 0 to 1.</summary>
    public static float Solidity(Shell shell) => EnclosedVolume(shell) / PaddedVolume(FitOrientedBox(shell).Size);

    /// <summary>In cubic metres. Of a shell with holes it tells roughly how much is behind it.</summary>
    public static float EnclosedVolume(Shell shell) =>
        MathF.Abs(GetTriangles(shell).Sum(static triangle => Vector3.Dot(triangle.A, Vector3.Cross(triangle.B, triangle.C)))) / 6f;

    /// <summary>The smallest box around a shell that lies along one of its sides and edges; an upright one, unless a tilted one is clearly smaller.</summary>
    public static OrientedBox FitOrientedBox(Shell shell)
    {
        var box = new OrientedBox(shell.Bounds.Centre, shell.Bounds.Size, Quaternion.Identity, Tilted: false);
        if (shell.Points.Count < 4) return box;
        float smallest = (1f - TILT_GAIN) * PaddedVolume(box.Size);
        Vector3[] edges = TopDirections(GetEdges(shell), 1e-5f, MAX_EDGE_CANDIDATES);
        foreach (Vector3 forward in TopDirections(GetAreas(shell), 1e-8f, MAX_FACE_CANDIDATES))
        {
            foreach (Vector3 edge in edges)
            {
                Vector3 right = edge - forward * Vector3.Dot(forward, edge);
                if (right.LengthSquared() < 1e-6f) continue;
                right = Vector3.Normalize(right);
                Vector3 up = Vector3.Cross(forward, right);
                Bounds room = Measure(shell.Points, right, up, forward);
                if (!(PaddedVolume(room.Size) < smallest)) continue;
                smallest = PaddedVolume(room.Size);
                Vector3 centre = right * room.Centre.X + up * room.Centre.Y + forward * room.Centre.Z;
                box = new OrientedBox(centre, room.Size, Rotations.Look(forward, up), Tilted: true);
            }
        }

        return box;
    }

    /// <summary>How much of the broad side of its box a part covers, from 0 to 1. Of boards only one side counts.</summary>
    public static float Coverage(Shell part, OrientedBox box)
    {
        Vector3 size = ColliderSize(box.Size);
        int thin = FindThinAxis(size);
        Vector3 way = Vector3.Transform(AxisVector(thin), box.Rotation);
        float front = 0f, back = 0f;
        foreach (float area in GetAreas(part).Select(area => Vector3.Dot(way, area)))
        {
            if (area > 0f) front += area;
            else back -= area;
        }

        return MathF.Max(front, back) / (size[(thin + 1) % 3] * size[(thin + 2) % 3]);
    }

    /// <summary>Leaves out what fills too little of its box; the best part stays in any case.</summary>
    public static List<Shell> DropLooseParts(List<Shell> parts, out int dropped)
    {
        dropped = 0;
        if (parts.Count <= 1) return parts;
        float[] coverages = [.. parts.Select(static part => Coverage(part, FitOrientedBox(part)))];
        List<Shell> kept = [.. parts.Where((_, i) => coverages[i] >= MIN_COVERAGE)];
        if (kept.Count == 0) kept.Add(parts[Array.IndexOf(coverages, coverages.Max())]);
        dropped = parts.Count - kept.Count;
        return kept;
    }

    /// <summary>Makes a thin box thicker, behind the surface that it stands for.</summary>
    public static OrientedBox Thicken(Shell part, OrientedBox box, float minDepth = MIN_BOX_DEPTH)
    {
        int thin = FindThinAxis(box.Size);
        float growth = minDepth - box.Size[thin];
        if (growth <= 0f) return box;
        Vector3 size = box.Size, way = Vector3.Transform(AxisVector(thin), box.Rotation), outward = OutwardNormal(part);
        size[thin] = minDepth;
        Vector3 back = outward == Vector3.Zero ? Vector3.Zero : Vector3.Dot(outward, way) >= 0f ? -way : way;
        return box with { Center = box.Center + back * (growth / 2f), Size = size };
    }

    /// <summary>Joins two parts at a time, those first whose boxes add the least empty room, until no more are left than wanted.</summary>
    public static List<Shell> ClusterParts(List<Shell> parts, int target)
    {
        if (target >= parts.Count) return parts;
        List<Bounds> boxes = ToBounds(parts);
        List<List<Shell>> groups = [.. parts.Select(static part => new List<Shell> { part })];
        while (boxes.Count > Math.Max(target, 1))
        {
            (int first, int second) = JoinCheapest(boxes);
            groups[first].AddRange(groups[second]);
            groups.RemoveAt(second);
        }

        return groups.ConvertAll(Combine);
    }

    /// <summary>Leaves out the boxes that lie within larger ones.</summary>
    public static void DropContainedBoxes(List<OrientedBox> boxes)
    {
        SortLargestFirst(boxes);
        for (int i = boxes.Count - 1; i > 0; i--)
        {
            OrientedBox inner = boxes[i];
            if (boxes.FindIndex(0, i, outer => Contains(outer, inner)) >= 0) boxes.RemoveAt(i);
        }
    }

    public static void SortLargestFirst(List<OrientedBox> boxes) => boxes.Sort(static (a, b) => PaddedVolume(b.Size).CompareTo(PaddedVolume(a.Size)));

    private static List<Shell> SplitByOrientation(Shell shell)
    {
        IEnumerable<(int Triangle, Vector3 Area)> faces = GetAreas(shell).Select(static (area, triangle) => (triangle, area));
        var groups = new List<(Vector3 Normal, List<int> Triangles)>();
        foreach ((int triangle, Vector3 area) in faces.Where(static face => face.Area.Length() >= 5e-10f).OrderByDescending(static face => face.Area.Length()))
        {
            Vector3 normal = area / area.Length();

            // Both sides of a board belong together.
            (float best, int group) = (-1f, -1);
            for (int i = 0; i < groups.Count; i++)
            {
                float likeness = MathF.Abs(Vector3.Dot(groups[i].Normal, normal));
                if (likeness >= best) (best, group) = (likeness, i);
            }

            if (best >= SameSide || groups.Count == MAX_ORIENTATION_GROUPS) groups[group].Triangles.Add(triangle);
            else groups.Add((normal, [triangle]));
        }

        return [.. groups.SelectMany(group => SplitByConnectivity(shell, group.Triangles))];
    }

    private static IEnumerable<Shell> SplitByConnectivity(Shell shell, List<int> members)
    {
        int[] places = [.. Enumerable.Range(0, shell.Points.Count)];
        foreach (List<int> region in new EdgeUsers(places, shell.Triangles, members).FindRegions(members))
        {
            var part = new Shell();
            var points = new Dictionary<int, int>();
            foreach (int corner in region.SelectMany(triangle => shell.Triangles.GetRange(3 * triangle, 3)))
            {
                if (!points.TryGetValue(corner, out int point)) points.Add(corner, point = part.AddPoint(shell.Points[corner]));
                part.Triangles.Add(point);
            }

            yield return part;
        }
    }

    private static Shell Combine(List<Shell> parts)
    {
        if (parts.Count == 1) return parts[0];
        var whole = new Shell();
        foreach (Shell part in parts)
        {
            int first = whole.Points.Count;
            foreach (Vector3 point in part.Points) whole.AddPoint(point);
            whole.Triangles.AddRange(part.Triangles.Select(corner => first + corner));
        }

        return whole;
    }

    private static IEnumerable<(Vector3 A, Vector3 B, Vector3 C)> GetTriangles(Shell shell)
    {
        for (int i = 0; i + 2 < shell.Triangles.Count; i += 3)
            yield return (shell.Points[shell.Triangles[i]], shell.Points[shell.Triangles[i + 1]], shell.Points[shell.Triangles[i + 2]]);
    }

    /// <summary>For each triangle how large it is, towards where it looks.</summary>
    private static IEnumerable<Vector3> GetAreas(Shell shell) =>
        GetTriangles(shell).Select(static triangle => Vector3.Cross(triangle.B - triangle.A, triangle.C - triangle.A) / 2f);

    /// <summary>Towards where it looks on the whole, or zero.</summary>
    private static Vector3 OutwardNormal(Shell part) => GetAreas(part).Aggregate(Vector3.Zero, Vector3.Add).ToDirection();

    private static IEnumerable<Vector3> GetEdges(Shell shell) =>
        GetTriangles(shell).SelectMany(static triangle => (Vector3[])[triangle.B - triangle.A, triangle.C - triangle.B, triangle.A - triangle.C]);

    /// <summary>The directions that most of some ways take, there or back. Longer ways count for more, and the shortest for nothing.</summary>
    private static Vector3[] TopDirections(IEnumerable<Vector3> ways, float shortest, int limit)
    {
        var weights = new OrderedDictionary<(long, long, long), (Vector3 Direction, float Weight)>();
        foreach (Vector3 way in ways)
        {
            float length = way.Length();
            if (length < shortest) continue;
            Vector3 direction = Folded(way / length);
            (long, long, long) key = Quantize(direction, DIRECTION_SNAP);
            (Vector3 first, float weight) = weights.TryGetValue(key, out (Vector3, float) known) ? known : (direction, 0f);
            weights[key] = (first, weight + length);
        }

        return [.. weights.Values.OrderByDescending(static direction => direction.Weight).Take(limit).Select(static direction => direction.Direction)];
    }

    /// <summary>The same for both ways of a line.</summary>
    private static Vector3 Folded(Vector3 direction) =>
        direction is { X: < 0f } or { X: 0f, Y: < 0f } or { X: 0f, Y: 0f, Z: < 0f } ? -direction : direction;

    /// <summary>The room that points take up along three axes.</summary>
    private static Bounds Measure(List<Vector3> points, Vector3 right, Vector3 up, Vector3 forward)
    {
        Bounds room = Bounds.Empty;
        foreach (Vector3 point in points) room = room.Include(new Vector3(Vector3.Dot(point, right), Vector3.Dot(point, up), Vector3.Dot(point, forward)));
        return room;
    }

    private static float PaddedVolume(Vector3 size) => Volume(Bounds.Around(Vector3.Zero, ColliderSize(size)));

    private static int FindThinAxis(Vector3 size) => size.Z < MathF.Min(size.X, size.Y) ? 2 : size.Y < size.X ? 1 : 0;

    private static Vector3 AxisVector(int axis) => axis switch { 0 => Vector3.UnitX, 1 => Vector3.UnitY, _ => Vector3.UnitZ };

    private static bool Contains(OrientedBox outer, OrientedBox inner)
    {
        Vector3 room = outer.Size / 2f + new Vector3(CONTAINMENT_SLACK);
        Quaternion back = Quaternion.Conjugate(outer.Rotation);
        for (int corner = 0; corner < 8; corner++)
        {
            Vector3 side = new Vector3((corner & 1) - 0.5f, (corner >> 1 & 1) - 0.5f, (corner >> 2) - 0.5f) * inner.Size;
            Vector3 place = Vector3.Abs(Vector3.Transform(inner.Center + Vector3.Transform(side, inner.Rotation) - outer.Center, back));
            if (place.X > room.X || place.Y > room.Y || place.Z > room.Z) return false;
        }

        return true;
    }

    /// <summary>A box in any position.</summary>
    /// <param name="Size">Along its own axes.</param>
    /// <param name="Tilted">It isn't simply the room that something takes up along the axes of its space.</param>
    public readonly record struct OrientedBox(Vector3 Center, Vector3 Size, Quaternion Rotation, bool Tilted);
}
