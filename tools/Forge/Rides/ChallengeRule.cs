using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Rides;

/// <summary>What a rider does besides getting on because the challenge asks for it: flips in long flights, wheelies on level ground, gas all the time or little of it.</summary>
public sealed class ChallengeRule(BikeController bike, BikeHands hands)
{
    /// <summary>Seconds of flight that a flip takes, and those that are looked ahead.</summary>
    private const float FlipTime = 1.15f;

    private const float Foresight = 4f;

    /// <summary>Seconds that it takes to stop a turn, by which riders lean the other way before it is complete.</summary>
    private const float StoppingTime = 0.25f;

    /// <summary>Degrees per second at which a turn is over, and left to the usual care for the landing.</summary>
    private const float SlowTurn = 60f;

    /// <summary>km/h, and degrees of the nose between which a wheelie is held.</summary>
    private const float WheelieSpeed = 35f;

    private const float LowNose = 30f;
    private const float HighNose = 42f;

    /// <summary>km/h above which a rider with little fuel lets the bike roll.</summary>
    private const float ThriftySpeed = 48f;

    /// <summary>Metres of level ground that a wheelie needs ahead, and how far they may differ in height.</summary>
    private const float LevelWay = 11f;

    private const float Unevenness = 0.2f;

    private readonly GroundAhead _ground = new(bike);
    private float _turned;
    private bool _isFlying;
    private bool _isFlipping;

    private static bool IsShortOfFuel =>
        LevelChallengeController.GetActiveChallenges().Any(static rule => rule is FuelHuntChallenge { State: ChallengeState.Active, CurrentTankFill: < 0.3f });

    private float PitchSpeed => -bike.PitchRate * Rotations.ToDegrees;

    /// <summary>Changes what the hands were about to do.</summary>
    public void Act()
    {
        if (LevelChallengeController.GetActiveChallenges().Count == 0) return;
        bool isOnGround = bike.IsAnyWheelOnGround;
        if (isOnGround) _isFlipping = false;
        else if (!_isFlying) _isFlipping = WantsFlip() && FindFlightTime() > FlipTime;
        if (!_isFlying) _turned = 0f;
        _isFlying = !isOnGround;

        if (_isFlipping) Flip();
        else if (isOnGround && WantsWheelie() && IsGroundLevel()) HoldWheelie();
        if (IsShortOfFuel && bike.Velocity.Length() * 3.6f > ThriftySpeed) hands.Move = 0f;
        if (isOnGround && Fairy.Instance is { } fairy) WaitFor(fairy);
        if (Holds(LevelChallengeType.FullSteamAhead)) hands.Move = 1f;
    }

    /// <summary>Who has overtaken her without a touch lets her come, and goes on with her if she is above him.</summary>
    private void WaitFor(Fairy fairy)
    {
        const float near = 1.5f, far = 60f;
        float lead = Vector3.Dot(bike.Position - fairy.Transform.Position, bike.LevelForward);
        if (lead is > near and < far) hands.Move = bike.Velocity.Length() > 1f ? -1f : 0f;
    }

    private static bool WantsFlip() => Holds(LevelChallengeType.Flip) || Holds(LevelChallengeType.StuntRush);

    private static bool WantsWheelie() => Holds(LevelChallengeType.Wheelie) || Holds(LevelChallengeType.StuntRush);

    /// <summary>A rule that is fulfilled no longer holds.</summary>
    private static bool Holds(LevelChallengeType type) =>
        LevelChallengeController.GetActiveChallenges().Any(rule => rule.Type == type && rule.State == ChallengeState.Active);

    private void Flip()
    {
        _turned += PitchSpeed * Clock.StepTime;
        hands.Lean = _turned + PitchSpeed * StoppingTime < 360f ? -1f : 1f;
        _isFlipping = _turned < 180f || PitchSpeed > SlowTurn;
    }

    private void HoldWheelie()
    {
        float nose = MathF.Asin(Math.Clamp(bike.Forward.Y, -1f, 1f)) * Rotations.ToDegrees + PitchSpeed * 0.25f;
        hands.Lean = nose < LowNose ? -1f : nose > HighNose ? 1f : 0f;
        if (hands.Move > 0f && bike.Velocity.Length() * 3.6f > WheelieSpeed) hands.Move = 0f;
    }

    private bool IsGroundLevel()
    {
        _ground.Look();
        float here = _ground.HeightAt(0f);
        for (float ahead = 0f; ahead < LevelWay; ahead += 0.5f)
        {
            if (MathF.Abs(_ground.HeightAt(ahead) - here) > Unevenness) return false;
        }

        return true;
    }

    /// <summary>Seconds until the bike comes down, along the way that it flies.</summary>
    private float FindFlightTime()
    {
        const float step = 0.1f;
        PhysicsWorld physics = bike.World.Physics;
        Vector3 place = bike.Position, speed = bike.Velocity;
        float time = 0f;
        for (; time < Foresight; time += step)
        {
            Vector3 way = speed * step;
            if (physics.RayCast(place, Vector3.Normalize(way), way.Length(), out _, Layers.WheelMask)) break;
            place += way;
            speed += (physics.Gravity - new Vector3(0f, bike.PhysicsHAX.ExtraFall, 0f)) * step;
        }

        return time;
    }
}
