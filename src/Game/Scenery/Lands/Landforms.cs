using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Land in the distance, of broad facets.</summary>
public static class Landforms
{
    /// <summary>Soft noise from -1 to 1.</summary>
    public static float Wave(float x, float z, float size, float seed = 0f) =>
        (Noise.Perlin(x / size + seed * 7.31f, z / size + seed * 3.17f) - 0.5f) * 1.8f;

    /// <summary>Open land over ranges of x and z.</summary>
    public static Mesh Hills(ColourScheme colours, (float From, float To) x, (float From, float To) z, float step,
        Func<float, float, float> height, Func<Vector3, string> paint, float sharp = 15f) =>
        Hills(x, z, step, height, paint).ToMesh("hills", colours, sharp);

    /// <summary>The same as a shape, for land that is built in pieces. They follow each other along z.</summary>
    public static LandShape Hills((float From, float To) x, (float From, float To) z, float step,
        Func<float, float, float> height, Func<Vector3, string> paint)
    {
        var random = new RandomSource(1);
        int columns = (int)MathF.Round((x.To - x.From) / step) + 1;
        int rows = (int)MathF.Round((z.To - z.From) / step) + 1;
        var rings = new Vector3[rows][];
        for (int i = 0; i < rows; i++)
        {
            rings[i] = new Vector3[columns];
            for (int j = 0; j < columns; j++)
            {
                float px = x.From + (j + (i % 2) * 0.5f + random.Between(-0.24f, 0.24f)) * step;
                float pz = z.From + (i + random.Between(-0.24f, 0.24f)) * step;
                rings[i][j] = new Vector3(px, height(px, pz), pz);
            }
        }

        var land = new LandShape();
        land.Skin(rings, isClosed: false, (_, _, middle) => paint(middle));
        if (land.NormalOf(0).Y < 0f) land.Flip();
        return land;
    }

    /// <summary>A height function: mountains, each by its place, height and radius.</summary>
    public static Func<float, float, float> Peaks(params (float X, float Z, float Tall, float Wide)[] spots) => (x, z) =>
    {
        float best = -4f;
        foreach ((float px, float pz, float tall, float wide) in spots)
        {
            float far = new Vector2(x - px, z - pz).Length() / wide * (1f + 0.5f * Wave(x, z, wide * 0.45f, px));
            best = MathF.Max(best, tall * (1f - MathF.Pow(MathF.Min(1.2f, far), 1f / 1.15f)) + tall * 0.16f * Wave(x, z, wide * 0.22f, pz));
        }

        return best - 4f;
    };

    /// <summary>A table mountain of layers, each a little narrower.</summary>
    public static Mesh Mesa(ColourScheme colours, Vector3 place, float tall, float wide, int seed, float length)
    {
        const int sides = 17;
        (float Up, float Share)[] profile = [(0f, 2f), (0.16f, 1.55f), (0.34f, 1.12f), (0.44f, 1.04f), (0.56f, 1.06f), (0.64f, 0.95f),
            (0.76f, 0.98f), (0.83f, 0.88f), (0.95f, 0.9f), (1f, 0.84f)];
        string[] paints = ["field", "field", "ridge", "cliff", "ridge", "ridge_top", "ridge", "ridge_top", "cliff"];
        var random = new RandomSource(seed);
        float[] reach = [.. Enumerable.Range(0, sides).Select(_ => random.Between(0.78f, 1.18f))];
        Vector3[][] rings =
        [
            .. profile.Select(layer => Enumerable.Range(0, sides).Select(i =>
            {
                (float sin, float cos) = MathF.SinCos(MathF.Tau * i / sides);
                float high = layer.Up + (layer.Up is > 0f and < 1f ? random.Between(-0.015f, 0.015f) : 0f);
                float across = wide * layer.Share;
                return place
                    + new Vector3(across * (reach[i] + random.Between(-0.04f, 0.04f)) * cos, tall * high, across * length * reach[i] * sin);
            }).ToArray()),
        ];

        var mesa = new LandShape();
        mesa.Skin(rings, isClosed: true, (row, _, _) => paints[row]);
        mesa.Cap((profile.Length - 1) * sides, sides, "field_light");
        mesa.Flip();
        return mesa.ToMesh("mesa", colours, 14f);
    }

