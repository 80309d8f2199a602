using System.Numerics;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Many boxes in one mesh, without the sides that nobody sees: bottoms, and backs for a camera that looks along -x.</summary>
internal sealed class BoxHeap(string name, ColourScheme colours)
{
    private const float RibWidth = 0.36f;

    private readonly List<Side> _sides = [];
    private readonly Dictionary<string, Vector4> _paints = [];

    /// <summary>What is added from now on stands there. Round bends one sees it from behind, too.</summary>
    public LandFrame? Frame { get; set; }

    public void Add(Vector3 middle, Vector3 size, string paint, float glow = 0f)
    {
        Vector3 half = size * 0.5f;
        AddSide(middle + new Vector3(half.X, 0f, 0f), Vector3.UnitX, new Vector3(0f, half.Y, 0f), new Vector3(0f, 0f, half.Z), paint, glow);
        AddSide(middle + new Vector3(0f, half.Y, 0f), Vector3.UnitY, new Vector3(half.X, 0f, 0f), new Vector3(0f, 0f, -half.Z), paint, glow);
        if (Frame is not null) AddSide(middle - new Vector3(half.X, 0f, 0f), -Vector3.UnitX, new Vector3(0f, half.Y, 0f), new Vector3(0f, 0f, half.Z), paint, glow);
        foreach (float end in (ReadOnlySpan<float>)[-1f, 1f])
        {
            AddSide(middle + new Vector3(0f, 0f, half.Z * end), new Vector3(0f, 0f, end), new Vector3(0f, half.Y, 0f), new Vector3(-half.X * end, 0f, 0f),
                paint, glow);
        }
    }

    /// <summary>A window in a wall that faces the camera, lit or not.</summary>
    public void AddWindow(Vector3 middle, float height, float width, string paint, float glow = 1f) =>
        AddSide(middle, Vector3.UnitX, new Vector3(0f, height * 0.5f, 0f), new Vector3(0f, 0f, width * 0.5f), paint, glow);

    /// <summary>A roof that rises along z, with an upright end.</summary>
    /// <param name="foot">The middle of its lower side.</param>
    public void AddWedge(Vector3 foot, Vector3 size, string paint)
    {
        // The front is as high at its low end as at the other, and hidden below there.
        Vector3 half = size * 0.5f;
        AddSide(foot + new Vector3(half.X, 0f, 0f), Vector3.UnitX, new Vector3(0f, half.Y, 0f), new Vector3(0f, half.Y, half.Z), paint, 0f);
        AddSide(foot + new Vector3(0f, half.Y, 0f), Vector3.Normalize(new Vector3(0f, size.Z, -size.Y)), new Vector3(half.X, 0f, 0f), new Vector3(0f, -half.Y, -half.Z), paint, 0f);
        AddSide(foot + new Vector3(0f, half.Y, half.Z), Vector3.UnitZ, new Vector3(0f, half.Y, 0f), new Vector3(-half.X, 0f, 0f), paint, 0f);
    }

    /// <summary>A container with ribs, standing on a place.</summary>
    public void AddContainer(Vector3 foot, string paint, float length = 6.06f)
    {
        const float tall = 2.59f, deep = 2.44f;
        Add(foot + new Vector3(0f, tall * 0.5f, 0f), new Vector3(deep, tall, length), paint);
        int ribs = (int)(length / RibWidth);
        float front = foot.X + deep * 0.5f + 0.02f;
        for (int i = 1; i < ribs - 1; i += 2)
        {
            float z = foot.Z + ((i + 0.5f) / ribs - 0.5f) * length;
            AddSide(new Vector3(front, foot.Y + tall * 0.5f, z), Vector3.Normalize(new Vector3(1f, -0.1f, 0.45f)),
                new Vector3(0f, tall * 0.43f, 0f), new Vector3(0f, 0f, RibWidth * 0.5f), paint, 0f);
        }

        // Rails and corner posts.
        foreach (float end in (ReadOnlySpan<float>)[-1f, 1f])
        {
            AddSide(new Vector3(front + 0.01f, foot.Y + tall * 0.5f, foot.Z + end * (length * 0.5f - 0.09f)), Vector3.UnitX, new Vector3(0f, tall * 0.5f, 0f),
                new Vector3(0f, 0f, 0.09f), "frame", 0f);
            AddSide(new Vector3(front + 0.01f, foot.Y + tall * (0.5f + end * 0.475f), foot.Z), Vector3.UnitX, new Vector3(0f, tall * 0.025f, 0f),
                new Vector3(0f, 0f, length * 0.5f), "frame", 0f);
        }
    }

