/*
 * Turns track samples into two meshes, a deck with walls and the pillars below it. Samples have to
 * come in their order along the track, since two cuts hold where the last pillar and the last
 * cross-section were put. Pillars follow distance and the deck follows turning, so a sample may
 * give both, one or neither.
 */
using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Trains;

/// <summary>A trough of concrete on pillars.</summary>
internal sealed class TrackViaduct(TrainCreator.ConcreteStandParameters stand, Material? material) : ITrackPart
{
    /// <summary>Metres from the track down to the floor.</summary>
    private const float FloorDepth = 0.05f;

    private readonly TrackMesh _deck = new("Concrete", material) { UvScale = stand.UvScale };
    private readonly TrackMesh _pillars = new("ConcreteStands", material) { UvScale = stand.UvScale };
    private TrackCut _lastDeck;
    private TrackCut _lastPillar;

    public IReadOnlyList<TrackMesh> Meshes => [_deck, _pillars];

    public void Add(in TrackSample at, bool isEnd)
    {
        if (_lastPillar.IsFar(at, stand.StandDivision))
        {
            AddPillar(at);
            _lastPillar.Put(at.Position);
        }

        // The last sample gives a cross-section however straight the track is, or the deck would
        // stop short of the end.
        if (!isEnd && !_lastDeck.HasTurned(at, stand.MaxAngle)) return;
        AddDeck(at);
        _lastDeck.Put(at.Position);
    }

    private void AddPillar(in TrackSample at)
    {
        Vector3 foot = at.Position - Vector3.UnitY * stand.StandHeihgt;

        // Within the deck: it must not come out of the floor.
        Vector3 head = at.Position - Vector3.UnitY * (FloorDepth + stand.Depth / 2f);
        _pillars.Current.AddVertices(TrackPillars.CreateRing(at, head, stand.StandWidth, stand.StandFaces));
        _pillars.Current.AddVertices(TrackPillars.CreateRing(at, foot, stand.StandWidth, stand.StandFaces), dontAddTris: true);
    }

    private void AddDeck(in TrackSample at)
    {
        float outside = stand.Width, inside = stand.Width - stand.RailingWidth;
        // Heights count from the track: a railing of 2 and a depth of 4 give a top of 1.95 and a
        // bottom of -4.05.
        float top = stand.RailingHeight - FloorDepth, bottom = -stand.Depth - FloorDepth;
        Vector3 corner = at.At(outside, bottom);
        // The first corner comes again at the end to close the outline.
        _deck.Current.AddVertices([
            corner, at.At(-outside, bottom), at.At(-outside, top), at.At(-inside, top), at.At(-inside, -FloorDepth),
            at.At(inside, -FloorDepth), at.At(inside, top), at.At(outside, top), corner]);
    }
}
