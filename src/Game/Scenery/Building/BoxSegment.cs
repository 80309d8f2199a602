using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Building;

/// <summary>A beam, post, pole or plank: a box between two points.</summary>
/// <param name="Start">The middle of one end.</param>
/// <param name="End">The middle of the other end.</param>
/// <param name="Up">Which way its height points, as nearly as its direction allows.</param>
public readonly record struct BoxSegment(Vector3 Start, Vector3 End, Vector3 Up, float Width, float Height)
{
    /// <summary>Metres, for each direction. Shorter boxes are left out.</summary>
    private const float ShortestLength = 0.001f;

    private static readonly int[] WrappedSides = [4, 3, 9, 3, 8, 9, 3, 2, 8, 2, 7, 8, 0, 5, 1, 1, 5, 6, 1, 7, 2, 1, 6, 7];
    private static readonly int[] MeasuredSides = [0, 3, 4, 3, 7, 4, 3, 2, 7, 2, 6, 7, 0, 4, 1, 1, 4, 5, 1, 6, 2, 1, 5, 6];
    private static readonly int[] Ends = [0, 1, 3, 1, 2, 3, 7, 5, 4, 7, 6, 5];

    /// <summary>A box as wide as it is high.</summary>
    public BoxSegment(Vector3 start, Vector3 end, Vector3 up, float width)
        : this(start, end, up, width, width)
    {
    }

    public bool DrawEnds { get; init; }

    /// <summary>Metres along the box that the picture takes.</summary>
    public float UvScale { get; init; } = 1f;

    /// <summary>
    /// Each side shows a quarter of the picture, whatever its width. Otherwise the picture is as wide as it is long, and continues from side
    /// to side.
    /// </summary>
    public bool WrapsTexture { get; init; }

    /// <summary>Turns a wrapped picture by a quarter.</summary>
    public bool FlipUV { get; init; }

    /// <summary>Makes a box solid: a child of an object whose place in the world doesn't matter.</summary>
    public BoxCollider AddCollider(SceneObject parent)
    {
        var collider = new BoxCollider { Size = new Vector3(Width, Height, Vector3.Distance(Start, End)) };
        var thing = new SceneObject("Collider")
        {
            IsGenerated = true,
            Components = { collider },
            Transform = { LocalPosition = (Start + End) / 2f, LocalRotation = Rotations.Look(End - Start, Up) },
        };
        thing.MoveTo(parent, keepWorldPose: true);
        return collider;
    }

    public void AddTo(Messi messi)
    {
        Vector3 way = End - Start;
        if (MathF.Max(MathF.Abs(way.X), MathF.Max(MathF.Abs(way.Y), MathF.Abs(way.Z))) < ShortestLength) return;

        Quaternion frame = Rotations.Look(way, Up);
        Vector3 right = Vector3.Transform(Vector3.UnitX, frame) * (Width / 2f);
        Vector3 up = Vector3.Transform(Vector3.UnitY, frame) * (Height / 2f);
        ReadOnlySpan<Vector3> corners = [right + up, right - up, -right - up, -right + up];
        ReadOnlySpan<float> around = WrapsTexture
            ? [0f, 0.25f, 0.5f, 0.75f, 1f]
            : [0f, Width / UvScale, (Width + Height) / UvScale, (2f * Width + Height) / UvScale];

        int first = messi.Vertices.Count;
        AddRing(messi, Start, corners, around, 0f);
        AddRing(messi, End, corners, around, way.Length() / UvScale);
        AddTriangles(messi, first, WrapsTexture ? WrappedSides : MeasuredSides);
        if (DrawEnds) AddEnds(messi, corners);
    }

    private static void AddTriangles(Messi messi, int first, int[] triangles)
    {
        foreach (int corner in triangles) messi.Tris.Add(first + corner);
    }

    private void AddRing(Messi messi, Vector3 middle, ReadOnlySpan<Vector3> corners, ReadOnlySpan<float> around, float along)
    {
        for (int i = 0; i < around.Length; i++)
        {
            messi.Vertices.Add(middle + corners[i % 4]);
            messi.UVs.Add(FlipUV ? new Vector2(along, around[i]) : new Vector2(around[i], along));
        }
    }

    private void AddEnds(Messi messi, ReadOnlySpan<Vector3> corners)
    {
        int first = messi.Vertices.Count;
        Vector2 size = WrapsTexture ? new Vector2(0.25f) : new Vector2(Width, Height) / UvScale;
        foreach (Vector3 middle in (ReadOnlySpan<Vector3>)[Start, End])
        {
            foreach (Vector3 corner in corners) messi.Vertices.Add(middle + corner);
            messi.UVs.AddRange([Vector2.Zero, new Vector2(size.X, 0f), size, new Vector2(0f, size.Y)]);
        }

        AddTriangles(messi, first, Ends);
    }
}
