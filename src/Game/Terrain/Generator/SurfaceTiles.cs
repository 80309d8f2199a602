using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>How pictures lie on a surface.</summary>
public readonly record struct SurfaceTiles()
{
    /// <summary>Metres that one picture covers across the surface.</summary>
    public float Width { get; init; } = 4f;

    /// <summary>Metres that one picture covers along the surface.</summary>
    public float Depth { get; init; } = 4f;

    /// <summary>How many surfaces lie side by side in the picture.</summary>
    public int Columns { get; init; } = 1;

    /// <summary>Which of them is shown.</summary>
    public int Column { get; init; }

    /// <summary>The part of the picture that is used, from 0 to 1.</summary>
    public Vector2 UsageX { get; init; } = Vector2.UnitY;

    public Vector2 UsageY { get; init; } = Vector2.UnitY;

    /// <summary>Degrees that the picture is turned clockwise.</summary>
    public float Turn { get; init; }

    public float ColumnStart => Column / (float)Columns;

    public float ColumnWidth => (Column + 1f) / Columns - ColumnStart;

    /// <summary>Only a part of the picture is used, so that it can't simply repeat.</summary>
    public bool TextureUsageActive => IsPart(UsageX) || IsPart(UsageY);

    public bool UVRotationActive => Columns <= 1 && Turn > 0.0001f && !TextureUsageActive;

    /// <summary>Brings a place, counted in pictures, into the column that is shown.</summary>
    public Vector2 InColumn(Vector2 place) => place with { X = ColumnStart + ColumnWidth * place.X };

    /// <summary>What keeps pictures where they are on a face when its corners move. Columns can't give way to each other.</summary>
    public Vector2 ShiftWith(Vector3 way) => Columns < 2 ? new Vector2(way.X * ColumnWidth / Width, way.Z / Depth) : Vector2.Zero;

    /// <summary>How many whole pictures go around something round. Where others lie beside them in the picture, none can follow itself.</summary>
    public int CountAround(float length) => Columns > 1 ? 1 : Math.Max(1, Numbers.Round(length / Width));

    /// <summary>The same around a body with so many sides. A part of a picture can only begin anew with a side.</summary>
    public int CountAround(float length, int sides)
    {
        int tiles = CountAround(length);
        while (TextureUsageActive && sides % tiles != 0) tiles--;
        return tiles;
    }

    /// <summary>The lower end first, within the picture; all of it where nothing would be left.</summary>
    public static Vector2 NormalizeTextureUsage(float a, float b)
    {
        float low = Numbers.Clamp01(MathF.Min(a, b));
        float high = Numbers.Clamp01(MathF.Max(a, b));
        return high - low >= 1e-6f ? new Vector2(low, high) : Vector2.UnitY;
    }

    private static bool IsPart(Vector2 usage) => usage.X > 1e-6f || usage.Y < 0.999999f;
}
