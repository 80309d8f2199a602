/*
 * Walks the plan's pairs of edge points once and grows up to three strips from them: the road and,
 * where the plan has them, its two banks. A road without both banks becomes a single object. With
 * banks, the strips are combined into one mesh, their normals are welded, and the result is cut
 * into squares. Either way, each object leaves with a renderer and a collider, both of which
 * RoadParts needs when it joins them to the level.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Shell;
using Korvalo.Game.Terrain.Generator;

namespace Korvalo.Game.Roads;

/// <summary>
/// Turns a plan into a road to ride on. Its objects belong to no scene yet, so that any thread can build them; their places are those in the
/// level's own space.
/// </summary>
public static class RoadBuild
{
    public static SceneObject[] Run(RoadPlan plan)
    {
        Messi road = Gather(plan, out RoadBank? left, out RoadBank? right);
        // Two pairs, so four vertices, are the least that enclose a surface; one pair alone yields
        // an empty array.
        if (road.Vertices.Count < 4) return [];

        SceneObject[] parts = left is null || right is null ? [ShowAlone(road)] : ShowWithBanks(plan, road, left.Strip, right.Strip);
        foreach (SceneObject part in parts)
        {
            MeshRenderer renderer = part.Get<MeshRenderer>()!;
            renderer.CastsShadows = !plan.LiesOnGround;
            Mesh mesh = renderer.Mesh!;
            MeshCollider.Prepare(mesh, Vector3.One);
            part.Components.Add(new MeshCollider { Mesh = mesh });
        }

        return parts;
    }

    private static Messi Gather(RoadPlan plan, out RoadBank? left, out RoadBank? right)
    {
        var road = new Messi { Material = plan.RoadMaterial };
        left = plan.LeftBank is { } leftShape ? new RoadBank(leftShape, isLeft: true, plan.Width) : null;
        right = plan.RightBank is { } rightShape ? new RoadBank(rightShape, isLeft: false, plan.Width) : null;
        float distance = 0f;
        for (int i = 0; i + 1 < plan.Edges.Count; i += 2)
        {
            (Vector3 leftEdge, Vector3 rightEdge) = (plan.Edges[i], plan.Edges[i + 1]);
            // Measured along the left edge only: left points 5 m apart give 0, 5, 10. Both banks
            // get the same value, so their pictures stay level with each other.
            if (i > 0) distance += Vector3.Distance(plan.Edges[i - 2], leftEdge);
            Vector3 across = (rightEdge - leftEdge).ToDirection();
            road.AddVertices([leftEdge, rightEdge]);
            left?.Add(leftEdge, across, distance);
            right?.Add(rightEdge, across, distance);
        }

        return road;
    }

    private static SceneObject ShowAlone(Messi road)
    {
        road.CreateMesh(null, "", smooth: true);
        road.CreatedObject!.Layer = Layers.Roads;
        return road.CreatedObject;
    }

    private static SceneObject[] ShowWithBanks(RoadPlan plan, Messi road, Messi left, Messi right)
    {
        left.Material = right.Material = plan.BankMaterial;
        foreach (Messi strip in (ReadOnlySpan<Messi>)[road, left, right]) strip.CreateMesh(null, "", smooth: true);
        // Banks that share their parameters become one strip, so the right one is left out of the
        // list below, or it would be there twice.
        if (!plan.KeepsBanksApart) left.AddMessiAfterCreation(right);

        Messi[] strips = plan.KeepsBanksApart ? [road, left, right] : [road, left];
        SceneObject whole = MeshUtils.CombineMeshes([.. strips.Select(static strip => strip.CreatedObject!.Get<MeshRenderer>())])!;
        // Has to come before the cut, which puts corners of neighbouring triangles into different
        // meshes, where they can no longer be summed together.
        WeldNormals(whole.Get<MeshRenderer>()!.Mesh!);
        SceneObject[] parts = MeshUtils.SplitMesh(whole, plan.SplitMeshSize) ?? [];
        for (int i = 0; i < parts.Length; i++)
        {
            parts[i].Name = $"Road_{i}";
            // The cut leaves the squares as children of the combined object; each must stand alone
            // to be handed over.
            parts[i].MoveTo(null, keepWorldPose: true);
        }

        return parts;
    }

    /// <summary>Lets corners at the same place share their shading, so that no edge is seen between road and bank, nor later between squares.</summary>
    private static void WeldNormals(Mesh mesh)
    {
        int[] places = PositionWeld.BuildPositionWeldMap(mesh.Vertices, out int placeCount);
        var sums = new Vector3[placeCount];
        // Normals (0, 1, 0) and (1, 0, 0) at one place add up to (1, 1, 0), and both corners then
        // get about (0.71, 0.71, 0).
        for (int i = 0; i < places.Length; i++) sums[places[i]] += mesh.Normals[i];
        for (int i = 0; i < places.Length; i++) mesh.Normals[i] = sums[places[i]].ToDirection();
    }
}
