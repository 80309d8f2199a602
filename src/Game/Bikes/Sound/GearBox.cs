using Korvalo.Engine.Maths;

namespace Korvalo.Game.Bikes.Sound;

/// <summary>What an engine's revs are at a speed: they climb through a gear, and fall back with the next one.</summary>
public sealed class GearBox
{
    /// <summary>Pitch at the end of a gear; 1 is the middle, as it was recorded.</summary>
    private const float HighestPitch = 1.32f;

    /// <summary>Below this the next lower gear is better. A slipping clutch keeps the first from falling any lower.</summary>
    private const float LowestPitch = 0.7f;

    private const float ClimbPerSecond = 1.8f;
    private const float FallPerSecond = 5f;

    /// <summary>Kilometres per hour at which each gear ends.</summary>
    private static readonly float[] Gears = [28f, 46f, 66f, 88f, 114f, 150f];

    private int _gear;

    /// <summary>How high the engine is heard.</summary>
    public float Pitch { get; private set; } = LowestPitch;

    /// <param name="speed">Kilometres per hour.</param>
    public void Update(float speed, float seconds)
    {
        while (_gear < Gears.Length - 1 && speed > Gears[_gear]) _gear++;
        while (_gear > 0 && speed / Gears[_gear] * HighestPitch < LowestPitch) _gear--;

        float wanted = Math.Clamp(speed / Gears[_gear] * HighestPitch, LowestPitch, HighestPitch);
        Pitch = Numbers.MoveTowards(Pitch, wanted, (wanted > Pitch ? ClimbPerSecond : FallPerSecond) * seconds);
    }
}
