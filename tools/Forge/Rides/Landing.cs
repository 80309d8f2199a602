using Korvalo.Engine.Scenes;

namespace Korvalo.Forge.Rides;

/// <summary>Watches a jump: how long it lasts, how high it goes and how the bike comes down.</summary>
public sealed class Landing(TrialRide ride)
{
    /// <summary>Shorter hops are no jumps.</summary>
    private const float ShortestJump = 0.2f;

    private float _timeInAir;
    private float _firstTouch;

    public float AirTime { get; private set; }
    public float Highest { get; private set; } = float.MinValue;
    public float NoseAtTouch { get; private set; }

    /// <summary>Seconds between the first wheel's touch and the second's.</summary>
    public float SecondWheelDelay { get; private set; }

    public bool IsDone { get; private set; }

    public void Watch()
    {
        if (IsDone) return;
        Highest = MathF.Max(Highest, ride.Bike.Position.Y);

        if (!ride.Bike.IsAnyWheelOnGround && AirTime == 0f) _timeInAir += Clock.StepTime;
        else if (_timeInAir < ShortestJump) _timeInAir = 0f;
        else if (AirTime == 0f)
        {
            AirTime = _timeInAir;
            NoseAtTouch = ride.NoseUp;
            _firstTouch = ride.Time;
        }

        if (AirTime > 0f && ride.Bike.AreBothWheelsOnGround)
        {
            SecondWheelDelay = ride.Time - _firstTouch;
            IsDone = true;
        }
    }
}
