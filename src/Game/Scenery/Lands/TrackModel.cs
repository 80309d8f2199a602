using System.Numerics;
using System.Runtime.CompilerServices;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Roads.Extending;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>A model in a land's colours that can follow a track's line.</summary>
internal sealed class TrackModel
{
    /// <summary>In metres: longer parts bend.</summary>
    private const float LongestStiff = 2.2f;

    /// <summary>In metres, between two places where parts bend.</summary>
    private const float BendStep = 0.9f;

    /// <summary>In metres: so far short parts stand out, as letters do. Else they would sink into what bends behind them.</summary>
    private const float Relief = 0.006f;

    /// <summary>In metres: a line that leaves its chord by less needs no corners in between.</summary>
    private const float Play = 0.004f;

    /// <summary>All ground of a level asks for the same few. Colours can outlive a level and its models, which the next one reads anew.</summary>
    private static readonly ConditionalWeakTable<ColourScheme, ConditionalWeakTable<SceneObject, TrackModel>> Known = [];

    private readonly Mesh _mesh;

    /// <summary>The same with corners wherever it bends.</summary>
    private readonly Mesh _bending;

    /// <summary>For each corner of that, where along z the line is read that it follows.</summary>
    private readonly float[] _anchors;

    private TrackModel(SceneObject model, ColourScheme colours)
    {
        _mesh = new Mesh(model.Name);
        Matrix4x4 toModel = model.Transform.WorldToLocal;
        foreach (MeshRenderer part in model.GetAllInChildren<MeshRenderer>(includeInactive: true))
            MeshMerger.Append(_mesh, colours.Paint(part.Mesh)!, part.Object.Transform.LocalToWorld * toModel);
        _mesh.Apply();

        // What stays upright needs no more corners.
        Bounds[] parts = FindParts(_mesh);
        bool[] bends = [.. parts.Select(Bends)];
        _bending = _mesh.Copy();
        _bending.Triangles.Clear();
        _bending.Triangles.AddRange(_mesh.Triangles.Where((_, i) => bends[_mesh.Triangles[i / 3 * 3]]));
        var planes = new List<float>();
        for (float z = _mesh.Bounds.Min.Z + BendStep; z < _mesh.Bounds.Max.Z - BendStep * 0.5f; z += BendStep) planes.Add(z);
        MeshSlicer.SliceAlongAxis(_bending, 2, planes);
        _bending.Triangles.AddRange(_mesh.Triangles.Where((_, i) => !bends[_mesh.Triangles[i / 3 * 3]]));
        _anchors = [.. _bending.Vertices.Select((corner, i) => i >= parts.Length || bends[i] ? corner.Z : parts[i].Centre.Z)];
    }

    public float Length => _mesh.Bounds.Size.Z;

    /// <param name="model">An object that never wakes, and all that it shows.</param>
    public static TrackModel Of(SceneObject model, ColourScheme colours)
    {
        ConditionalWeakTable<SceneObject, TrackModel> known = Known.GetOrCreateValue(colours);
        lock (known) return known.GetValue(model, model => new TrackModel(model, colours));
    }

    /// <param name="place">Of its origin: y metres above the track, z along it.</param>
    /// <param name="size">How much larger it is there.</param>
    public void AddTo(Mesh mesh, Track track, Vector3 place, Vector3 size)
    {
        float stretch = size.Z;
        (float from, float to) = (place.Z + _mesh.Bounds.Min.Z * stretch, place.Z + _mesh.Bounds.Max.Z * stretch);
        float start = track.HeightAt(from), slope = (track.HeightAt(to) - start) / (to - from);
        Mesh own = IsStraight(track, from, to) ? _mesh : _bending;
        int first = mesh.Vertices.Count;
        mesh.Vertices.EnsureCapacity(first + own.Vertices.Count);
        for (int i = 0; i < own.Vertices.Count; i++)
        {
            (Vector3 corner, Vector3 normal, float anchor) = (own.Vertices[i], own.Normals[i], _anchors[i]);
            bool isUpright = anchor != corner.Z;
            float at = place.Z + anchor * stretch;
            float height = own == _mesh ? start + slope * (at - from) : track.HeightAt(at);
            corner = corner * size + new Vector3(isUpright ? MathF.Sign(corner.X) * Relief : 0f, height, 0f);
            if (!isUpright && normal.Y != 0f) normal.Z -= normal.Y * (own == _mesh ? slope : MathF.Tan(track.SlopeAt(at, 0.3f) * Rotations.ToRadians));
            mesh.Vertices.Add(place + corner);
            mesh.Normals.Add(Vector3.Normalize(normal));
        }

        mesh.Colours.AddRange(own.Colours);
        mesh.Finishes.AddRange(own.Finishes);
        foreach (int corner in own.Triangles) mesh.Triangles.Add(first + corner);
    }

    private static bool IsStraight(Track track, float from, float to)
    {
        if (track.HeadingAt(from) != track.HeadingAt(to) || track.HeadingAt((from + to) * 0.5f) != track.HeadingAt(from)) return false;
        (float start, float end) = (track.HeightAt(from), track.HeightAt(to));
        for (float z = from; z < to; z += BendStep)
        {
            if (MathF.Abs(track.HeightAt(z) - float.Lerp(start, end, (z - from) / (to - from))) > Play) return false;
        }

        return true;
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
