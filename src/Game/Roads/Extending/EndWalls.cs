using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>
/// Tells the faces that close a mesh at both ends from walls that only one end has. The first close the finished run as well; the others, such as
/// the riser of a stair, repeat with every copy.
/// </summary>
internal sealed class EndWalls
{
    private readonly Mesh _mesh;
    private readonly int _axisIndex;
    private readonly List<(int A, int B, int C)> _starts = [];
    private readonly List<(int A, int B, int C)> _ends = [];

    /// <summary>Those that look outwards, as they lie in their plane.</summary>
    private readonly List<(Vector2 A, Vector2 B, Vector2 C)> _startCover = [];

    private readonly List<(Vector2 A, Vector2 B, Vector2 C)> _endCover = [];

    private EndWalls(Mesh mesh, int axisIndex) => (_mesh, _axisIndex) = (mesh, axisIndex);

    /// <param name="cuts">Where the source is cut. Only cuts at its very ends have walls.</param>
    /// <returns>The walls to be repeated, by their corners.</returns>
    public static HashSet<(int, int, int)> FindUncoveredEndWalls(Mesh mesh, int axisIndex, in AxialCuts cuts)
    {
        bool startOnBounds = MathF.Abs(cuts.Start - cuts.Min) <= MeshSlicer.PlaneTolerance;
        bool endOnBounds = MathF.Abs(cuts.End - cuts.Max) <= MeshSlicer.PlaneTolerance;
        if (!startOnBounds && !endOnBounds) return [];
        var walls = new EndWalls(mesh, axisIndex);
        walls.Collect(startOnBounds ? cuts.Start : null, endOnBounds ? cuts.End : null);

        // Where the other end has a piece of its own, walls meet what it was cut from.
        float inside = 0.001f * cuts.BandLength;
        Predicate<Vector2> startCover = startOnBounds ? new FlatCover(walls._startCover).Contains : new CrossSection(mesh, axisIndex, cuts.Start + inside).Contains;
        Predicate<Vector2> endCover = endOnBounds ? new FlatCover(walls._endCover).Contains : new CrossSection(mesh, axisIndex, cuts.End - inside).Contains;
        var uncovered = new HashSet<(int, int, int)>();
        foreach ((int A, int B, int C) wall in walls._starts)
        {
            if (walls.GetFacing(wall) >= 0f || !walls.IsCovered(wall, endCover)) uncovered.Add(wall);
        }

        foreach ((int A, int B, int C) wall in walls._ends)
        {
            if (walls.GetFacing(wall) <= 0f || !walls.IsCovered(wall, startCover)) uncovered.Add(wall);
        }

        return uncovered;
    }

    private void Collect(float? startCut, float? endCut)
    {
        foreach (List<int> triangles in _mesh.SubMeshes)
        {
            for (int i = 0; i + 2 < triangles.Count; i += 3)
            {
                (int A, int B, int C) wall = (triangles[i], triangles[i + 1], triangles[i + 2]);
                if (IsIn(wall, startCut))
                {
                    _starts.Add(wall);
                    if (GetFacing(wall) < 0f) _startCover.Add(Flatten(wall));
                }
                else if (IsIn(wall, endCut))
                {
                    _ends.Add(wall);
                    if (GetFacing(wall) > 0f) _endCover.Add(Flatten(wall));
                }
            }
        }
    }

    private bool IsIn((int A, int B, int C) wall, float? plane) =>
        plane is { } place && IsOn(wall.A, place) && IsOn(wall.B, place) && IsOn(wall.C, place);

    private bool IsOn(int corner, float plane) => MathF.Abs(_mesh.Vertices[corner][_axisIndex] - plane) <= MeshSlicer.PlaneTolerance;

    /// <summary>Above 0 for faces that look along the axis.</summary>
    private float GetFacing((int A, int B, int C) wall)
    {
        Vector3 a = _mesh.Vertices[wall.A];
        return Vector3.Cross(_mesh.Vertices[wall.B] - a, _mesh.Vertices[wall.C] - a)[_axisIndex];
    }

    private (Vector2 A, Vector2 B, Vector2 C) Flatten((int A, int B, int C) wall)
    {
        return (ToPlane(wall.A), ToPlane(wall.B), ToPlane(wall.C));

        Vector2 ToPlane(int corner) => CrossSection.ToPlane(_mesh.Vertices[corner], _axisIndex);
    }

    /// <summary>Whether the other end has something opposite to its middle and to all its corners.</summary>
    private bool IsCovered((int A, int B, int C) wall, Predicate<Vector2> cover)
    {
        (Vector2 a, Vector2 b, Vector2 c) = Flatten(wall);
        Vector2 middle = (a + b + c) / 3f;
        return cover(middle) && cover(Inset(a)) && cover(Inset(b)) && cover(Inset(c));

        Vector2 Inset(Vector2 corner) => Vector2.Lerp(corner, middle, 0.01f);
    }
}
