using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Building;

/// <summary>
/// Builds meshes from rings of points that are laid one behind the other, as a road or a pole is. Make one for each mesh, set
/// <see cref="Material"/> and scales, call <see cref="AddVertices"/> for each ring and <see cref="CreateMesh"/> at the end.
/// All points are places in the world. The lists are open to all who build.
/// </summary>
public sealed partial class Messi
{
    public Material? Material;

    public List<Vector3> Vertices = [];

    /// <summary>Corner numbers, three for each triangle.</summary>
    public List<int> Tris = [];

    /// <summary>Used where there is one for each corner and the mesh is not smooth.</summary>
    public List<Vector3> Normals = [];

    public List<Vector2> UVs = [];

    /// <summary>A second set of texture coordinates, for those who need one.</summary>
    public List<Vector2> UV2s = [];

    /// <summary>Distances are divided by it before they become texture coordinates.</summary>
    public float UvScale = 1f;

    /// <summary>Lets u run along the strip and v around it.</summary>
    public bool InvertUV;

    /// <summary>Scales both directions on their own.</summary>
    public bool UseCustomUvScale;

    public Vector2 CustomUvScale;
    public bool UseCustomUvOffset;
    public Vector2 CustomUvOffset;

    /// <summary>What the latest <see cref="CreateMesh"/> made.</summary>
    public SceneObject? CreatedObject;

    /// <summary>How many points the last ring had.</summary>
    public int Count { get; private set; }

    public float UvScaleX => UseCustomUvScale ? CustomUvScale.X : UvScale;

    public float UvScaleY => UseCustomUvScale ? CustomUvScale.Y : UvScale;

    public float UvOffsetX => UseCustomUvOffset ? CustomUvOffset.X : 0f;

    public float UvOffsetY => UseCustomUvOffset ? CustomUvOffset.Y : 0f;

    /// <summary>Empties its lists. The last ring with hard edges is still joined to the next one.</summary>
    public void Clear()
    {
        Vertices.Clear();
        Tris.Clear();
        Normals.Clear();
        UVs.Clear();
        UV2s.Clear();
    }

    /// <summary>Takes over what another one has gathered.</summary>
    public void AddMessi(Messi another)
    {
        int first = Vertices.Count;
        foreach (int corner in another.Tris) Tris.Add(corner + first);
        Vertices.AddRange(another.Vertices);
        UVs.AddRange(another.UVs);
        Normals.AddRange(another.Normals);
    }

    /// <summary>Takes away the triangles of the last ring that reach for a next one that never came.</summary>
    public void CheckVertices()
    {
        int kept = 0;
        for (int i = 0; i + 2 < Tris.Count; i += 3)
        {
            if (Math.Max(Tris[i], Math.Max(Tris[i + 1], Tris[i + 2])) >= Vertices.Count) continue;
            (Tris[kept], Tris[kept + 1], Tris[kept + 2]) = (Tris[i], Tris[i + 1], Tris[i + 2]);
            kept += 3;
        }

        Tris.RemoveRange(kept, Tris.Count - kept);
    }
}
