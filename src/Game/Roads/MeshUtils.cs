using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Roads;

/// <summary>Puts finished meshes together and cuts them into squares. Whoever calls owns the objects and meshes that come of it.</summary>
public static partial class MeshUtils
{
    /// <summary>Makes one object of several that stays in their places and keeps their materials. They stay as they are.</summary>
    /// <returns>A root of their scene, or null where there is nothing to put together.</returns>
    public static SceneObject? CombineMeshes(MeshRenderer?[]? parts)
    {
        if (parts is null or []) return null;
        var whole = new Mesh("CombinedMesh");
        whole.SubMeshes.Clear();
        var renderer = new MeshRenderer { Mesh = whole };
        Scene? scene = null;
        foreach (MeshRenderer? part in parts)
        {
            if (!part.IsAlive() || part.Mesh is not { } mesh) continue;
            var triangles = new List<int>();
            whole.SubMeshes.Add(triangles);
            MeshMerger.Append(whole, mesh, part.Transform.LocalToWorld, triangles);
            renderer.Materials.Add(part.Material);
            scene ??= part.Object.Scene;
        }

        whole.Apply();
        var combined = new SceneObject("Combined Mesh") { IsGenerated = true, Components = { renderer } };
        return scene?.Add(combined) ?? combined;
    }

    /// <summary>
    /// Cuts what an object shows into squares, seen from above, so that what is out of sight need not be drawn. Each triangle goes where its
    /// middle lies. The squares become children of the object, which no longer shows anything itself.
    /// </summary>
    /// <param name="gridSize">The length of a square's side, in units of the mesh.</param>
    /// <returns>Null where there is nothing that could be cut.</returns>
    public static SceneObject[]? SplitMesh(SceneObject source, float gridSize)
    {
        if (source.Get<MeshRenderer>() is not { Mesh: { } mesh } renderer)
        {
            D.LogError("SplitMesh: The source must have a mesh and a renderer.", source);
            return null;
        }

        if (!(gridSize > 0f))
        {
            D.LogError("SplitMesh: gridSize must be > 0", source);
            return null;
        }

        try
        {
            return [.. Cut(mesh, gridSize).Select(cell => Show(source, renderer, cell.Key, cell.Value))];
        }
        finally
        {
            renderer.IsEnabled = false;
        }
    }

    /// <summary>The squares in the order in which the triangles reach them.</summary>
    private static OrderedDictionary<(int X, int Z), Chunk> Cut(Mesh source, float gridSize)
    {
        var cells = new OrderedDictionary<(int X, int Z), Chunk>();
        for (int part = 0; part < source.SubMeshes.Count; part++)
        {
            List<int> triangles = source.SubMeshes[part];
            for (int i = 0; i + 2 < triangles.Count; i += 3)
            {
                Vector3 middle = (source.Vertices[triangles[i]] + source.Vertices[triangles[i + 1]] + source.Vertices[triangles[i + 2]]) / 3f;
                (int X, int Z) cell = ((int)MathF.Floor(middle.X / gridSize), (int)MathF.Floor(middle.Z / gridSize));
                if (!cells.TryGetValue(cell, out Chunk? chunk)) cells.Add(cell, chunk = new Chunk(source));
                for (int corner = 0; corner < 3; corner++) chunk.AddCorner(triangles[i + corner], part);
            }
        }

        return cells;
    }

    private static SceneObject Show(SceneObject source, MeshRenderer renderer, (int X, int Z) cell, Chunk chunk)
    {
        string name = $"{source.Name}_chunk_{cell.X}_{cell.Z}";
        var part = new SceneObject(name)
        {
            IsGenerated = true,
            Components = { new MeshRenderer { Mesh = chunk.ToMesh(name), Materials = [.. renderer.Materials] } },
        };
        source.Children.Add(part);
        return part;
    }
}
