/*
 * Walks the samples in order and hands each to every part, starting a new mesh in all parts about
 * every 20 metres.
 */
namespace Korvalo.Game.Scenery.Trains;

/// <summary>Goes along a track and builds all that there is to see of it.</summary>
internal static class TrackBuild
{
    private const float StretchLength = 20f;

    /// <param name="length">Metres of the track.</param>
    /// <returns>How many stretches it has.</returns>
    public static int Build(IReadOnlyList<ITrackPart> parts, TrackSample[] samples, float length)
    {
        // A track of 50 m gets 3 stretches, changing at the first samples that reach shares 1/3
        // and 2/3.
        int count = Math.Max((int)MathF.Ceiling(length / StretchLength), 1);
        int stretch = 0;
        BeginStretch(parts);
        for (int i = 0; i < samples.Length; i++)
        {
            bool isEnd = i == 0 || i == samples.Length - 1;
            // Share 1 would give a stretch too many, hence the cap at count - 1.
            if (Math.Min((int)(samples[i].Share01 * count), count - 1) > stretch)
            {
                // The same sample closes the old meshes and opens the new ones, so that no gap is
                // left between them.
                Add(parts, samples[i], isEnd: true);
                BeginStretch(parts);
                stretch++;
                isEnd = true;
            }

            Add(parts, samples[i], isEnd);
        }

        return stretch + 1;
    }

    private static void BeginStretch(IReadOnlyList<ITrackPart> parts)
    {
        foreach (ITrackPart part in parts)
        {
            foreach (TrackMesh mesh in part.Meshes) mesh.BeginStretch();
        }
    }

    private static void Add(IReadOnlyList<ITrackPart> parts, in TrackSample at, bool isEnd)
    {
        foreach (ITrackPart part in parts) part.Add(at, isEnd);
    }
}