    /// <summary>An upright rock of the same layers as the cliffs of tracks, with turf on top.</summary>
    /// <param name="foot">The middle of its foot.</param>
    /// <param name="radius">Nothing of it reaches farther.</param>
    public static LandShape Tower(Vector3 foot, float top, float radius, int seed)
    {
        const float layer = 1.7f, facet = 2.6f;
        var random = new RandomSource(seed);
        int sides = Math.Max(14, (int)(MathF.Tau * radius / facet)), layers = Math.Max(2, (int)((top - foot.Y) / layer));
        var rings = new List<Vector3[]>();
        for (int i = 0; i <= layers; i++)
        {
            // Every few layers one steps back, as soft rock does.
            float step = i % 3 == 1 && i < layers ? 0.45f : 0f;
            rings.Add(Ring(float.Lerp(foot.Y, top - 0.35f, (float)i / layers), radius - step, i is 0 || i == layers ? 0f : 0.5f));
        }

        // A rim of turf, and a soft dome within.
        rings.Add(Ring(top, radius - 0.25f, 0f));
        rings.Add(Ring(top + radius * 0.05f, radius * 0.6f, 0.3f));
        rings.Add(Ring(top + radius * 0.07f, radius * 0.2f, 0f));
        var tower = new LandShape();
        tower.Skin(rings, isClosed: true, (row, _, _) => row == layers ? "edge" : row > layers ? "turf" : row % 4 == 2 ? "cliff_dark" : "cliff");
        tower.Cap((rings.Count - 1) * sides, sides, "turf");
        tower.Flip();
        return tower;

        Vector3[] Ring(float height, float wide, float rough) =>
        [
            .. Enumerable.Range(0, sides).Select(i =>
            {
                (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / sides);
                float reach = wide - random.Fraction() * rough;
                return new Vector3(foot.X + reach * cosine, height + random.Between(-0.4f, 0.4f) * rough, foot.Z + reach * sine);
            }),
        ];
    }

    /// <summary>A heap of soft balls with a flat foot, about 4 long. Low qualities draw it with fewer corners.</summary>
    public static Mesh Cloud(ColourScheme colours, int seed)
    {
        Mesh cloud = Cloud(colours, seed, sides: 16);
        cloud.Far = Cloud(colours, seed, sides: 12);
        cloud.FarSize = 0.12f;
        return cloud;
    }

    private static Mesh Cloud(ColourScheme colours, int seed, int sides)
    {
        var random = new RandomSource(seed);
        var cloud = new Mesh("cloud");
        Vector4 colour = colours.Colours["cloud"].ToLinear();
        (Vector3 Middle, float Radius)[] balls =
        [
            .. new[] { -0.95f, -0.5f, -0.05f, 0.4f, 0.9f }.Select(t => (
                new Vector3(0f, random.Between(0f, 0.25f) + 0.35f * (1f - MathF.Abs(t)), t * 1.9f),
                0.5f + 0.5f * (1f - MathF.Pow(MathF.Abs(t), 1.5f)) * random.Between(0.8f, 1.1f))),
        ];
        foreach ((Vector3 middle, float radius) in balls)
        {
            Mesh ball = Shapes.Ball(radius, sides);
            int first = cloud.Vertices.Count;
            for (int i = 0; i < ball.Vertices.Count; i++)
            {
                Vector3 place = middle + ball.Vertices[i];
                cloud.Vertices.Add(place with { Y = MathF.Max(place.Y, -0.12f + 0.15f * (place.Y + 0.12f)) });

                // Where the balls meet, light passes over from one to the next.
                cloud.Normals.Add(Vector3.Normalize(ball.Normals[i] + new Vector3(place.X, place.Y, place.Z * 0.35f) * 1.6f));
                cloud.Colours.Add(colour);
            }

            for (int i = 0; i < ball.Triangles.Count; i += 3)
            {
                List<int> corners = ball.Triangles.GetRange(i, 3);
                if (!IsWithinOther(corners.ConvertAll(corner => middle + ball.Vertices[corner]), middle)) cloud.Triangles.AddRange(corners.Select(corner => first + corner));
            }
        }

        cloud.Apply();
        return cloud;

        // Nobody sees what lies in the next ball. Its faces are a little nearer to its middle than its corners.
        bool IsWithinOther(List<Vector3> corners, Vector3 own) =>
            balls.Any(other => other.Middle != own && corners.TrueForAll(corner => Vector3.Distance(corner, other.Middle) < other.Radius * 0.93f));
    }
}
