using System.Numerics;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Where the triangles of a finished shape face, and which of them meet at each point.</summary>
internal sealed class LandFaces
{
    private const float Nothing = 1e-9f;

    private readonly Vector3[] _outward;

    /// <summary>The same with a length of 1; none for triangles without an area.</summary>
    private readonly Vector3[] _ways;

    /// <summary>The triangles around point i stand from <c>_starts[i]</c> on.</summary>
    private readonly int[] _around;
    private readonly int[] _starts;

    public LandFaces(ReadOnlySpan<Vector3> points, ReadOnlySpan<LandFace> faces)
    {
        _outward = new Vector3[faces.Length];
        _ways = new Vector3[faces.Length];
        _starts = new int[points.Length + 1];
        _around = new int[faces.Length * 3];
        for (int i = 0; i < faces.Length; i++)
        {
            Vector3 outward = _outward[i] = faces[i].Outward(points);
            if (outward.Length() >= Nothing) _ways[i] = Vector3.Normalize(outward);
            _starts[faces[i].A]++;
            _starts[faces[i].B]++;
            _starts[faces[i].C]++;
        }

        // Each start first lies behind its triangles, and moves down as they come in from the last to the first.
        for (int i = 1; i <= points.Length; i++) _starts[i] += _starts[i - 1];
        for (int i = faces.Length - 1; i >= 0; i--)
        {
            _around[--_starts[faces[i].C]] = i;
            _around[--_starts[faces[i].B]] = i;
            _around[--_starts[faces[i].A]] = i;
        }
    }

    public bool HasArea(int face) => _ways[face] != Vector3.Zero;

    /// <summary>The mean direction of those triangles around a point that bend little from one of them.</summary>
    /// <param name="smooth">The cosine of the largest angle that is little.</param>
    public Vector3 NormalAt(int face, int point, float smooth)
    {
        Vector3 own = _ways[face];
        Vector3 sum = Vector3.Zero;
        foreach (int other in _around.AsSpan(_starts[point].._starts[point + 1]))
        {
            if (_ways[other] != Vector3.Zero && Vector3.Dot(own, _ways[other]) >= smooth) sum += _outward[other];
        }

        return sum.Length() > Nothing ? Vector3.Normalize(sum) : own;
    }
}
