using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Trains;

/// <summary>Remembers where something was last built along a track, so that it knows where the next is due.</summary>
internal struct TrackCut
{
    private Vector3? _last;

    public void Put(Vector3 place) => _last = place;

    public readonly bool IsFar(in TrackSample at, float distance) => GetDistance(at.Position) >= distance;

    /// <summary>Straight stretches need no cross-sections between their ends.</summary>
    /// <param name="angle">Degrees that the track has turned since the last one.</param>
    public readonly bool HasTurned(in TrackSample at, float angle) =>
        GetDistance(at.Position) >= 1f && (_last is not { } last || Vectors.AngleBetween(at.Forward, at.Position - last) >= angle);

    /// <summary>Metres; endless where nothing has been built yet.</summary>
    public readonly float GetDistance(Vector3 place) => _last is { } last ? Vector3.Distance(last, place) : float.PositiveInfinity;
}
