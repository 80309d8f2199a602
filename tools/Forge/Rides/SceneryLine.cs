using System.Numerics;

namespace Korvalo.Forge.Rides;

/// <summary>Something in a film strip: X along z, Y up.</summary>
public readonly record struct SceneryLine(IReadOnlyList<Vector2> Points, string Colour)
{
    public const string Ground = "#4a3f35";
    public const string Danger = "#d2452f";
    public const string Mark = "#3f9b5f";
}