    /// <summary>The doors of a container that stands on a place, seen at one of its ends.</summary>
    /// <param name="end">1 ahead, -1 behind.</param>
    public void AddDoors(Vector3 foot, float length, float end)
    {
        const float tall = 2.59f, deep = 2.44f, post = 0.09f;
        var way = new Vector3(0f, 0f, end);
        Vector3 middle = foot + new Vector3(0f, tall * 0.5f, end * (length * 0.5f + 0.02f));
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            AddSide(middle + new Vector3(side * (deep * 0.5f - post), 0f, 0f), way, new Vector3(0f, tall * 0.5f, 0f), new Vector3(post, 0f, 0f), "frame", 0f);
            AddSide(middle + new Vector3(0f, side * (tall * 0.5f - post), 0f), way, new Vector3(0f, post, 0f), new Vector3(deep * 0.5f, 0f, 0f), "frame", 0f);
            AddSide(middle + new Vector3(side * 0.45f, 0f, end * 0.02f), way, new Vector3(0f, tall * 0.42f, 0f), new Vector3(0.04f, 0f, 0f), "rock_light", 0f);
        }

        AddSide(middle, way, new Vector3(0f, tall * 0.5f, 0f), new Vector3(0.03f, 0f, 0f), "frame", 0f);
    }

    public Mesh ToMesh()
    {
        // At its full size from the start: growing lists leave more behind than they hold.
        var mesh = new Mesh(name);
        mesh.Vertices.EnsureCapacity(_sides.Count * 4);
        mesh.Normals.EnsureCapacity(_sides.Count * 4);
        mesh.Colours.EnsureCapacity(_sides.Count * 4);
        mesh.Finishes.EnsureCapacity(_sides.Count * 4);
        mesh.Triangles.EnsureCapacity(_sides.Count * 6);
        foreach (Side side in _sides) side.AddTo(mesh);
        mesh.Apply();
        return mesh;
    }

    private void AddSide(Vector3 middle, Vector3 normal, Vector3 up, Vector3 side, string paint, float glow)
    {
        if (!_paints.TryGetValue(paint, out Vector4 colour)) _paints[paint] = colour = colours.Colours[paint].ToLinear();
        _sides.Add(Frame is { } frame
            ? new Side(frame.Lay(middle), frame.Turn(normal), up, frame.Turn(side), colour, glow)
            : new Side(middle, normal, up, side, colour, glow));
    }

    private readonly record struct Side(Vector3 Middle, Vector3 Normal, Vector3 Up, Vector3 Across, Vector4 Colour, float Glow)
    {
        public void AddTo(Mesh mesh)
        {
            int first = mesh.Vertices.Count;
            mesh.Vertices.AddRange((ReadOnlySpan<Vector3>)[Middle - Across - Up, Middle - Across + Up, Middle + Across + Up, Middle + Across - Up]);
            mesh.Normals.AddRange((ReadOnlySpan<Vector3>)[Normal, Normal, Normal, Normal]);
            mesh.Colours.AddRange((ReadOnlySpan<Vector4>)[Colour, Colour, Colour, Colour]);
            var finish = new Vector4(0.8f, 0f, Glow, 0f);
            mesh.Finishes.AddRange((ReadOnlySpan<Vector4>)[finish, finish, finish, finish]);

            // The outward side of (a, b, c) is (b - a) x (c - a).
            bool isOutward = Vector3.Dot(Vector3.Cross(Up, Across), Normal) > 0f;
            (int second, int last) = isOutward ? (first + 1, first + 3) : (first + 3, first + 1);
            mesh.Triangles.AddRange((ReadOnlySpan<int>)[first, second, first + 2, first, first + 2, last]);
        }
    }
}
