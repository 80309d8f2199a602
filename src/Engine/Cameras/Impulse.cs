using System.Numerics;

namespace Korvalo.Engine.Cameras;

/// <summary>A blow that makes cameras rumble for a moment. It dies away by itself.</summary>
/// <param name="Start">Real seconds.</param>
internal readonly record struct Impulse(Vector3 Velocity, int Channel, double Start, float Duration)
{
    private const float Frequency = 12f;

    public bool IsOver(double time) => time - Start >= Duration;

    /// <summary>How far it throws a camera by now, in the camera's own axes.</summary>
    public Vector3 GetOffset(double time)
    {
        var age = (float)(time - Start);
        float rest = 1f - Math.Clamp(age / Duration, 0f, 1f);
        float swing = 0.75f * MathF.Sin(age * Frequency * MathF.Tau) + 0.25f * MathF.Sin(age * Frequency * 2.7f * MathF.Tau);
        return Velocity * (swing * rest * rest);
    }
}
