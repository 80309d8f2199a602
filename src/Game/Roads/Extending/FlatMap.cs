using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>What the three corners of a triangle make of any value at other places in their plane.</summary>
internal readonly struct FlatMap
{
    private readonly Vector2 _start;
    private readonly Vector2 _ab;
    private readonly Vector2 _ac;
    private readonly float _determinant;

    public FlatMap(Mesh mesh, PlaneFrame plane, int a, int b, int c)
    {
        (A, B, C) = (a, b, c);
        _start = plane.Project(mesh.Vertices[a]);
        _ab = plane.Project(mesh.Vertices[b]) - _start;
        _ac = plane.Project(mesh.Vertices[c]) - _start;
        _determinant = Cross2(_ab, _ac);
    }

    public int A { get; }

    public int B { get; }

    public int C { get; }

    /// <summary>False for triangles without room.</summary>
    public bool IsValid => MathF.Abs(_determinant) > 1e-9f;

    public static float Cross2(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>How much the second and the third corner count at a place of the plane.</summary>
    public Vector2 Weights(Vector2 place) => new(Cross2(place - _start, _ac) / _determinant, Cross2(_ab, place - _start) / _determinant);

    public Vector3 Predict(List<Vector3> values, Vector2 weights) =>
        values[A] + (values[B] - values[A]) * weights.X + (values[C] - values[A]) * weights.Y;

    public Vector4 Predict(List<Vector4> values, Vector2 weights) =>
        values[A] + (values[B] - values[A]) * weights.X + (values[C] - values[A]) * weights.Y;
}
