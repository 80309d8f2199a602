namespace Korvalo.Game.Scenery.Trains;

/// <summary>A track that has been worked out and is still to be shown.</summary>
/// <param name="Stretches">How many meshes each kind of thing along it has.</param>
internal sealed record TrackWork(TrackLine Line, IReadOnlyList<ITrackPart> Parts, int Stretches);
