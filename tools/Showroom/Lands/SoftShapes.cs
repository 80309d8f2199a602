/*
 * Makes the flat meshes and the materials for soft, see-through things such as glows and beams.
 * Puff is built once per instance and shared, Paint keeps one material for each look, and Beam
 * makes a new mesh at each call.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Showroom.Lands;

/// <summary>See-through sheets for a camera that looks along -x.</summary>
internal sealed class SoftShapes
{
    /// <summary>
    /// Keyed by everything that sets a look apart, so equal requests share one material; changing a
    /// returned one changes it for all its users.
    /// </summary>
    private readonly Dictionary<(string, float, Blending), Material> _paints = [];

    public SoftShapes()
    {
        // Corners run from -1 to 1, and halving and shifting them gives texture coordinates from 0
        // to 1.
        foreach ((float z, float y) in (ReadOnlySpan<(float, float)>)[(-1f, -1f), (-1f, 1f), (1f, 1f), (1f, -1f)])
        {
            Puff.Vertices.Add(new Vector3(0f, y, z));
            Puff.TextureCoordinates[0].Add(new Vector4(z * 0.5f + 0.5f, y * 0.5f + 0.5f, 0f, 0f));
        }

        Puff.Triangles.AddRange([0, 1, 2, 0, 2, 3]);
        Puff.Apply();
    }

    /// <summary>Round and soft, with a radius of 1.</summary>
    public Mesh Puff { get; } = new("puff");

    public Material Paint(string colour, float strength, Blending blending)
    {
        if (_paints.TryGetValue((colour, strength, blending), out Material? known)) return known;
        return _paints[(colour, strength, blending)] = new Material("puff") { Colour = Colour.FromHex(colour).WithAlpha(strength),
            Blending = blending, IsTwoSided = true };
    }

    /// <summary>What one sees under a floodlight: strongest at the lamp, nothing at its end and sides.</summary>
    public static Mesh Beam(Vector3 way, float half, float length)
    {
        var beam = new Mesh("beam");
        // Square to both the beam and the view, so the sheet faces the camera. A way along x would
        // leave no side and give NaN; it should have a length of 1, as length scales it.
        Vector3 side = Vector3.Normalize(Vector3.Cross(way, Vector3.UnitX));
        for (int i = 0; i < 9; i++)
        {
            float s = i / 8f;
            for (int j = 0; j < 13; j++)
            {
                // Runs from -1 to 1 across the beam, as s runs from 0 at the lamp to 1 at the end.
                float t = j / 6f - 1f;
                beam.Vertices.Add(way * (length * s) + side * (t * (0.35f + half * s)));
                // Halfway down the middle the alpha is 0.5 to the power of 1.3, about 0.41.
                beam.Colours.Add(new Vector4(1f, 1f, 1f, MathF.Pow(1f - s, 1.3f) * MathF.Pow(1f - t * t, 1.5f)));
                if (i == 0 || j == 0) continue;
                // A row has 13 points, so corner - 13 is the same point one row back. The first
                // row and column have no such neighbours and are skipped.
                int corner = i * 13 + j;
                beam.Triangles.AddRange([corner, corner - 1, corner - 14, corner, corner - 14, corner - 13]);
            }
        }

        beam.Apply();
        return beam;
    }
}
