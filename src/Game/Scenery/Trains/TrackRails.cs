/*
 * Builds two rails and the sleepers under them from track samples that arrive in order. Rails get
 * a cross-section at stretch ends and where the track has turned enough, while sleepers follow
 * distance alone. Each keeps its own last place, which outlives a change of stretch.
 */
using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Scenery.Trains;

/// <summary>Two rails on sleepers.</summary>
internal sealed class TrackRails(TrainCreator.TrackParameters track, float width, Material? railMaterial, Material? beamMaterial) : ITrackPart
{
    /// <summary>
    /// In degrees. HasTurned also wants at least 1 m since the last cross-section, so tight bends
    /// get no more than that allows.
    /// </summary>
    private const float LargestTurn = 1f;

    private readonly TrackMesh _left = new("LeftTrack", railMaterial) { HasShadows = false };
    private readonly TrackMesh _right = new("RightTrack", railMaterial) { HasShadows = false };
    private readonly TrackMesh _beams = new("TrackBeams", beamMaterial) { HasShadows = false };
    private TrackCut _lastRails;
    private TrackCut _lastBeam;

    public IReadOnlyList<TrackMesh> Meshes => [_left, _right, _beams];

    public void Add(in TrackSample at, bool isEnd)
    {
        if (isEnd || _lastRails.HasTurned(at, LargestTurn))
        {
            // AddRail takes the left edge of a rail, so the left one starts a rail's width further
            // out: with 1.4 between the rails and rails of 0.1, they span -0.8 to -0.7 and 0.7 to
            // 0.8.
            AddRail(_left.Current, at, -width / 2f - track._TrackWidth);
            AddRail(_right.Current, at, width / 2f);
            _lastRails.Put(at.Position);
        }

        // Measured from the last sleeper built, so spacing rounds up to the next sample: a
        // division of 0.5 with samples 0.2 apart gives 0.6 on a straight track.
        if (_lastBeam.IsFar(at, track._BeamDivision)) AddBeam(at);
    }

    private void AddRail(Messi rail, in TrackSample at, float side)
    {
        float size = track._TrackWidth;
        Vector3 foot = at.At(side, 0f);
        ReadOnlySpan<Vector3> ring = [foot, at.At(side, size), at.At(side + size, size), at.At(side + size, 0f), foot];
        // The first four points leave the underside open; the fifth returns to the foot and closes
        // it.
        rail.AddVertices(track.DrawTrackBotton ? ring : ring[..4]);
    }

    private void AddBeam(in TrackSample at)
    {
        Vector3 half = at.Right * (width / 2f + track._TrackWidth + track._BeamExtraLength);
        Vector3 middle = at.Position + Vector3.UnitY * (track.BeamOffset - track._BeamHeight / 2f);
        new BoxSegment(middle + half, middle - half, at.Up, track._BeamWidth, track._BeamHeight) { DrawEnds = true }.AddTo(_beams.Current);
        _lastBeam.Put(at.Position);
    }
}
