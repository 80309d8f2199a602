using System.Numerics;

namespace Korvalo.Game.Scenery.Towns;

/// <summary>One side of a house, from its lower left corner as seen from outside. In metres.</summary>
/// <param name="Way">Along the wall, of length 1.</param>
internal readonly record struct Wall(Vector3 Start, Vector3 Way, float Length, float Height)
{
    public Vector3 Outward => Vector3.Cross(Vector3.UnitY, Way);

    /// <summary>The four sides of a house that stands on the origin, to its right and ahead.</summary>
    /// <param name="foot">How high above the ground they begin.</param>
    public static Wall[] Around(Vector3 size, float foot) =>
    [
        new(new Vector3(0f, foot, 0f), Vector3.UnitX, size.X, size.Y),
        new(new Vector3(size.X, foot, 0f), Vector3.UnitZ, size.Z, size.Y),
        new(new Vector3(size.X, foot, size.Z), -Vector3.UnitX, size.X, size.Y),
        new(new Vector3(0f, foot, size.Z), -Vector3.UnitZ, size.Z, size.Y),
    ];

    public Vector3 At(float along, float up) => Start + Way * along + Vector3.UnitY * up;
}
