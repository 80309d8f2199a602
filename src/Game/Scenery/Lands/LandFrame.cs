using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Where things come to stand that were planned beside a straight track, at one place of a track with bends.</summary>
/// <param name="Origin">The place itself.</param>
/// <param name="Z">Metres along the track where that was planned.</param>
/// <param name="Heading">Degrees that the track has turned there.</param>
internal readonly record struct LandFrame(Vector3 Origin, float Z, float Heading)
{
    public Vector3 Lay(Vector3 planned) => Origin + Turn(planned - new Vector3(0f, 0f, Z));

    public Vector3 Turn(Vector3 way) => way.TurnAboutUp(Heading);
}
