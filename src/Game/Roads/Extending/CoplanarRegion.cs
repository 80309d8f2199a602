/*
 * Swaps connected triangles of one plane for fewer ones, provided that what their corners store
 * still comes out the same. TryMerge chains the open edges into a loop, thins it, demands a convex
 * shape, and compares the old corners with a flat map through three corners of the outline. Only
 * the first texture channel may deviate, by whole repeats, and the loop then gets copied corners.
 * Copies and fans are made after the last check, so a refusal leaves the mesh and the caller's
 * lists untouched. CoplanarMerge uses one instance for a whole mesh, region by region.
 */
using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Takes one flat stretch of triangles and tries to draw it as a fan over its outline.</summary>
internal sealed class CoplanarRegion(Mesh mesh, int[] places, float tolerance, bool allowsRepeats)
{
    /// <summary>
    /// CoplanarMerge also rounds plane offsets in steps of this, so that an offset of 1 gets the
    /// key 2000. That only sorts roughly; CheckFlatInterpolation measures the corners themselves.
    /// </summary>
    public const float SIMPLIFY_PLANE_TOLERANCE = 0.0005f;
    /// <summary>
    /// Serves both as cell size for normals in the plane keys and as the largest error of stored
    /// normals and tangents.
    /// </summary>
    public const float SIMPLIFY_NORMAL_TOLERANCE = 0.002f;

    private const float SIMPLIFY_COLOR_TOLERANCE = 0.004f;
    /// <summary>
    /// Limits the error in each texture channel, and also how far a shift may be from a whole
    /// number.
    /// </summary>
    private const float SIMPLIFY_UV_TOLERANCE = 0.0002f;

    private readonly List<Vector4> _uvs = mesh.TextureCoordinates[0];

    private enum FitResult
    {
        Exact = 0,
        /// <summary>
        /// All but the first texture channel fits, so whole repeats may still explain the
        /// difference.
        /// </summary>
        UvsDisagree = 1,
        Fail = 2,
    }

    /// <summary>How many stretches show one picture that goes on, where each part had shown its own.</summary>
    public int Retiled { get; private set; }

    /// <param name="region">Triangles of one plane that hang together.</param>
    /// <param name="fans">Gets the new triangles.</param>
    public bool TryMerge(List<int> region, List<int> list, Vector3 normal, EdgeUsers edges, List<int> fans)
    {
        if (FindOutline(region, edges) is not { } loop) return false;
        DropCollinearCorners(loop);
        // A fan over n corners has n - 2 triangles, which must be fewer than before. Four tiles in
        // a square have 8 triangles and 8 outline corners; dropping the straight ones leaves 4
        // corners and thus 2 triangles.
        if (loop.Count < 3 || loop.Count - 2 >= region.Count || !IsConvexLoop(loop, normal)) return false;

        var plane = new PlaneFrame(mesh.Vertices[loop[0]], normal);
        FlatMap map = BuildOutlineMap(loop, plane);
        if (!map.IsValid) return false;
        // An exact fit matches no case and goes straight on to the fan. The guard does work too:
        // when it succeeds, it has already put copied corners into the loop, which the fan below
        // must use.
        switch (CheckFlatInterpolation(region, list, plane, map))
        {
            case FitResult.Fail:
            case FitResult.UvsDisagree when !allowsRepeats || !TryRepeatUvsAcrossLoop(region, loop, list, plane):
                return false;
            case FitResult.UvsDisagree:
                Retiled++;
                break;
        }

        // Five corners give 0-1-2, 0-2-3 and 0-3-4. They keep the direction of the outline, so the
        // new triangles face the same way as the old ones.
        for (int i = 2; i < loop.Count; i++) fans.AddRange([loop[0], loop[i - 1], loop[i]]);
        return true;
    }

