using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Physics;

public sealed class BodyTests : IDisposable
{
    private readonly Yard _yard = new();

    [Fact]
    public void ThingsFallAndComeToRest()
    {
        _yard.AddGround();
        RigidBody ball = _yard.AddBall("ball", new Vector3(0f, 2f, 0f));
        _yard.Run(25);
        Assert.InRange(ball.Velocity.Y, -5.1f, -4.6f);
        _yard.Run(200);
        Assert.InRange(ball.Position.Y, 0.48f, 0.51f);
        Assert.True(ball.IsSleeping);
    }

    public void Dispose() => _yard.Dispose();
}
