namespace Korvalo.Game.Scenery.Trains;

/// <summary>Something that is built along a track.</summary>
internal interface ITrackPart
{
    IReadOnlyList<TrackMesh> Meshes { get; }

    /// <summary>Called at each place of the track, from its start to its end.</summary>
    /// <param name="isEnd">A stretch begins or ends here: what runs along the track needs a cross-section.</param>
    void Add(in TrackSample at, bool isEnd);
}
