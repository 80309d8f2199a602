using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Roads.Extending;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>A model that can follow a track's line.</summary>
internal sealed class TrackModel
{
    /// <summary>In metres: longer parts bend.</summary>
    private const float LongestStiff = 2.2f;

    /// <summary>In metres, between two places where long parts bend.</summary>
    private const float BendStep = 1.2f;

    private readonly Mesh _mesh;

    /// <summary>Where the line is read for each corner, along z.</summary>
    private readonly float[] _anchors;

    public TrackModel(Mesh source)
    {
        _mesh = source.Copy();
        (int[] parts, Dictionary<int, (float From, float To)> extents) = FindParts(_mesh);
        bool[] bends = [.. parts.Select(part => extents[part].To - extents[part].From > LongestStiff)];

        // Only what bends needs more corners.
        List<int> all = [.. _mesh.Triangles];
        _mesh.Triangles.Clear();
        _mesh.Triangles.AddRange(all.Where((_, i) => bends[all[i / 3 * 3]]));
        float end = _mesh.Bounds.Max.Z;
        var planes = new List<float>();
        for (float z = _mesh.Bounds.Min.Z + BendStep; z < end - BendStep * 0.5f; z += BendStep) planes.Add(z);
        MeshSlicer.SliceAlongAxis(_mesh, 2, planes);
        _mesh.Triangles.AddRange(all.Where((_, i) => !bends[all[i / 3 * 3]]));
        _anchors = new float[_mesh.Vertices.Count];
        for (int i = 0; i < _anchors.Length; i++)
            _anchors[i] = i >= parts.Length || bends[i] ? _mesh.Vertices[i].Z : (extents[parts[i]].From + extents[parts[i]].To) * 0.5f;
    }

    /// <param name="place">Of its origin: y metres above the track, z along it.</param>
    /// <param name="stretch">How much longer it is there.</param>
    public void AddTo(Mesh mesh, Track track, Vector3 place, float stretch, bool isStiff)
    {
        int first = mesh.Vertices.Count;
        float low = isStiff ? FindLowest(track, place.Z, stretch) : 0f;
        for (int i = 0; i < _anchors.Length; i++)
        {
            (Vector3 corner, Vector3 normal) = (_mesh.Vertices[i], _mesh.Normals[i]);
            float at = place.Z + _anchors[i] * stretch;
            float height = isStiff ? low : track.HeightAt(at);
            mesh.Vertices.Add(place + new Vector3(corner.X, corner.Y + height, corner.Z * stretch));
            if (!isStiff && _anchors[i] == corner.Z) normal = Vector3.Normalize(normal with { Z = normal.Z - normal.Y * MathF.Tan(track.SlopeAt(at, 0.3f) * MathF.PI / 180f) });
            mesh.Normals.Add(normal);
        }

        mesh.Colours.AddRange(_mesh.Colours);
        mesh.Finishes.AddRange(_mesh.Finishes);
        foreach (int corner in _mesh.Triangles) mesh.Triangles.Add(first + corner);
    }

    private float FindLowest(Track track, float z, float stretch)
    {
        (float from, float to) = (_mesh.Bounds.Min.Z * stretch, _mesh.Bounds.Max.Z * stretch);
        float low = float.PositiveInfinity;
        for (int i = 0; i <= 10; i++) low = MathF.Min(low, track.HeightAt(z + float.Lerp(from, to, i / 10f)));
        return low;
    }

    /// <summary>The parts that a model is made of: what hangs together at its corners. Each is known by one of its corners.</summary>
    private static (int[] Parts, Dictionary<int, (float From, float To)> Extents) FindParts(Mesh mesh)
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
            int a = Find(mesh.Triangles[i]), b = Find(mesh.Triangles[i + 1]), c = Find(mesh.Triangles[i + 2]);
            parts[Math.Max(a, b)] = Math.Min(a, b);
            (int ab, int other) = (Find(a), Find(c));
            parts[Math.Max(ab, other)] = Math.Min(ab, other);
        }

        var extents = new Dictionary<int, (float From, float To)>();
        for (int i = 0; i < parts.Length; i++)
        {
            int part = parts[i] = Find(i);
            float z = mesh.Vertices[i].Z;
            extents[part] = extents.TryGetValue(part, out (float From, float To) extent) ? (MathF.Min(extent.From, z), MathF.Max(extent.To, z)) : (z, z);
        }

        return (parts, extents);

        int Find(int corner)
        {
            while (parts[corner] != corner) corner = parts[corner] = parts[parts[corner]];
            return corner;
        }
    }
}
