/*
 * Checks that a hanging cloth gives way to a fast ball and then comes to rest. Weave builds the
 * flat mesh, a Cloth moves its corners in a Yard, and the local function Measure reads the mesh
 * back after each stretch of steps. The version of the mesh serves as the sign of whether the
 * cloth is still at work.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.Tests.Physics;

public sealed class ClothTests : IDisposable
{
    private const int Squares = 8;
    private const float Size = 0.25f;

    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    /// <summary>Hangs across the way of a ball that is as fast as a bike.</summary>
    [Fact]
    public void ACurtainLetsThingsThroughAndComesToRestAgain()
    {
        var curtain = new MeshRenderer { Mesh = Weave(), Material = new Material() };
        // The top row lies at y = 0 and the next at -0.25, so only the top row is above this
        // height and stays sewn.
        var cloth = new Cloth { SewnAbove = -0.01f };
        _yard.Add("curtain", new Vector3(0f, 2f, 0f), curtain, cloth);
        RigidBody ball = _yard.AddBall("ball", new Vector3(0f, 0.8f, -10f), 0.3f);
        ball.HasGravity = false;
        // The ball covers 0.5 m per step. It is still 5 m away after 10 steps, meets the curtain
        // at about the 20th and is well past it after 35.
        ball.Velocity = new Vector3(0f, 0f, 25f);
        cloth.SetColliders(ball.Colliders);
        _yard.Run(10);
        // Nothing has touched the cloth yet, so its mesh must not have been written to.
        Assert.Equal(0, Measure().Version);

        float farthest = 0f;
        for (int i = 0; i < 25; i++)
        {
            _yard.Run(1);
            // The bulge is measured after each step, because the curtain may have swung back by
            // the end.
            farthest = MathF.Max(farthest, Measure().Farthest);
        }

        Assert.InRange(farthest, 0.3f, 2.5f);
        _yard.Run(400);
        int version = Measure().Version;
        _yard.Run(5);
        (float rest, float top, float foot, int later) = Measure();
        // An unchanged version over five steps shows that the cloth has stopped updating, not just
        // that it moves little.
        Assert.Equal(version, later);
        Assert.InRange(rest, 0f, 0.1f);
        // The sewn edge may stray by 1 mm, the free foot by 10 cm.
        Assert.Equal((0f, -2f), (top, foot), (a, b) => MathF.Abs(a.Item1 - b.Item1) < 0.001f && MathF.Abs(a.Item2 - b.Item2) < 0.1f);

        (float Farthest, float Top, float Foot, int Version) Measure()
        {
            Mesh mesh = curtain.Mesh!;
            return (mesh.Vertices.Max(static corner => MathF.Abs(corner.Z)), mesh.Bounds.Max.Y, mesh.Bounds.Min.Y, mesh.Version);
        }
    }

    private static Mesh Weave()
    {
        var mesh = new Mesh();
        for (int i = 0; i < Squares * Squares; i++)
        {
            // Column i % 8 runs from x = -1 to 1, and row i / 8 goes down from 0 to -2. Each
            // square adds its own four corners, so inner places occur up to four times.
            float x = (i % Squares - Squares / 2) * Size, y = -(i / Squares) * Size;
            int first = mesh.Vertices.Count;
            mesh.Vertices.AddRange([new(x, y, 0f), new(x + Size, y, 0f), new(x + Size, y - Size, 0f), new(x, y - Size, 0f)]);
            mesh.Triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }

        return mesh;
    }
}
