using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Platforms;

/// <content>For whoever plans ahead, as riders by rule do who know its beat.</content>
public sealed partial class MovingPlatform
{
    /// <summary>Where in the world everything that it moves will be in some seconds, if it is left alone until then.</summary>
    /// <param name="places">Gets them.</param>
    public void Foresee(float seconds, List<(Transform Thing, Vector3 Position, Quaternion Rotation)> places)
    {
        places.Clear();
        foreach (PlatformElement element in _elements)
        {
            (Vector3 position, Quaternion rotation) = element.Foresee(GetMotionIn(seconds, element));
            places.Add((element.Thing, position, rotation));
        }
    }

    private PlatformMotion GetMotionIn(float seconds, PlatformElement element)
    {
        PlatformMotion motion = element.Motion;
        float period = HasTimesOfTheirOwn ? element.TimePeriod : TimePeriod;
        if (!_isAnimating || period <= 0f) return motion;
        if (motion.IsAnimating) return motion.After(seconds / period, IsLooping, IsLoopingFromBeginning);
        float late = HasTimesOfTheirOwn ? MathF.Max(0f, element.Delay - _timer) : float.PositiveInfinity;
        return seconds <= late ? motion : (motion with { IsAnimating = true }).After((seconds - late) / period, IsLooping, IsLoopingFromBeginning);
    }
}
