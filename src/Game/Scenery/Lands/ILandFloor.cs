using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Where the land around a track lies and how high. All in metres.</summary>
internal interface ILandFloor
{
    /// <summary>How far open land reaches along x.</summary>
    (float From, float To) Across { get; }

    /// <summary>How far open land reaches along z.</summary>
    (float From, float To) Along { get; }

    /// <summary>Where the far row begins and ends, along itself.</summary>
    (float From, float To) Far { get; }

    /// <summary>What the land's height is measured from.</summary>
    float LevelAt(float x, float z);

    /// <summary>The same in the far row, by a place that was planned there.</summary>
    float FarLevelAt(float x, float z);

    float HeightAt(float x, float z);

    /// <summary>That of the track where it is nearest. Over gaps it goes on from edge to edge.</summary>
    float TrackAt(float x, float z);

    /// <summary>Where nothing grows.</summary>
    bool IsInPit(float x, float z);

    /// <summary>Where open land isn't seen.</summary>
    bool IsHidden(float x, float z);

    /// <summary>From the track to a place beside it.</summary>
    float DistanceTo(float x, float z);

    /// <summary>Metres along the track to where it is nearest.</summary>
    float PlaceOf(float x, float z);

    /// <summary>How far the track nearby has turned, in degrees.</summary>
    float HeadingAt(float x, float z);

    /// <summary>Chooses places for a crop, one after the other, between two places along z.</summary>
    IEnumerable<(float X, float Z)> Scatter(LandCrop crop, RandomSource random, float from, float to);

    /// <summary>Where something in the far row stands: x below 0 is that far away from the track, z is along the row.</summary>
    Vector3 LayFar(Vector3 planned);

    /// <summary>The same for whole groups of things; none where nothing bends.</summary>
    LandFrame? GetFarFrame(float z);

    /// <summary>That of the track itself.</summary>
    LandFrame? GetFrame(float z);

    /// <summary>Whether the camera ever looks there, and nothing there comes between it and the track.</summary>
    bool IsSeen(float x, float z);

    /// <summary>The strip of water in a pit: pairs of points on its two shores.</summary>
    IEnumerable<(Vector3 Before, Vector3 Behind)> FindShores(LandPit pit);
}