    /// <summary>The corners around it, or none where it has holes, several parts, or touches itself.</summary>
    private List<int>? FindOutline(List<int> region, EdgeUsers edges)
    {
        // Keyed by place rather than by corner, so that edges join up even where neighbouring
        // triangles have separate corners at one place.
        var next = new Dictionary<int, (int Start, int End)>();
        int first = -1;
        foreach (int triangle in region)
        {
            for (int k = 0; k < 3; k++)
            {
                int users = edges.Of(triangle, k).Count;
                if (users > 2) return null;
                // Two users make an inner edge. Only triangles of the same plane group were
                // counted, so a fold towards another plane is part of the outline.
                if (users == 2) continue;
                (int Start, int End) edge = edges.GetEdge(triangle, k);
                // A second open edge from the same place would leave the walk two ways to go.
                if (!next.TryAdd(places[edge.Start], edge)) return null;
                if (first < 0) first = places[edge.Start];
            }
        }

        if (next.Count < 3) return null;
        var loop = new List<int>(next.Count);
        int place = first;
        do
        {
            if (!next.TryGetValue(place, out (int Start, int End) edge) || loop.Count == next.Count) return null;
            loop.Add(edge.Start);
            place = places[edge.End];
        }
        while (place != first);
        // Coming back early means that open edges are left over. A ring with 8 outer and 4 inner
        // edges closes after 8 of 12 and is refused.
        return loop.Count == next.Count ? loop : null;
    }

    /// <summary>
    /// Stops at three corners, the fewest that a fan can be made of.
    /// </summary>
    private void DropCollinearCorners(List<int> loop)
    {
        for (int i = 0; i < loop.Count && loop.Count > 3;)
        {
            Vector3 before = mesh.Vertices[loop[(i + loop.Count - 1) % loop.Count]];
            Vector3 corner = mesh.Vertices[loop[i]];
            Vector3 after = mesh.Vertices[loop[(i + 1) % loop.Count]];
            if (!IsBetween(before, corner, after))
            {
                i++;
                continue;
            }

            loop.RemoveAt(i);
            // The corner before has a new neighbour now and may have become straight itself, so it
            // is looked at again.
            i = Math.Max(0, i - 1);
        }
    }

    /// <summary>
    /// Measures the distance from the line through both neighbours. The dot product must be above 0
    /// as well, so that the tip of a spike, where the outline turns back on itself, is kept.
    /// </summary>
    private bool IsBetween(Vector3 before, Vector3 corner, Vector3 after)
    {
        float length = Vector3.Distance(before, after);
        float distance = length <= 1e-6f ? Vector3.Distance(corner, before) : Vector3.Cross(after - before, corner - before).Length() / length;
        return distance <= tolerance && Vector3.Dot(corner - before, after - corner) > 0f;
    }

    /// <summary>
    /// A fan from the first corner stays within the outline only if no turn goes inwards. Straight
    /// corners pass, and the negated comparison also refuses turns that are not a number.
    /// </summary>
    private bool IsConvexLoop(List<int> loop, Vector3 normal)
    {
        for (int i = 0; i < loop.Count; i++)
        {
            (Vector3 a, Vector3 b) = (mesh.Vertices[loop[i]], mesh.Vertices[loop[(i + 1) % loop.Count]]);
            Vector3 turn = Vector3.Cross(b - a, mesh.Vertices[loop[(i + 2) % loop.Count]] - b);
            if (!(Vector3.Dot(turn, normal) >= -1e-6f)) return false;
        }

        return true;
    }

    /// <summary>Of three corners that lie far apart.</summary>
    private FlatMap BuildOutlineMap(List<int> loop, PlaneFrame plane)
    {
        Vector2 start = plane.Project(mesh.Vertices[loop[0]]);
        int second = loop.MaxBy(corner => (plane.Project(mesh.Vertices[corner]) - start).LengthSquared());
        Vector2 side = plane.Project(mesh.Vertices[second]) - start;
        // The cross product grows with the distance from the line between the first two, so this
        // picks the corner farthest from it. A wide triangle keeps rounding errors small when
        // values are carried across the outline.
        int third = loop.MaxBy(corner => MathF.Abs(FlatMap.Cross2(side, plane.Project(mesh.Vertices[corner]) - start)));
        return new FlatMap(mesh, plane, loop[0], second, third);
    }

    /// <summary>Whether all that is known at its corners is what the outline would make of it.</summary>
    private FitResult CheckFlatInterpolation(List<int> region, List<int> list, PlaneFrame plane, in FlatMap map)
    {
        List<Vector3> vertices = mesh.Vertices;
        Vector3 start = vertices[map.A];
        Vector3 normal = Vector3.Normalize(Vector3.Cross(vertices[map.B] - start, vertices[map.C] - start));
        var fit = FitResult.Exact;
        var isChecked = new HashSet<int>();
        foreach (int triangle in region)
        {
            for (int k = 0; k < 3; k++)
            {
                int corner = list[3 * triangle + k];
                // Corners are checked by index, not by place: two at one place with different
                // values are both compared, which keeps hard edges and seams.
                if (!isChecked.Add(corner)) continue;
                if (MathF.Abs(Vector3.Dot(normal, vertices[corner] - start)) > SIMPLIFY_PLANE_TOLERANCE) return FitResult.Fail;
                Vector2 weights = map.Weights(plane.Project(vertices[corner]));
                if (!FollowsMap(corner, map, weights)) return FitResult.Fail;
                // No return here, since a later corner may still fail for another reason.
                if (!Matches(_uvs, corner, map, weights, SIMPLIFY_UV_TOLERANCE)) fit = FitResult.UvsDisagree;
            }
        }

        return fit;
    }

