/*
 * Builds a closed frame of flat faces around a rectangular roof, replacing what the mesh held.
 * Build forces its measures into a usable range, makes an outer and an inner ring of four corners,
 * and joins them with outer, inner, top and bottom faces. The local Add gives each face its
 * picture coordinates and passes it to Quads; Quads.Finish comes last, once all faces are in.
 */
using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Towns;

/// <summary>A ledge that runs around a flat roof, half of it above the roof and half of it outside the walls. In metres.</summary>
internal static class Parapet
{
    private const float Thinnest = 0.01f;

    /// <param name="size">Of the house, across and ahead.</param>
    /// <param name="roof">How high the roof lies.</param>
    /// <param name="picture">Metres that a picture covers.</param>
    public static void Build(Mesh mesh, Vector2 size, float roof, float thickness, float height, float picture)
    {
        mesh.Clear();
        // Staying under half of the shorter side keeps the inner corners from crossing. Thinnest
        // wins on a house narrower than about 0.022 m.
        thickness = MathF.Max(Thinnest, MathF.Min(thickness, MathF.Min(size.X, size.Y) / 2f - 0.001f));
        height = MathF.Max(Thinnest, height);
        picture = MathF.Max(0.0001f, picture);
        float half = thickness / 2f, low = roof - height / 2f, high = roof + height / 2f;
        Vector2[] outside = GetCorners(-half), inside = GetCorners(half);

        for (int side = 0; side < 4; side++)
        {
            (Vector2 from, Vector2 to) = (outside[side], outside[(side + 1) % 4]);
            Add(side, (from, low, 0f), (to, low, 0f), (to, high, height), (from, high, height));
        }

        // Corners are taken in reverse, next one first, so that these faces look inward over the
        // roof.
        for (int side = 0; side < 4; side++)
        {
            (Vector2 from, Vector2 to) = (inside[(side + 1) % 4], inside[side]);
            if (half < LengthOf(side) - half) Add(side, (from, low, 0f), (to, low, 0f), (to, high, height), (from, high, height), isInside: true);
        }

        for (int side = 0; side < 4; side++)
        {
            int next = (side + 1) % 4;
            Add(side, (outside[side], high, 0f), (outside[next], high, 0f), (inside[next], high, thickness), (inside[side], high, thickness));
        }

        // The inner edge comes first here, the reverse of the top, which turns the faces downward.
        for (int side = 0; side < 4; side++)
        {
            int next = (side + 1) % 4;
            Add(side, (inside[side], low, thickness), (inside[next], low, thickness), (outside[next], low, 0f), (outside[side], low, 0f));
        }

        Quads.Finish(mesh);

        Vector2[] GetCorners(float inset) =>
            [new(inset, inset), new(size.X - inset, inset), new(size.X - inset, size.Y - inset), new(inset, size.Y - inset)];

        // The pictures run along each side.
        void Add(int side, (Vector2 Place, float Height, float V) a, (Vector2, float, float) b, (Vector2, float, float) c, (Vector2, float, float) d, bool isInside = false)
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            Span<Vector2> pictures = stackalloc Vector2[4];
            int i = 0;
            foreach ((Vector2 place, float up, float v) in (ReadOnlySpan<(Vector2, float, float)>)[a, b, c, d])
            {
                float along = side % 2 == 0 ? place.X : place.Y;
                corners[i] = new Vector3(place.X, up, place.Y);
                // Shifted so that the front side starts at 0: with 10 m and a thickness of 0.3,
                // its outer face runs from 0 to 10.3 and its inner one from 0 to 9.7, before the
                // division by picture.
                pictures[i++] = new Vector2(isInside ? LengthOf(side) - half - along : along + half, v) / picture;
            }

            Quads.Add(mesh, corners, pictures);
        }

        float LengthOf(int side) => side % 2 == 0 ? size.X : size.Y;
    }
}
