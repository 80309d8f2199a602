using System.Numerics;
using Korvalo.Engine.Content;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Things that grow or lie all over the land behind a track.</summary>
public sealed class LandCrop
{
    /// <summary>How much nearer to the track than evenly they stand: the power of a fraction.</summary>
    internal const float Nearness = 1.3f;

    /// <summary>It stands far away, so it should be simple.</summary>
    public Template? Thing;

    /// <summary>The same with all its details, for the edge of the wood.</summary>
    public Template? NearThing;

    /// <summary>In 100 metres of the track.</summary>
    public float Count = 160f;

    /// <summary>From and to so many metres behind the track. Most stand near.</summary>
    public Vector2 Away = new(16f, 96f);

    /// <summary>They look at the track, each as the other.</summary>
    public bool FacesTrack;

    /// <summary>From the smallest to the largest.</summary>
    public Vector2 Size = new(1f, 1.9f);

    /// <summary>How much of the land stays free of them, from -1 for nothing to 1 for all.</summary>
    public float Clearings = -0.12f;

    public LandFooting Footing;
}