    /// <summary>All but the picture.</summary>
    private bool FollowsMap(int corner, in FlatMap map, Vector2 weights)
    {
        if (IsWhole(mesh.Normals) && Vector3.Distance(map.Predict(mesh.Normals, weights), mesh.Normals[corner]) > SIMPLIFY_NORMAL_TOLERANCE) return false;
        if (!Matches(mesh.Tangents, corner, map, weights, SIMPLIFY_NORMAL_TOLERANCE)) return false;
        if (!Matches(mesh.Colours, corner, map, weights, SIMPLIFY_COLOR_TOLERANCE)) return false;
        if (!Matches(mesh.Finishes, corner, map, weights, SIMPLIFY_COLOR_TOLERANCE)) return false;
        for (int channel = 1; channel < mesh.TextureCoordinates.Length; channel++)
        {
            if (!Matches(mesh.TextureCoordinates[channel], corner, map, weights, SIMPLIFY_UV_TOLERANCE)) return false;
        }

        return true;
    }

    private bool Matches(List<Vector4> values, int corner, in FlatMap map, Vector2 weights, float most) =>
        !IsWhole(values) || Vector4.Distance(map.Predict(values, weights), values[corner]) <= most;

    /// <summary>
    /// Lists without one value per corner hold nothing to compare, and count as matching.
    /// </summary>
    private bool IsWhole<T>(List<T> values) => values.Count == mesh.Vertices.Count;

    /// <summary>
    /// Where each triangle shows the picture like the first one, but for whole repeats, the picture may as well go on: corners of the outline get
    /// copies that show it so.
    /// </summary>
    private bool TryRepeatUvsAcrossLoop(List<int> region, List<int> loop, List<int> list, PlaneFrame plane)
    {
        if (FindAnchor(region, loop[0], list, plane) is not { } anchor) return false;
        foreach (int triangle in region)
        {
            Vector2 firstShift = default;
            for (int k = 0; k < 3; k++)
            {
                Vector2 shift = GetShift(list[3 * triangle + k]);
                if (k == 0) firstShift = shift;
                Vector2 rest = Vector2.Abs(shift - Vector2.Round(shift, MidpointRounding.ToEven));
                // The shift must be whole and the same at all three corners. If the anchor runs
                // from 0 to 1 and the next tile does so again, its shift is 1 throughout. A
                // mirrored tile, from 1 to 0, has shifts of 0 and 2, and is refused.
                if (!(MathF.Max(rest.X, rest.Y) <= SIMPLIFY_UV_TOLERANCE && Vector2.Distance(shift, firstShift) <= SIMPLIFY_UV_TOLERANCE)) return false;
            }
        }

        for (int i = 0; i < loop.Count; i++)
        {
            Vector2 shift = GetShift(loop[i]);
            // The old corner may be in use elsewhere, so it keeps its values. Copies have no entry
            // in places, which works because fans join the list only after its edges have been
            // looked up.
            if (shift.Length() > SIMPLIFY_UV_TOLERANCE) loop[i] = mesh.Duplicate(loop[i], _uvs[loop[i]] + new Vector4(shift, 0f, 0f));
        }

        return true;

        Vector2 GetShift(int corner)
        {
            Vector4 shift = anchor.Predict(_uvs, anchor.Weights(plane.Project(mesh.Vertices[corner]))) - _uvs[corner];
            return new Vector2(shift.X, shift.Y);
        }
    }

    /// <summary>
    /// Takes a triangle at the first outline corner, passing over those too thin for a valid map.
    /// </summary>
    private FlatMap? FindAnchor(List<int> region, int corner, List<int> list, PlaneFrame plane)
    {
        foreach (int triangle in region)
        {
            (int a, int b, int c) = (list[3 * triangle], list[3 * triangle + 1], list[3 * triangle + 2]);
            if (a != corner && b != corner && c != corner) continue;
            var map = new FlatMap(mesh, plane, a, b, c);
            if (map.IsValid) return map;
        }

        return null;
    }
}
