using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Roads.Extending;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>A model that can follow a track's line.</summary>
internal sealed class TrackModel
{
    /// <summary>In metres: longer parts bend.</summary>
    private const float LongestStiff = 2.2f;

    /// <summary>In metres, between two places where parts bend.</summary>
    private const float BendStep = 0.9f;

    /// <summary>In metres: so far short parts stand out, as letters do. Else they would sink into what bends behind them.</summary>
    private const float Relief = 0.006f;

    private readonly Mesh _mesh;

    /// <summary>For each corner, where along z the line is read that it follows.</summary>
    private readonly float[] _anchors;

    /// <param name="model">An object that never wakes, and all that it shows.</param>
    public TrackModel(SceneObject model, ColourScheme colours)
    {
        _mesh = new Mesh(model.Name);
        Matrix4x4 toModel = model.Transform.WorldToLocal;
        foreach (MeshRenderer part in model.GetAllInChildren<MeshRenderer>(includeInactive: true))
            MeshMerger.Append(_mesh, colours.Paint(part.Mesh)!, part.Object.Transform.LocalToWorld * toModel);
        _mesh.Apply();

        // Only what bends needs more corners.
        Bounds[] parts = FindParts(_mesh);
        bool[] bends = [.. parts.Select(Bends)];
        List<int> all = [.. _mesh.Triangles];
        _mesh.Triangles.Clear();
        _mesh.Triangles.AddRange(all.Where((_, i) => bends[all[i / 3 * 3]]));
        var planes = new List<float>();
        for (float z = _mesh.Bounds.Min.Z + BendStep; z < _mesh.Bounds.Max.Z - BendStep * 0.5f; z += BendStep) planes.Add(z);
        MeshSlicer.SliceAlongAxis(_mesh, 2, planes);
        _mesh.Triangles.AddRange(all.Where((_, i) => !bends[all[i / 3 * 3]]));
        _anchors = [.. _mesh.Vertices.Select((corner, i) => i >= parts.Length || bends[i] ? corner.Z : parts[i].Centre.Z)];
    }

    public float Length => _mesh.Bounds.Size.Z;

    /// <param name="place">Of its origin: y metres above the track, z along it.</param>
    /// <param name="stretch">How much longer it is there.</param>
    public void AddTo(Mesh mesh, Track track, Vector3 place, float stretch)
    {
        int first = mesh.Vertices.Count;
        for (int i = 0; i < _anchors.Length; i++)
        {
            (Vector3 corner, Vector3 normal) = (_mesh.Vertices[i], _mesh.Normals[i]);
            float at = place.Z + _anchors[i] * stretch;
            mesh.Vertices.Add(place + new Vector3(corner.X, corner.Y + track.HeightAt(at), corner.Z * stretch));
            if (_anchors[i] != corner.Z) mesh.Vertices[^1] += new Vector3(MathF.Sign(corner.X) * Relief, 0f, 0f);
            else normal.Z -= normal.Y * MathF.Tan(track.SlopeAt(at, 0.3f) * Rotations.ToRadians);
            mesh.Normals.Add(Vector3.Normalize(normal));
        }

        mesh.Colours.AddRange(_mesh.Colours);
        mesh.Finishes.AddRange(_mesh.Finishes);
        foreach (int corner in _mesh.Triangles) mesh.Triangles.Add(first + corner);
    }

    /// <summary>So do long parts, and what lies flat under the wheels.</summary>
    private static bool Bends(Bounds part) => part.Size.Z > LongestStiff || (part.Size.Y < 0.3f && part.Max.Y > -0.3f);

    /// <summary>For each corner the room of the part that it belongs to: all that hangs together.</summary>
    private static Bounds[] FindParts(Mesh mesh)
    {
        var parts = new int[mesh.Vertices.Count];
        var places = new Dictionary<Vector3, int>();
        for (int i = 0; i < parts.Length; i++)
        {
            Vector3 place = Vector3.Round(mesh.Vertices[i] * 1000f);
            parts[i] = places.TryGetValue(place, out int known) ? known : places[place] = i;
        }

        for (int i = 0; i < mesh.Triangles.Count; i += 3)
        {
            Join(mesh.Triangles[i], mesh.Triangles[i + 1]);
            Join(mesh.Triangles[i], mesh.Triangles[i + 2]);
        }

        var rooms = new Dictionary<int, Bounds>();
        for (int i = 0; i < parts.Length; i++) rooms[Find(i)] = rooms.GetValueOrDefault(Find(i), Bounds.Empty).Include(mesh.Vertices[i]);
        return [.. parts.Select((_, i) => rooms[Find(i)])];

        void Join(int a, int b)
        {
            (a, b) = (Find(a), Find(b));
            parts[Math.Max(a, b)] = Math.Min(a, b);
        }

        int Find(int corner)
        {
            while (parts[corner] != corner) corner = parts[corner] = parts[parts[corner]];
            return corner;
        }
    }
}
