using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Bikes;

namespace Korvalo.Game.Tests.Bikes;

public sealed class TrickTests : IDisposable
{
    private readonly PlainRide _ride = new();
    private readonly List<string> _news = [];

    private BikeController Bike => _ride.Bike;

    private TrickController Tricks => Bike.TrickController!;

    public void Dispose() => _ride.Dispose();

    /// <param name="turn">Degrees that the nose turns upwards in the air, in steps; the last one is where it comes down.</param>
    [Theory]
    [InlineData(new[] { 720f }, "back flip 1, back flip 2, landed 2")]
    [InlineData(new[] { -360f }, "front flip 1, landed 1")]
    [InlineData(new[] { 290f }, "back flip 1, landed 1")]
    [InlineData(new[] { -300f, 0f }, "")]
    [InlineData(new[] { 50f, 0f }, "")]
    [InlineData(new[] { 360f, 0f }, "back flip 1, front flip 2, landed 2")]
    public void FlipsCountOnceTheNoseComesRound(float[] turn, string expected)
    {
        Tricks.OnJumpLanded += flips => _ride.Run.News.Add($"landed {flips}");
        _ride.Run.News.Clear();
        float angle = 0f;
        foreach (float target in turn)
        {
            while (angle != target)
            {
                angle = Numbers.MoveTowards(angle, target, 10f);
                Bike.Body.SetPose(new Vector3(0f, 30f, 0f), Rotations.FromEuler(new Vector3(-angle, 0f, 0f)));
                _ride.Game.RunFrames();
            }
        }

        Bike.Body.SetPose(new Vector3(0f, 0.9f, 0f), Quaternion.Identity);
        Bike.Body.Velocity = Bike.Body.AngularVelocity = Vector3.Zero;
        _ride.Game.RunFrames(10);
        Assert.Equal(expected, string.Join(", ", _ride.Run.News));
    }

    [Fact]
    public void WheeliesAreMeasuredFromTheirBeginningToTheirEnd()
    {
        float counted = 0f;
        Tricks.OnWheelieStarted += () => _news.Add("started");
        Tricks.OnWheelieEnded += distance => _news.Add($"ended after {distance:F1}, {counted:F1} told");
        Tricks.TrickDone += (value, type) => counted += type == TrickTypes.WHEELIE ? value : 0f;
        Bike.Body.Velocity = new Vector3(0f, 0f, 9f);
        for (int i = 0; i < 150; i++)
        {
            float nose = MathF.Asin(Bike.Forward.Y) * Rotations.ToDegrees - Bike.PitchRate * 14f;
            _ride.Hold(Bike.Velocity.Length() < 9f ? 1f : 0f, TestGame.FrameTime, nose < 35f ? -1f : 1f);
        }

        Assert.Equal(["started"], _news);
        float distance = Tricks.TotalWheelieDistance;
        Assert.InRange(distance, 8f, 25f);
        _ride.Hold(0f, 1f, lean: 1f);
        _ride.Hold(0f, 1f);
        Assert.Equal(["started", $"ended after {counted:F1}, {counted:F1} told"], _news);
        Assert.True(counted >= distance && Tricks.CurrentWheelieDistance == 0f);
    }
}
