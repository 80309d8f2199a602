/*
 * Checks the point samplers by what a good result must satisfy, not by stored lists: points stay
 * in bounds, keep their distance and leave hardly a gap. The noise sampler is held against its own
 * field, which tells where points may be. The box sampler reads a collider, so the tests need a
 * TestGame, which also gathers the logged errors.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Game.Scenery.Scatter;

namespace Korvalo.Game.Tests.Scenery;

public sealed class PointSamplingTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>They keep their distance, and leave no room for another one.</summary>
    [Fact]
    public void FillsABoxAndARectangleEvenly()
    {
        // In the world this box spans x 97 to 103, y 0 to 5 and z -4 to 4, so forgetting the
        // collider's centre or the object's place fails the bounds below.
        BoxCollider box = _game.Add(new BoxCollider { Size = new Vector3(6f, 5f, 8f), Centre = new Vector3(0f, 2.5f, 0f) });
        box.Transform.LocalPosition = new Vector3(100f, 0f, 0f);
        // A seeded call must not advance the shared generator, or other random results would
        // change with it.
        ulong state = RandomSource.Shared.State;
        List<Vector3> inBox = FastPoissonDiskSampling3D.Sampling(box, 1f, seed: 5);
        Assert.Equal(state, RandomSource.Shared.State);
        Assert.Equal(inBox, FastPoissonDiskSampling3D.Sampling(box, 1f, seed: 5));
        Check(inBox, new Vector3(97f, 0f, -4f), new Vector3(103f, 5f, 4f));

        List<Vector2> flat = PoissonDiskSampling.Sampling(new Vector2(-30f, 0f), new Vector2(5f, 40f), 1f, 30);
        // Lifted to z = 0 with no depth, flat points pass through the same check.
        Check([.. flat.Select(static point => new Vector3(point, 0f))], new Vector3(-30f, 0f, 0f), new Vector3(5f, 40f, 0f));

        static void Check(List<Vector3> points, Vector3 min, Vector3 max)
        {
            Assert.All(points, point => Assert.Equal(point, Vector3.Clamp(point, min, max)));
            // Looks at each pair once; 0.9999 instead of 1 allows for rounding.
            for (int i = 0; i < points.Count; i++) Assert.DoesNotContain(points.Skip(i + 1), other => Vector3.Distance(points[i], other) < 0.9999f);

            var random = new RandomSource(1);
            int free = Enumerable.Range(0, 500).Count(_ =>
            {
                var place = new Vector3(random.Between(min.X, max.X), random.Between(min.Y, max.Y), random.Between(min.Z, max.Z));
                return !points.Exists(point => Vector3.Distance(point, place) < 1f);
            });
            // At most 15 of 500 random places, 3 %, may still have room for another point.
            Assert.InRange(free, 0, 15);
        }
    }

    /// <summary>With the sharpest edges each place is either full or free, and the threshold says how many are.</summary>
    [Theory]
    [InlineData(0.3f, 0.6f, 1f)]
    [InlineData(0.7f, 0f, 0.4f)]
    public void NoiseMakesGrovesAndClearings(float threshold, float least, float most)
    {
        var options = new PerlinNoiseSampling.Options(12f, 1f, threshold, Seed: 3);
        List<Vector2> points = PerlinNoiseSampling.Sampling(Vector2.Zero, new Vector2(100f, 100f), 2f, options);
        var field = new PerlinNoiseSampling.Field(options);
        Assert.All(points, point => Assert.True(field.Evaluate(point) > 0f));

        // A 20 x 20 grid in steps of 5, from 0 to 95. As values are 0 or 1, their average is the
        // full share.
        float share = Enumerable.Range(0, 400).Average(i => field.Evaluate(new Vector2(i % 20, i / 20) * 5f));
        Assert.InRange(share, least, most);
        // One point per 2 x 2 square counts as 1: a share of 0.5 makes 1250 squares and allows 625
        // to 1250 points.
        Assert.InRange(points.Count / (share * 100f * 100f / 4f), 0.5f, 1f);
    }

    [Fact]
    public void AsksForNothingThatNobodyCanWant()
    {
        Assert.Empty(PerlinNoiseSampling.Sampling(Vector2.Zero, new Vector2(2000f), 1f, PerlinNoiseSampling.Options.Default));
        Assert.Empty(PerlinNoiseSampling.Sampling(Vector2.Zero, Vector2.One, 0f, PerlinNoiseSampling.Options.Default));
        // Counted before the NaN call, so this covers the two noise calls alone.
        Assert.Equal(2, _game.Errors.Count());
        Assert.Empty(PoissonDiskSampling.Sampling(Vector2.Zero, Vector2.One, float.NaN, 30));
        Assert.Single(FastPoissonDiskSampling3D.Sampling(_game.Add(new BoxCollider { Size = Vector3.Zero }), 1f));
    }
}
