/*
 * Checks splines as geometry and as routes that objects follow in a scene. A place on a spline is
 * given either by t, which runs from 0 to 1 over the whole line, or by a curve's index and u,
 * which runs from 0 to 1 between two knots; distances in metres are converted into one or the
 * other. MakeArc supplies circles, whose true shape is known, while the other tests use lines that
 * are uneven, folded up or empty.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Maths;

public sealed class SplineTests
{
    /// <summary>Roads and terrain follow smooth splines through samples of their route, 4 m apart.</summary>
    [Theory]
    [InlineData(10f, false)]
    [InlineData(25f, false)]
    [InlineData(50f, false)]
    [InlineData(10f, true)]
    public void SmoothKnotsOfACircleGiveTheCircle(float radius, bool isClosed)
    {
        Spline spline = MakeArc(radius, isClosed);
        float worst = 0f;
        for (int i = 0; i <= 1000; i++)
        {
            float t = i / 1000f;
            Vector3 point = spline.Position(t);
            worst = MathF.Max(worst, MathF.Abs(point.Length() - radius));
            // The cross product with up points from z towards x, the way MakeArc lays its knots,
            // so a line running backwards would be off by 180 degrees.
            Assert.Equal(0f, Vectors.AngleBetween(spline.Tangent(t), Vector3.Cross(Vector3.UnitY, point)), 1f);
            Assert.Equal(Vector3.UnitY, spline.Up(t));
        }

        Assert.True(worst < 0.01f, $"The line strays by {worst} m.");
    }

    [Fact]
    public void DistancesAreEvenAlongUnevenCurves()
    {
        var spline = new Spline();
        spline.Add(new Knot(Vector3.Zero), TangentMode.Free); // no handles: it sets off from a standstill
        // One handle is about 9.5 m long and the other about 1 m, so equal steps of u cover very
        // unequal distances.
        spline.Add(new Knot(new Vector3(10f, 0f, 0f), new Vector3(-9f, 3f, 0f), new Vector3(1f, -0.3f, 0f)), TangentMode.Free);
        spline.Add(new Knot(new Vector3(20f, 5f, 8f)), TangentMode.AutoSmooth);

        for (int curve = 0; curve < spline.CurveCount; curve++)
        {
            float length = spline.CurveLength(curve);
            Assert.Equal(0f, spline.DistanceToU(curve, 0f));
            Assert.Equal(1f, spline.DistanceToU(curve, length));

            Vector3 last = spline.Position(curve, 0f);
            // Kept as a double, since the rounding of 5000 small steps would add up in a float.
            double walked = 0d;
            float lastU = 0f;
            for (int i = 1; i <= 5000; i++)
            {
                float u = spline.DistanceToU(curve, length * i / 5000f);
                Assert.True(u >= lastU);
                lastU = u;
                Vector3 next = spline.Position(curve, u);
                walked += Vector3.Distance(last, next);
                last = next;
                // The short chords walked so far must add up to the distance that was asked for,
                // to within a millimetre.
                Assert.Equal(length * i / 5000d, walked, 1e-3d);
            }
        }

        // Ties the two ways of naming a place together: the end of curve 0 by u, and the same spot
        // by t from its distance along the whole line.
        Assert.Equal(0f, Vector3.Distance(spline.Position(0, 1f), spline.Position(spline.DistanceToT(spline.CurveLength(0)))), 1e-5f);
        Assert.Equal(new Vector3(20f, 5f, 8f), spline.Position(1f));
    }

    [Fact]
    public void TangentsAreNeverZeroWhereThereIsALine()
    {
        var spline = new Spline();
        spline.Add(new Knot(Vector3.Zero));
        // The first two knots share a place, and so do the last two, so curves 0 and 2 have no
        // length. Their tangents have to come from the 5 m stretch between them.
        spline.Add(new Knot(Vector3.Zero));
        spline.Add(new Knot(new Vector3(0f, 0f, 5f)));
        spline.Add(new Knot(new Vector3(0f, 0f, 5f)));
        foreach (float t in new[] { 0f, 0.5f, 1f }) Assert.Equal(Vector3.UnitZ, spline.Tangent(t).ToDirection());
        Assert.Equal(Vector3.UnitZ, spline.Tangent(0, 0.5f).ToDirection());
        Assert.Equal(Vector3.UnitZ, spline.Tangent(2, 1f).ToDirection());
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(1, true)]
    [InlineData(3, false)]
    public void LinesWithoutLengthAnswerQuietly(int knots, bool isClosed)
    {
        var spline = new Spline { Closed = isClosed };
        for (int i = 0; i < knots; i++) spline.Add(new Knot(Vector3.One), TangentMode.AutoSmooth);
        // A spline without knots answers with the origin; otherwise the knots share the one place
        // that there is.
        Vector3 place = knots > 0 ? Vector3.One : Vector3.Zero;

        Assert.Equal(0f, spline.Length);
        Assert.Equal(0f, spline.LengthThrough(Matrix4x4.Identity));
        // A distance beyond the end of a line of length 0 must give 0 and not the result of a
        // division by zero.
        Assert.Equal(0f, spline.DistanceToT(3f));
        Assert.Equal(place, spline.Position(0.7f));
        Assert.Equal(Vector3.Zero, spline.Tangent(0.7f));
        Assert.Equal(Vector3.UnitY, spline.Up(0.7f));
        Assert.Equal((place, 0f), (spline.Nearest(Vector3.Zero).Point, spline.Nearest(Vector3.Zero).T));
    }

    [Fact]
    public void UpTurnsEvenlyFromKnotToKnot()
    {
        var spline = new Spline();
        spline.Add(new Knot(Vector3.Zero), TangentMode.Linear);
        spline.Add(new Knot(new Vector3(0f, 0f, 10f), Rotation: Rotations.About(Vector3.UnitZ, 90f)), TangentMode.Linear);
        // On this second curve the up of both knots, y turned a quarter about z, lies along the
        // line itself. It still has to keep its length and must not leap at the corner.
        spline.Add(new Knot(new Vector3(10f, 0f, 10f), Rotation: Rotations.About(Vector3.UnitZ, 90f)), TangentMode.Linear);

        Assert.Equal(45f, Vectors.AngleBetween(Vector3.UnitY, spline.Up(0, 0.5f)), 0.01f);
        Vector3 last = spline.Up(0f);
        for (int i = 1; i <= 1000; i++)
        {
            Vector3 next = spline.Up(i / 1000f);
            Assert.Equal(1f, next.Length(), 1e-4f);
            Assert.True(Vectors.AngleBetween(last, next) < 0.5f);
            last = next;
        }
    }

    [Fact]
    public void TheNearestPointIsFoundAcrossKnots()
    {
        Spline spline = MakeArc(10f, isClosed: true);
        for (int i = 0; i < 50; i++)
        {
            // The last angle is 49 * 0.13 = 6.37, just over a full turn, so the joint between the
            // last knot and the first is crossed too.
            float angle = i * 0.13f;
            var outward = new Vector3(MathF.Sin(angle), 0f, MathF.Cos(angle));
            (Vector3 point, float t, float distance) = spline.Nearest(outward * 12f + Vector3.UnitY);
            Assert.Equal(0f, Vectors.AngleBetween(outward, point), 0.1f);
            // The point asked about lies 2 m outside the circle and 1 m above it, hence the root
            // of 2 * 2 + 1 * 1.
            Assert.Equal(MathF.Sqrt(5f), distance, 0.01f);
            Assert.Equal(0f, Vector3.Distance(point, spline.Position(t)), 1e-3f);
        }

        // Opening the spline takes away the closing curve that ran past this point. The first
        // knot, 1 m away at (0, 0, 10), is now the nearest, well before the last knot at about 2.9
        // m.
        spline.Closed = false;
        Assert.Equal(0f, spline.Nearest(new Vector3(-1f, 0f, 10f)).T);
    }

    [Fact]
    public void ContainersMeasureInTheWorldAndFollowersRunThere()
    {
        using var world = new World(isStepped: true);
        var container = new SplineContainer();
        container.Spline!.Add(new Knot(Vector3.Zero), TangentMode.AutoSmooth);
        container.Spline!.Add(new Knot(new Vector3(0f, 0f, 4f)), TangentMode.AutoSmooth);
        var route = new SceneObject("route") { Components = { container } };
        // The turn lays the local z axis along world x. With the scale of 3 the 4 m line becomes
        // 12 m long and runs from x 1 to x 13.
        route.Transform.SetLocalPose(new Vector3(1f, 0f, 0f), Rotations.About(Vector3.UnitY, 90f));
        route.Transform.LocalScale = new Vector3(1f, 1f, 3f);
        var follower = new SplineFollower { Container = container, Speed = 6f };
        Scene scene = world.Scenes.Create("test");
        scene.Add(route);
        scene.Add(new SceneObject("rider") { Components = { follower } });

        Assert.Equal(12f, container.WorldLength, 1e-4f);
        // Ten frames of 0.1 s at speed 6 cover 6 m, from x 1 to x 7. The speed therefore counts in
        // world metres, not in the unscaled metres of the spline.
        for (int i = 0; i < 10; i++) world.RunFrame(0.1f);
        AssertAt(7f);
        Assert.Equal(0f, Vectors.AngleBetween(Vector3.UnitX, follower.Transform.Forward), 0.1f);
        // Another 7.2 m would lead past the end, so the follower stops at x 13.
        for (int i = 0; i < 12; i++) world.RunFrame(0.1f);
        AssertAt(13f);

        // Restart puts the follower back at the start but does not set it going: after a frame it
        // is still at x 1. It needs Play to move on by 0.6 m a frame.
        follower.Restart();
        world.RunFrame(0.1f);
        AssertAt(1f);
        follower.Play();
        world.RunFrame(0.1f);
        AssertAt(1.6f);

        void AssertAt(float x) => Assert.Equal(0f, Vector3.Distance(new Vector3(x, 0f, 0f), follower.Transform.Position), 1e-3f);
    }

    /// <summary>Knots about 4 m apart on a level circle, clockwise from z towards x.</summary>
    private static Spline MakeArc(float radius, bool isClosed)
    {
        float turn = isClosed ? MathF.Tau : 2f;
        // A closed circle of radius 10 gives 62.8 / 4, rounded to 16 curves; an open arc of 2
        // radians gives 5.
        int curves = (int)MathF.Round(turn * radius / 4f);
        var spline = new Spline { Closed = isClosed };
        // A closed spline gets one knot fewer, because a knot at the full turn would lie on top of
        // the first one.
        for (int i = 0; i <= (isClosed ? curves - 1 : curves); i++)
        {
            float angle = turn * i / curves;
            spline.Add(new Knot(new Vector3(MathF.Sin(angle), 0f, MathF.Cos(angle)) * radius), TangentMode.AutoSmooth);
        }

        return spline;
    }
}
