/*
 * Builds a beam below the track and pairs of legs under it, one track sample at a time. Add
 * decides for each sample whether legs or a beam cross-section are due, using two separate
 * memories of where each was last built. Those memories carry over from one stretch to the next,
 * so samples have to arrive in track order.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Scenery.Trains;

/// <summary>The beam below a roller coaster and the legs that it stands on.</summary>
/// <param name="drop">Metres from the track to the beam.</param>
internal sealed class TrackCoaster(TrainCreator.RollerCoasterParameters coaster, float drop, Material? beamMaterial, Material? legMaterial) : ITrackPart
{
    private readonly TrackMesh _beam = new("RollerCoaster", beamMaterial);
    private readonly TrackMesh _legs = new("RollerCoasterStand", legMaterial);
    private TrackCut _lastBeam;
    private TrackCut _lastLegs;

    public IReadOnlyList<TrackMesh> Meshes => [_beam, _legs];

    public void Add(in TrackSample at, bool isEnd)
    {
        // Due at the first sample too, as the distance is endless until something has been put.
        if (_lastLegs.IsFar(at, coaster.StandDivision))
        {
            foreach (float side in (ReadOnlySpan<float>)[-1f, 1f]) AddLeg(at, side);
            _lastLegs.Put(at.Position);
        }

        if (!isEnd && !_lastBeam.HasTurned(at, coaster.MaxAngle)) return;
        AddBeam(at);
        // The place on the track is kept, not that of the lowered beam, because HasTurned measures
        // from track positions.
        _lastBeam.Put(at.Position);
    }

    /// <param name="side">-1 on the left, 1 on the right.</param>
    private void AddLeg(in TrackSample at, float side)
    {
        // On a level track this is the middle of the beam: with a drop of 0.2 and a beam of 0.4,
        // the beam spans 0.4 to 0.8 below the track and the legs start at 0.6.
        Vector3 top = at.Position - Vector3.UnitY * (drop + coaster.BottomBeamWidht);
        // Sideways reach of the foot: 10 degrees over a height of 10 m give about 1.76 m.
        float away = MathF.Tan(coaster.StandAngle * Rotations.ToRadians) * coaster.StandHeihght;
        Vector3 foot = top - Vector3.UnitY * coaster.StandHeihght + at.Right * (side * away);
        if (!coaster.CreateRoundStands)
        {
            new BoxSegment(top, foot, at.Up, coaster.StandWidth).AddTo(_legs.Current);
            return;
        }

        Vector3 shoulder = top - Vector3.UnitY * (drop + 2f * coaster.BottomBeamWidht);
        // A ring of width 0 puts all its points in one place, so the leg starts as a tip and
        // reaches full width at the shoulder.
        _legs.Current.AddVertices(TrackPillars.CreateRing(at, top, 0f, coaster.StandFaces));
        _legs.Current.AddVertices(TrackPillars.CreateRing(at, shoulder, coaster.StandWidth, coaster.StandFaces));
        _legs.Current.AddVertices(TrackPillars.CreateRing(at, foot, coaster.StandWidth, coaster.StandFaces), dontAddTris: true);
    }

    private void AddBeam(in TrackSample at)
    {
        float size = coaster.BottomBeamWidht;
        TrackSample beam = at with { Position = at.Position - Vector3.UnitY * (size / 2f + drop) };
        Vector3 corner = beam.At(size / 2f, 0f);
        // The first corner is repeated at the end to close the outline.
        _beam.Current.AddVertices([corner, beam.At(size / 2f, -size), beam.At(-size / 2f, -size), beam.At(-size / 2f, 0f), corner]);
    }
}
