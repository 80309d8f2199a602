using Korvalo.Engine.Maths;

namespace Korvalo.Game.Bikes.Sound;

/// <summary>What an engine's revs are at a speed: they climb through a gear, and fall back with the next one. 1 is the middle of a gear.</summary>
public sealed class GearBox
{
    private const float Idle = 0.31f;

    /// <summary>As high as it gets when there is nothing to push.</summary>
    private const float Limit = 1.55f;

    private const float EndOfGear = 1.32f;

    /// <summary>Below this the next lower gear is better.</summary>
    private const float StartOfGear = 0.7f;

    /// <summary>A slipping clutch keeps the first gear from falling any lower under gas.</summary>
    private const float Slip = 0.5f;

    /// <summary>Kilometres per hour at which each gear ends.</summary>
    private static readonly float[] Gears = [28f, 46f, 66f, 88f, 114f, 150f];

    private int _gear;

    public float Revs { get; private set; } = Idle;

    /// <param name="speed">Kilometres per hour.</param>
    public void Update(BikeSoundController.State state, float speed, float seconds)
    {
        while (_gear < Gears.Length - 1 && speed > Gears[_gear]) _gear++;
        while (_gear > 0 && speed / Gears[_gear] * EndOfGear < StartOfGear) _gear--;

        float pushed = MathF.Min(speed / Gears[_gear] * EndOfGear, EndOfGear);
        (float wanted, float climb, float fall) = state switch
        {
            BikeSoundController.State.Revving => (Limit, 3.5f, 5f),
            BikeSoundController.State.Acceleration => (MathF.Max(pushed, Slip), 1.8f, 5f),
            _ => (MathF.Max(pushed, Idle), 1.2f, 1.5f),
        };
        Revs = Numbers.MoveTowards(Revs, wanted, (wanted > Revs ? climb : fall) * seconds);
    }
}
