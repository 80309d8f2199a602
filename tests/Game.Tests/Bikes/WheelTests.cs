using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Tests.Bikes;

public sealed class WheelTests
{
    [Fact]
    public void WheelsComeOffWhereTheyMeetDeadlyGround()
    {
        using var stage = new RideStage();
        var spikes = new SceneObject("spikes") { Tag = Tags.Deadly, Components = { new BoxCollider { Size = new Vector3(4f, 0.2f, 6f) } } };
        spikes.Transform.LocalPosition = new Vector3(0f, 0f, 20f);
        stage.Game.Scene.Add(spikes);
        stage.Run.StartTheGame();
        stage.Hands.Move = 1f;
        BikeController bike = stage.Bike;
        for (int i = 0; i < 300 && bike.IsAlive; i++) stage.Game.RunFrames();

        Assert.False(bike.IsAlive);
        Assert.All(bike.Wheels, wheel => Assert.InRange(Vector3.Distance(bike.Position, wheel.Transform.Position), 0f, 1.5f));
    }
}
