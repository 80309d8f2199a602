/*
 * Cuts the land into a slanted, wavy grid and mixes row and column into an index that repeats
 * crops irregularly.
 */
using System.Numerics;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Farmland: oblong fields with borders that were never straight.</summary>
internal static class Fields
{
    private const float Width = 13f;
    private const float Length = 17f;

    private static readonly string[] Crops = ["crop_1", "field_light", "crop_1", "field", "crop_2", "crop_1", "field", "crop_3", "field_light"];

    public static string PaintAt(Vector3 place)
    {
        int row = (int)MathF.Floor((place.X + 0.35f * place.Z + 3f * Landforms.Wave(place.X, place.Z, 30f, 1f)) / Width);
        int column = (int)MathF.Floor((place.Z - 0.2f * place.X) / Length);
        // The remainder keeps its sign: row -1, column 0 gives -7, which the next line lifts to 2.
        int kind = (row * 7 + column * 5 + row * column) % Crops.Length;
        return Crops[kind < 0 ? kind + Crops.Length : kind];
    }
}
