/*
 * Turns a RunPlan into a BuiltRun: the mesh to show, what is solid, and notes on both. Run sends
 * the source through BuildChain, which tiles, roughens, bends and simplifies in that order, and
 * then picks the solid shape by the plan's collider mode. A separate collision mesh goes through
 * the same chain with the same plan, so that it follows the shown run. Where the shown mesh can't
 * be built, the result carries only the notes.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Terrain.Generator;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Builds runs, on any thread: extended along one axis after the other, roughened, bent, and drawn with few triangles.</summary>
internal static class RunBuild
{
    private const int MAX_BOXES = 256;
    private const int MAX_CLUSTERED_SHELLS = 512;

    /// <summary>The simulation takes as many triangles at once without holding up a frame.</summary>
    private const int MostSolidTriangles = 10000;

    public static BuiltRun Run(RunPlan plan)
    {
        var notes = new RunNotes();
        Mesh? shown = BuildChain(plan, plan.Source, "_extended", notes);
        if (shown is null) return new BuiltRun(null, [], [], notes);

        switch (plan.ColliderMode)
        {
            // Measures the finished run, bumps and bends included, and leaves a separate collision
            // mesh aside.
            case MeshExtender.ColliderMode.Box:
                notes.Collider = "1 box around the whole run.";
                return new BuiltRun(shown, [], [shown.Bounds], notes);
            case MeshExtender.ColliderMode.BoxCluster:
                return new BuiltRun(shown, [], BuildColliderBoxes(plan, ResolveColliderMesh(plan, shown, notes), notes), notes);
            case MeshExtender.ColliderMode.ConvexHull or MeshExtender.ColliderMode.Exact:
                bool isConvex = plan.ColliderMode == MeshExtender.ColliderMode.ConvexHull;
                Mesh solid = ResolveColliderMesh(plan, shown, notes);
                List<Mesh> solids = MakeSolid(solid, plan.Scale, isConvex);
                notes.Collider = isConvex ? "Convex hull mesh collider." : "Exact mesh collider.";
                return new BuiltRun(shown, solids, [], notes);
            default:
                return new BuiltRun(shown, [], [], notes);
        }
    }

    /// <summary>What bodies are to touch, in parts that the simulation takes quickly.</summary>
    /// <param name="scale">The size of the object that will carry them.</param>
    public static List<Mesh> MakeSolid(Mesh solid, Vector3 scale, bool isConvex)
    {
        // A hull has to wrap the whole run at once; hulls of its parts would make another shape.
        List<Mesh> solids = isConvex ? [solid] : Divide(solid);
        foreach (Mesh part in solids) MeshCollider.Prepare(part, scale, isConvex);
        return solids;
    }

    private static Mesh ResolveColliderMesh(RunPlan plan, Mesh shown, RunNotes notes)
    {
        if (plan.SolidSource is not { } source) return shown;

        // Of what was done to it only the failures matter.
        var own = new RunNotes();
        Mesh? solid = BuildChain(plan, source, "_extended_collider", own);
        notes.Errors.AddRange(own.Errors);
        // A collision mesh that can't be built gives way to the shown one, while its errors stay
        // in the notes.
        return solid ?? shown;
    }

    private static List<Mesh> Divide(Mesh solid)
    {
        // 9,999 triangles make 1 part, 10,000 make 2 and 25,000 make 3.
        int parts = 1 + solid.SubMeshes.Sum(static triangles => triangles.Count) / 3 / MostSolidTriangles;
        if (parts == 1) return [solid];
        var whole = new Mesh(solid.Name);
        whole.Vertices.AddRange(solid.Vertices);
        foreach (List<int> triangles in solid.SubMeshes) whole.Triangles.AddRange(triangles);
        return MeshParts.BuildMeshParts(whole, parts);
    }

    /// <returns>None where it can't be built.</returns>
    private static Mesh? BuildChain(RunPlan plan, Mesh source, string ending, RunNotes notes)
    {
        // Without any axis this mesh itself reaches ApplyNoise, which moves corners in place, so
        // the source must not be handed on directly.
        Mesh mesh = source.CopyTriangles();
        foreach (AxisPlan axis in plan.Axes)
        {
            // Each axis takes up the result of the one before; the first failure ends the whole
            // chain.
            if (AxisTiling.BuildTiledMesh(source, mesh, axis, plan.Output, notes) is not { } tiled) return null;
            mesh = tiled;
        }

        // Measured before bumps move corners and add rows, since BendOntoSpline is given the
        // extent and rows of the straight run. Rows are gathered only where bumps and a bend come
        // together.
        Bounds straight = mesh.Bounds;
        List<float>? rows = plan is { Bumps: not null, Bend: { } way } ? AxisTiling.AxialVertexRows(mesh.Vertices, way.AxisIndex) : null;
        if (plan.Bumps is { } bumps) notes.Noise = NoisePass.ApplyNoise(mesh, bumps);
        if (plan.Bend is { } bend) notes.Spline = SplineBend.BendOntoSpline(mesh, bend, straight, rows);
        if (plan.Output.useTriangleSimplifier)
        {
            bool allowsRepeats = plan.Output.simplifierUvs == MeshExtender.SimplifierUvs.AllowWholeTileRepeats;
            notes.Simplifier = CoplanarMerge.SimplifyCoplanarRegions(mesh, plan.Output.weldTolerance, allowsRepeats);
        }

        // Comes after simplifying, so that shading is worked out from the corners that remain.
        if (plan.Output.recalculateNormals) mesh.RecalculateNormals();
        mesh.Name = source.Name + ending;
        mesh.Apply();
        return mesh;
    }

    private static List<Bounds> BuildColliderBoxes(RunPlan plan, Mesh mesh, RunNotes notes)
    {
        List<Bounds> boxes = BoxClusterBuilder.ToBounds(
            BoxClusterBuilder.BuildShells([new BoxClusterBuilder.Source(mesh, Matrix4x4.Identity)], plan.Output.weldTolerance));
        // Counted before clustering changes the list, for the notes below.
        int shells = boxes.Count;
        if (plan.MostBoxes is { } most)
        {
            // With 600 shells nothing is clustered: all 600 boxes go on to the clamp below, which
            // drops 344.
            if (shells <= MAX_CLUSTERED_SHELLS) BoxClusterBuilder.ClusterToCount(boxes, most);
            else
            {
                notes.Warnings.Add($"{nameof(MeshExtender)}: {shells} shells is too many to cluster, so Simple left them as one box each. "
                    + "Lower the copy count, or point Collider Source at a low-poly Collision Mesh.");
            }
        }

        string label = boxes.Count == 1 ? "1 box" : $"{boxes.Count} boxes";
        // Example: 9 shells clustered to 2 boxes read "2 boxes clustered from 9 shells."
        notes.Collider = shells == 0 ? "No shells found." : $"{label}{(boxes.Count == shells ? "" : " clustered")} from {shells} shells.";
        int dropped = boxes.Count - MAX_BOXES;
        if (dropped <= 0) return boxes;

        // RemoveRange cuts off the end of the list, so the largest boxes must stand first.
        BoxClusterBuilder.SortLargestFirst(boxes);
        boxes.RemoveRange(MAX_BOXES, dropped);
        notes.Warnings.Add($"{nameof(MeshExtender)}: clamped to {MAX_BOXES} boxes, dropping the {dropped} smallest — those shells are left with no collider.");
        notes.Collider += $" Clamped, {dropped} smallest dropped.";
        return boxes;
    }
}
