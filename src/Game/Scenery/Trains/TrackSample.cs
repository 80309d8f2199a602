using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Trains;

/// <summary>A place on a track, between the feet of its rails.</summary>
/// <param name="Forward">Where the track leads, up and down as well.</param>
/// <param name="Up">Of all that is built there.</param>
/// <param name="Share01">How much of the track lies before it.</param>
internal readonly record struct TrackSample(Vector3 Position, Vector3 Forward, Vector3 Up, float Share01)
{
    /// <summary>Always level.</summary>
    public Vector3 Right { get; } = Vector3.Cross(Vector3.UnitY, Forward).ToDirection();

    public Vector3 At(float right, float up) => Position + Right * right + Up * up;
}
