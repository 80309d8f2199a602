using System.Numerics;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>One column of the shell around a block with round edges.</summary>
/// <param name="Place">On the edge of the flat part of its upper side, at height 0.</param>
/// <param name="Outward">Level, and of length 1.</param>
/// <param name="Chart">The number of the side or corner that it belongs to. Each has points of its own, also where they meet.</param>
internal readonly record struct OutlinePoint(Vector3 Place, Vector3 Outward, int Chart)
{
    public bool IsCorner => Chart % 2 == 0;

    /// <summary>Once around: each corner, and the side after it.</summary>
    /// <param name="columns">Where the lines of the flat part lie across it; <paramref name="rows"/> those along it.</param>
    /// <param name="cuts">Further points, of which those on a side are taken.</param>
    public static List<OutlinePoint> BuildInsetOutline(List<float> columns, List<float> rows, List<Vector3> cuts, float pivotOffset, int arc)
    {
        (float x0, float x1, float z0, float z1) = (pivotOffset + columns[0], pivotOffset + columns[^1], rows[0], rows[^1]);
        ReadOnlySpan<Vector3> corners = [new(x0, 0f, z0), new(x1, 0f, z0), new(x1, 0f, z1), new(x0, 0f, z1)];
        ReadOnlySpan<Vector3> outwards = [-Vector3.UnitX, -Vector3.UnitZ, Vector3.UnitX, Vector3.UnitZ];
        var outline = new List<OutlinePoint>();
        for (int corner = 0; corner < 4; corner++)
        {
            int next = (corner + 1) % 4;
            for (int i = 0; i <= arc; i++)
            {
                (float sine, float cosine) = MathF.SinCos(i * MathF.PI / (2f * arc));
                Vector3 outward = i == 0 ? outwards[corner] : i == arc ? outwards[next] : outwards[corner] * cosine + outwards[next] * sine;
                outline.Add(new OutlinePoint(corners[corner], outward, 2 * corner));
            }

            Vector3 start = corners[corner];
            List<float> lines = corner % 2 == 0
                ? [.. columns, .. cuts.Where(cut => IsSame(cut.Z, start.Z)).Select(cut => cut.X - pivotOffset)]
                : [.. rows, .. cuts.Where(cut => IsSame(cut.X, start.X)).Select(static cut => cut.Z)];
            lines.Sort();
            for (int i = 0; i < lines.Count; i++)
            {
                float line = lines[corner < 2 ? i : lines.Count - 1 - i];
                Vector3 place = corner % 2 == 0 ? start with { X = pivotOffset + line } : start with { Z = line };
                outline.Add(new OutlinePoint(place, outwards[next], 2 * corner + 1));
            }
        }

        return outline;

        static bool IsSame(float a, float b) => MathF.Abs(a - b) < BreakLists.Tolerance;
    }
}
