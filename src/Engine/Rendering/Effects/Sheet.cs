using System.Numerics;

namespace Korvalo.Engine.Rendering.Effects;

/// <summary>The upright square, one metre long, that pictures lie on. It faces those who look along z.</summary>
internal static class Sheet
{
    public static Mesh Mesh { get; } = Create();

    private static Mesh Create()
    {
        var sheet = new Mesh("sheet") { Triangles = { 0, 1, 2, 0, 2, 3 } };
        foreach ((float x, float y) in (ReadOnlySpan<(float, float)>)[(0f, 0f), (0f, 1f), (1f, 1f), (1f, 0f)])
        {
            sheet.Vertices.Add(new Vector3(x - 0.5f, y - 0.5f, 0f));
            sheet.Normals.Add(-Vector3.UnitZ);
            sheet.TextureCoordinates[0].Add(new Vector4(x, y, 0f, 0f));
        }

        sheet.Apply();
        return sheet;
    }
}
