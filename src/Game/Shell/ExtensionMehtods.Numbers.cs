using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Shell;

public static partial class ExtensionMehtods
{
    public static float Clamp01(this float f) => f.Clamp(0f, 1f);

    /// <summary>Never fails, also where the limits are the wrong way round.</summary>
    public static float Clamp(this float f, float min, float max) => f < min ? min : f > max ? max : f;

    /// <inheritdoc cref="Clamp(float, float, float)"/>
    public static int Clamp(this int i, int min, int max) => i < min ? min : i < max ? i : max;

    public static float Abs(this float f) => MathF.Abs(f);

    /// <summary>1 for 0, too.</summary>
    public static float Sign(this float f) => f >= 0f ? 1f : -1f;

    /// <summary>1 for 0, too.</summary>
    public static int IntSign(this float f) => f >= 0f ? 1 : -1;

    public static float Square(this float f) => f * f;

    public static float Distance(this float f, float other) => MathF.Abs(f - other);

    public static bool ApproximatelyEquals(this float f, float another, float epsilon = 0.001f) => MathF.Abs(f - another) < epsilon;

    /// <summary>Goes towards the target by at most a step, and stops there.</summary>
    public static float MoveTowards(this float f, float target, float maxDelta) => Numbers.MoveTowards(f, target, maxDelta);

    /// <summary>Any number from the first part to the second, both included.</summary>
    public static float GetNextRandom(this Vector2 range) => RandomSource.Shared.Between(range.X, range.Y);

    /// <summary>The middle between both parts.</summary>
    public static float GetAverage(this Vector2 range) => (range.X + range.Y) * 0.5f;
}
