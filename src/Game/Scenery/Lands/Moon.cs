/*
 * Draws a moon as two flat meshes around the middle of the picture: an opaque-coloured disc, and a
 * larger square glow that adds its light to the sky. Draw runs when the component is enabled, so
 * colours and size must be set before that.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>A large moon over the land behind the track.</summary>
public sealed class Moon : SkyPicture
{
    private const int Corners = 40;

    public Colour Colour = Colour.FromHex("#F7FFC9");

    /// <summary>Of the light around it; its opacity is the light's strength.</summary>
    public Colour Halo = Colour.FromHex("#DDF59A70");

    /// <summary>Half its width, in degrees.</summary>
    public float Size = 7f;

    protected override void Draw()
    {
        // Seen from Distance, Size is the angle from the middle to the rim: 300 m and 7 degrees
        // give about 36.8 m.
        float radius = Distance * MathF.Tan(Size * Rotations.ToRadians);
        Add(CreateHalo(radius * 2.2f), new Material("puff") { Colour = Halo, Blending = Blending.Additive });
        Add(CreateDisc(radius), new Material("unlit") { Colour = Colour });
    }

    private static Mesh CreateDisc(float radius)
    {
        var disc = new Mesh("moon");
        for (int i = 0; i < Corners; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / Corners);
            disc.Vertices.Add(new Vector3(cosine, sine, 0f) * radius);
            // Triangles fan out from corner 0, so the first needs corner 2; 40 corners make 38.
            if (i > 1) disc.Triangles.AddRange([0, i - 1, i]);
        }

        disc.Apply();
        return disc;
    }

    /// <summary>Lies behind the disc.</summary>
    private static Mesh CreateHalo(float radius)
    {
        var halo = new Mesh("halo");
        foreach ((float x, float y) in (ReadOnlySpan<(float, float)>)[(-1f, -1f), (-1f, 1f), (1f, 1f), (1f, -1f)])
        {
            // As z leads to the camera, -4 keeps the glow behind the disc.
            halo.Vertices.Add(new Vector3(x * radius, y * radius, -4f));
            halo.TextureCoordinates[0].Add(new Vector4(x * 0.5f + 0.5f, y * 0.5f + 0.5f, 0f, 0f));
        }

        halo.Triangles.AddRange([0, 1, 2, 0, 2, 3]);
        halo.Apply();
        return halo;
    }
}
