using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>
/// Cuts meshes at planes across one of their axes, 0 to 2 for x to z. Faces are lists of corners in the order of their triangles. Each edge that
/// is cut gets one new corner, whoever shares it.
/// </summary>
public static class MeshSlicer
{
    /// <summary>In metres: corners as near to a plane lie in it.</summary>
    public const float PlaneTolerance = 0.0001f;

    /// <summary>No mesh may have more corners.</summary>
    public const int MAX_VERTICES = 2_000_000;

    /// <summary>Adds rows of corners at planes, and changes nothing that is seen. Stops where the mesh has become as large as it may.</summary>
    public static void SliceAlongAxis(Mesh mesh, int axisIndex, IReadOnlyCollection<float> planes)
    {
        if (planes.Count == 0) return;
        float[] ascending = [.. planes.Order()];

        // An edge is first cut at the lowest plane that crosses it, in each face that has it, so that all planes can share the new corners.
        var edgeCache = new Dictionary<(int, int), int>();
        foreach (List<int> triangles in mesh.SubMeshes)
        {
            List<int[]> faces = QuadJoiner.JoinQuads(mesh, triangles, axisIndex);
            triangles.Clear();
            foreach (int[] face in faces) Slice(mesh, face, axisIndex, ascending, edgeCache, triangles);
        }
    }

    /// <summary>Sends each face to the list of its side, or cuts it into one piece for each.</summary>
    /// <param name="edgeCache">The corners made at this plane, by the edges that they are on.</param>
    /// <param name="coplanarBelow">Faces in the plane belong to the lower side.</param>
    /// <param name="coplanarFlipped">Triangles for which the opposite holds.</param>
    /// <returns>How many faces were cut.</returns>
    public static int SplitAtPlane(Mesh source, IEnumerable<int[]> input, int axisIndex, float plane, Dictionary<(int, int), int> edgeCache,
        List<int[]> below, List<int[]> above, bool coplanarBelow = true, HashSet<(int, int, int)>? coplanarFlipped = null)
    {
        int cuts = 0;
        foreach (int[] face in input)
        {
            (bool isBelow, bool isAbove) = FindSides(source, face, axisIndex, plane);
            if (isBelow && isAbove)
            {
                (int[] lower, int[] upper) = Cut(source, face, axisIndex, plane, edgeCache);
                below.Add(lower);
                above.Add(upper);
                cuts++;
                continue;
            }

            if (!isBelow && !isAbove)
            {
                bool isFlipped = face is [var a, var b, var c] && coplanarFlipped?.Contains((a, b, c)) == true;
                isBelow = coplanarBelow != isFlipped;
            }

            (isBelow ? below : above).Add(face);
        }

        return cuts;
    }

    public static void FanInto(IEnumerable<int[]> faces, List<int> destination)
    {
        foreach (int[] face in faces) FanInto(face, destination);
    }

    private static void FanInto(int[] face, List<int> destination)
    {
        for (int i = 2; i < face.Length; i++) destination.AddRange([face[0], face[i - 1], face[i]]);
    }

    private static void Slice(Mesh mesh, int[] face, int axisIndex, float[] planes, Dictionary<(int, int), int> edgeCache, List<int> triangles)
    {
        float low = float.PositiveInfinity, high = float.NegativeInfinity;
        foreach (int corner in face)
        {
            float place = mesh.Vertices[corner][axisIndex];
            (low, high) = (MathF.Min(low, place), MathF.Max(high, place));
        }

        int first = Array.BinarySearch(planes, low);
        for (int i = first < 0 ? ~first : first; i < planes.Length && planes[i] < high && mesh.Vertices.Count < MAX_VERTICES; i++)
        {
            if (FindSides(mesh, face, axisIndex, planes[i]) is not (true, true)) continue;
            (int[] lower, face) = Cut(mesh, face, axisIndex, planes[i], edgeCache);
            FanInto(lower, triangles);
        }

        FanInto(face, triangles);
    }

    private static (bool IsBelow, bool IsAbove) FindSides(Mesh mesh, int[] face, int axisIndex, float plane)
    {
        bool isBelow = false, isAbove = false;
        foreach (int corner in face)
        {
            float offset = GetOffset(mesh, corner, axisIndex, plane);
            isBelow |= offset < 0f;
            isAbove |= offset > 0f;
        }

        return (isBelow, isAbove);
    }

    /// <summary>0 for corners in the plane.</summary>
    private static float GetOffset(Mesh mesh, int corner, int axisIndex, float plane)
    {
        float offset = mesh.Vertices[corner][axisIndex] - plane;
        return MathF.Abs(offset) <= PlaneTolerance ? 0f : offset;
    }

    private static (int[] Lower, int[] Upper) Cut(Mesh mesh, int[] face, int axisIndex, float plane, Dictionary<(int, int), int> edgeCache)
    {
        List<int> lower = new(face.Length + 1), upper = new(face.Length + 1);
        for (int i = 0; i < face.Length; i++)
        {
            (int corner, int next) = (face[i], face[(i + 1) % face.Length]);
            float offset = GetOffset(mesh, corner, axisIndex, plane);
            float nextOffset = GetOffset(mesh, next, axisIndex, plane);
            if (offset <= 0f) lower.Add(corner);
            if (offset >= 0f) upper.Add(corner);
            if (!(offset < 0f && nextOffset > 0f) && !(offset > 0f && nextOffset < 0f)) continue;

            (int, int) edge = (Math.Min(corner, next), Math.Max(corner, next));
            if (!edgeCache.TryGetValue(edge, out int crossing))
            {
                crossing = mesh.AddInterpolated(corner, next, offset / (offset - nextOffset));
                Vector3 place = mesh.Vertices[crossing];
                place[axisIndex] = plane;
                mesh.Vertices[crossing] = place;
                edgeCache.Add(edge, crossing);
            }

            lower.Add(crossing);
            upper.Add(crossing);
        }

        return ([.. lower], [.. upper]);
    }
}
