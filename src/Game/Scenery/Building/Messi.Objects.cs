using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Building;

/// <summary>Objects that show what was built, and colliders for strips to ride on.</summary>
public sealed partial class Messi
{
    private const string ColliderName = "AutoCollider";

    /// <summary>Metres by which boxes reach into each other where the strip can bend to the side, so that it doesn't gape there.</summary>
    private const float Overlap = 0.02f;

    /// <summary>Where the origin of its latest mesh lies.</summary>
    private Vector3 _origin;

    /// <summary>Makes a child object that shows what has been gathered so far. The lists stay as they are.</summary>
    /// <param name="smooth">Works out the normals; otherwise the mesh has those in <see cref="Normals"/>.</param>
    /// <param name="position">Where the object's origin lies; the world's origin if nothing is said. The mesh stays in its place.</param>
    /// <param name="rotation">Turns object and mesh.</param>
    /// <param name="destroyList">The builder's list of meshes, which it destroys with itself.</param>
    public Mesh CreateMesh(SceneObject? parent, string name, bool smooth, Vector3? position = null, Quaternion? rotation = null,
        List<Mesh>? destroyList = null)
    {
        CheckVertices();
        _origin = position ?? Vector3.Zero;
        var mesh = new Mesh(name);
        foreach (Vector3 vertex in Vertices) mesh.Vertices.Add(vertex - _origin);
        foreach (Vector2 uv in UVs) mesh.TextureCoordinates[0].Add(new Vector4(uv, 0f, 0f));
        foreach (Vector2 uv in UV2s) mesh.TextureCoordinates[1].Add(new Vector4(uv, 0f, 0f));
        mesh.Triangles.AddRange(Tris);
        if (smooth) SoftNormals.Apply(mesh);
        else mesh.Normals.AddRange(Normals);
        mesh.Apply();

        CreatedObject = new SceneObject(name)
        {
            IsGenerated = true,
            Components = { new MeshRenderer { Mesh = mesh, Material = Material } },
            Transform = { LocalPosition = _origin, LocalRotation = rotation ?? Quaternion.Identity },
        };
        CreatedObject.MoveTo(parent, keepWorldPose: true);
        destroyList?.Add(mesh);
        return mesh;
    }

    /// <summary>What it made last neither throws nor shows shadows.</summary>
    public void RemoveShadows()
    {
        if (CreatedObject?.Get<MeshRenderer>() is not { } renderer) return;
        renderer.CastsShadows = false;
        renderer.ReceivesShadows = false;
    }

    /// <summary>Takes the mesh that another one has made into its own, and switches off the other's object.</summary>
    public void AddMessiAfterCreation(Messi another, List<Mesh>? destroyList = null)
    {
        if (CreatedObject?.Get<MeshRenderer>() is not { Mesh: { } own } renderer
            || another.CreatedObject?.Get<MeshRenderer>() is not { Mesh: { } other })
        {
            D.LogError("Both objects must have a mesh to be merged.", CreatedObject ?? another.CreatedObject);
            return;
        }

        var whole = new Mesh(own.Name);
        MeshMerger.Append(whole, own, Matrix4x4.Identity);
        MeshMerger.Append(whole, other, another.CreatedObject.Transform.LocalToWorld * CreatedObject.Transform.WorldToLocal);
        whole.Apply();
        renderer.Mesh = whole;
        another.CreatedObject.IsActiveItself = false;
        destroyList?.Add(whole);
    }

    /// <summary>
    /// Lays boxes along a strip of rings of two points, left and right, so that wheels roll on it. It is the strip that
    /// <see cref="CreateMesh"/> made last. The first pair of points, where the strip rises to its surface, gets none.
    /// </summary>
    /// <param name="x">Width.</param>
    /// <param name="y">Thickness at both ends.</param>
    /// <param name="followLevelPath">The boxes stand upright whatever the tilt of the strip, and the last pair of points gets none.</param>
    /// <param name="modifyThickness">How many times thicker they are in the middle of the strip, so that nothing fast falls through.</param>
    /// <param name="widthAt90">Width where the strip stands on its side; below 0 for no change.</param>
    /// <returns>The boxes from start to end.</returns>
    public List<BoxCollider> AddCollider(float x, float y, bool followLevelPath, PhysicsMaterial? physicMaterial, float modifyThickness,
        float widthAt90 = -1f)
    {
        var boxes = new List<BoxCollider>();
        if (CreatedObject is null || Vertices.Count < 6) return boxes;
        int used = Math.Min(followLevelPath ? Vertices.Count - 2 : Vertices.Count, Vertices.Count - 1);
        int half = Math.Max(1, (used - 4) / 2);
        for (int i = 0; i + 4 < used; i += 2)
        {
            float middle = Numbers.Clamp01(Math.Min(i, used - 5 - i) / (float)half);
            float thickness = float.Lerp(y, y * modifyThickness, middle);
            Vector3 side = Vertices[i + 5] - Vertices[i + 4];
            float width = widthAt90 < 0f ? x : float.Lerp(x, widthAt90, Numbers.Clamp01(GetTilt(side) / 90f));
            Vector3 from = (Vertices[i + 2] + Vertices[i + 3]) / 2f;
            Vector3 to = (Vertices[i + 4] + Vertices[i + 5]) / 2f;
            if (from != to) boxes.Add(AddBox(from, to, side, new Vector2(width, thickness), followLevelPath, physicMaterial));
        }

        return boxes;
    }

    /// <summary>In degrees, 90 for a strip on its side.</summary>
    private static float GetTilt(Vector3 side) =>
        MathF.Atan2(MathF.Abs(side.Y), (side with { Y = 0f }).Length()) * Rotations.ToDegrees;

    /// <summary>A box whose upper side lies between two points.</summary>
    private BoxCollider AddBox(Vector3 from, Vector3 to, Vector3 side, Vector2 size, bool staysUpright, PhysicsMaterial? material)
    {
        float length = Vector3.Distance(from, to);
        Vector3 forward = (to - from) / length;
        if (staysUpright) length += 2f * Overlap;
        Vector3 up = Vector3.Cross(forward, side.ToDirection()).ToDirection();
        if (staysUpright) up = GetUpright(forward, up);
        if (up == Vector3.Zero) up = new Vector3(forward.X, forward.Z, -forward.Y);

        Quaternion rotation = Rotations.Look(forward, up);
        Vector3 middle = (from + to) / 2f - Vector3.Transform(Vector3.UnitY, rotation) * (size.Y / 2f);
        var box = new BoxCollider { Size = new Vector3(size.X, size.Y, length), Material = material };
        CreatedObject!.Children.Add(new SceneObject(ColliderName)
        {
            IsGenerated = true,
            Components = { box },
            Transform = { LocalPosition = middle - _origin, LocalRotation = rotation },
        });
        return box;
    }

    /// <summary>The way up for a box that a tilted deck leaves upright. Where the deck hangs upside down, as in loops, its upper side looks down.</summary>
    private static Vector3 GetUpright(Vector3 forward, Vector3 ownUp)
    {
        foreach (Vector3 axis in (ReadOnlySpan<Vector3>)[Vector3.UnitY, ownUp, Vector3.UnitX, Vector3.UnitZ])
        {
            Vector3 up = axis - forward * Vector3.Dot(axis, forward);
            if (up.LengthSquared() >= 1e-8f) return Vector3.Dot(up, ownUp) < 0f ? -up.ToDirection() : up.ToDirection();
        }

        return Vector3.Zero;
    }
}
