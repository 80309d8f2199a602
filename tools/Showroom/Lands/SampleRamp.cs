using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Showroom.Lands;

/// <summary>A ramp to look at, and the ground for it.</summary>
/// <param name="Create">Makes the object with the ramp on it.</param>
/// <param name="BikeAt">Where the bike's rear wheel stands: a share of the ramp.</param>
/// <param name="Sight">What the camera looks at.</param>
/// <param name="Away">How far the camera is, in metres.</param>
internal sealed record SampleRamp(string Name, Func<SceneObject> Create, float BikeAt, Vector3 Sight, float Away)
{
    /// <summary>Pieces of land along z.</summary>
    public (float Z, float Y)[][] Ground { get; init; } = [[(-40f, 0.3f), (-12f, 0f), (0f, 0f), (12f, 0f), (24f, 0f), (60f, 0.4f)]];
}
