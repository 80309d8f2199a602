using System.Numerics;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Cloth that is sewn of square patches, each a little swollen.</summary>
internal static class Quilt
{
    /// <summary>The size of a patch, in pieces of its surface.</summary>
    private const int Cuts = 2;

    private static readonly string[] Near = ["patch_1", "patch_2", "patch_3", "patch_4", "patch_5", "patch_6"];
    private static readonly string[] Far = ["pale_1", "pale_2", "pale_3", "pale_4", "pale_5", "pale_6"];

    /// <summary>The colour of a patch by its row and column.</summary>
    /// <param name="isPale">Farther away, colours are softer.</param>
    public static string PaintOf(int row, int column, bool isPale)
    {
        string[] paints = isPale ? Far : Near;
        int kind = (2 * row + 5 * column + (row * column & 1)) % paints.Length;
        return paints[kind < 0 ? kind + paints.Length : kind];
    }

    /// <summary>A blanket over ranges of x and z.</summary>
    /// <param name="patch">Metres.</param>
    public static LandShape Shape((float From, float To) across, (float From, float To) along, float patch, Func<float, float, float> height)
    {
        float step = patch / Cuts, swell = patch * 0.09f;
        var rings = new Vector3[(int)MathF.Ceiling((along.To - along.From) / patch) * Cuts + 1][];
        for (int i = 0; i < rings.Length; i++)
        {
            rings[i] = new Vector3[(int)MathF.Ceiling((across.To - across.From) / patch) * Cuts + 1];
            for (int j = 0; j < rings[i].Length; j++)
            {
                (float x, float z) = (across.From + j * step, along.From + i * step);
                bool isSeam = i % Cuts == 0 || j % Cuts == 0;
                rings[i][j] = new Vector3(x, height(x, z) + (isSeam ? 0f : swell), z);
            }
        }

        var quilt = new LandShape();
        quilt.Skin(rings, isClosed: false, static (row, column, _) => PaintOf(column / Cuts, row / Cuts, isPale: true));
        if (quilt.NormalOf(0).Y < 0f) quilt.Flip();
        return quilt;
    }
}
