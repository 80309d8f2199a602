using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Trains;

/// <summary>The bed of a track and the ground on both sides of it.</summary>
/// <param name="width">Metres between the rails.</param>
/// <param name="drop">Metres that the bed lies below the track.</param>
internal sealed class TrackDitch(TrainCreator.DitchParameters ditch, float width, float drop, Material? material) : ITrackPart
{
    /// <summary>The right side lies lower by this share of the depth, so that the two never look the same.</summary>
    private const float LowerOnTheRight = 0.05f;

    private readonly TrackMesh _mesh = new("Ditch", material);
    private readonly int _sidePoints = Math.Max((int)(ditch.TrianglesPerMeter * ditch.Width), 2);
    private TrackCut _last;
    private float _along;

    public IReadOnlyList<TrackMesh> Meshes => [_mesh];

    public void Add(in TrackSample at, bool isEnd)
    {
        // The way to the last cross-section always leans a little, since that one lies lower. So there is one at each metre.
        if (!isEnd && !_last.HasTurned(at, ditch.MaxAngle)) return;
        TrackSample bed = at with { Position = at.Position - Vector3.UnitY * drop };
        if (_mesh.Current.Vertices.Count > 0) _along += _last.GetDistance(bed.Position) / ditch.UvScale;
        _last.Put(bed.Position);

        Span<Vector3> ring = stackalloc Vector3[2 * _sidePoints];
        Span<Vector2> uvs = stackalloc Vector2[2 * _sidePoints];
        float across = 0f;
        for (int i = 0; i < ring.Length; i++)
        {
            ring[i] = i < _sidePoints ? GetPoint(bed, i, -1f, 0f) : GetPoint(bed, ring.Length - 1 - i, 1f, LowerOnTheRight);
            if (i > 0) across += Vector3.Distance(ring[i - 1], ring[i]) / ditch.UvScale;
            uvs[i] = new Vector2(across, _along);
        }

        _mesh.Current.AddVertices(ring, overridedUVs: uvs);
    }

    /// <param name="number">Counted from the outer rim.</param>
    /// <param name="side">-1 on the left, 1 on the right.</param>
    private Vector3 GetPoint(in TrackSample bed, int number, float side, float lower)
    {
        float t = number / (_sidePoints - 1f);
        float height = Math.Clamp(ditch.Curve.At(t) - 1f - lower, -1f - lower, 0f) * ditch.Depth;
        return bed.At(side * (width / 2f + ditch.ExtraWidthNextToRailroad + (1f - t) * ditch.Width), height);
    }
}
