using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Stars behind the track, and northern lights before them.</summary>
public sealed class NightSky : SkyPicture
{
    /// <summary>Degrees to either side that it reaches: also cameras that look ahead see no end of it.</summary>
    private const float Reach = 84f;

    public int Stars = 260;

    public Colour StarColour = Colour.FromHex("#E8F0FF");

    /// <summary>Each curtain of northern lights from its hem up, one colour for each; none leaves them out.</summary>
    public List<Colour> Curtains = [];

    /// <summary>Degrees from the horizon up to the lowest hem.</summary>
    public float Hem = 12f;

    /// <summary>Degrees from a hem up to where its curtain ends.</summary>
    public float Tall = 15f;

    public int Seed = 3;

    public NightSky() => Height = 0f;

    protected override void Draw()
    {
        if (Stars > 0) Add(Strew(), Shine("puff"));
        if (Curtains.Count > 0) Add(Hang(), Shine("unlit"));
    }

    private static Material Shine(string shader) => new(shader) { Blending = Blending.Additive };

    private Mesh Strew()
    {
        const float least = 0.35f, most = 1.15f;
        var random = new RandomSource(Seed);
        var stars = new Mesh("stars");
        for (int i = 0; i < Stars; i++)
        {
            (float aside, float up) = (random.Between(-Reach, Reach), random.Between(4f, 62f));
            float size = float.Lerp(least, most, MathF.Pow(random.Fraction(), 4f));
            Vector4 colour = StarColour.WithAlpha(random.Between(0.45f, 1f)).ToLinear();
            int first = stars.Vertices.Count;
            foreach ((float x, float y) in (ReadOnlySpan<(float, float)>)[(-1f, -1f), (-1f, 1f), (1f, 1f), (1f, -1f)])
            {
                stars.Vertices.Add(Place(aside + x * size * 0.5f, up + y * size * 0.5f));
                stars.TextureCoordinates[0].Add(new Vector4(x * 0.5f + 0.5f, y * 0.5f + 0.5f, 0f, 0f));
                stars.Colours.Add(colour);
            }

            stars.Triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }

        stars.Apply();
        return stars;
    }

    private Mesh Hang()
    {
        const float step = 1.5f;
        var lights = new Mesh("northern lights");
        for (int i = 0; i < Curtains.Count; i++)
        {
            var random = new RandomSource(Seed + i);
            (float sway, float fold) = (random.Between(0f, 6f), random.Between(0f, 6f));
            for (float aside = -Reach; aside <= Reach; aside += step)
            {
                // Rays of their own strength stand side by side, as cloth does in its folds.
                float hem = Hem + i * Tall * 0.45f + 3.4f * MathF.Sin(aside * 0.07f + sway) + 1.3f * MathF.Sin(aside * 0.19f + fold);
                float strength = 0.28f + 0.34f * random.Fraction() + 0.22f * MathF.Sin(aside * 0.11f + fold);
                float tall = Tall * (0.7f + 0.5f * random.Fraction());
                int first = lights.Vertices.Count;
                foreach ((float up, float share) in (ReadOnlySpan<(float, float)>)[(-1.4f, 0f), (0f, 1f), (tall * 0.35f, 0.55f), (tall, 0f)])
                {
                    lights.Vertices.Add(Place(aside, hem + up));
                    lights.Colours.Add(Curtains[i].WithAlpha(Math.Max(0f, strength * share)).ToLinear());
                }

                if (aside == -Reach) continue;
                for (int row = 0; row < 3; row++)
                {
                    int corner = first + row;
                    lights.Triangles.AddRange([corner - 4, corner - 3, corner + 1, corner - 4, corner + 1, corner]);
                }
            }
        }

        lights.Apply();
        return lights;
    }

    /// <summary>A place so many degrees ahead and above the horizon, as seen from the camera.</summary>
    private static Vector3 Place(float aside, float up)
    {
        (float sine, float cosine) = MathF.SinCos(aside * Rotations.ToRadians);
        (float high, float flat) = MathF.SinCos(up * Rotations.ToRadians);
        return new Vector3(sine * flat, high, 1f - cosine * flat) * Distance;
    }
}
