using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Animation;

public static class EaseTypes
{
    /// <summary>The easing that is meant. Those that name no way from 0 to 1 run evenly.</summary>
    public static Easing ToEasing(this EaseType type) => type switch
    {
        // The two oldest entries stand the other way round.
        EaseType.easeOutQuad => Easing.EaseOutQuad,
        EaseType.easeInQuad => Easing.EaseInQuad,
        >= EaseType.easeInOutQuad and <= EaseType.easeInOutCirc => Easing.EaseInOutQuad + (type - EaseType.easeInOutQuad),
        >= EaseType.easeInBounce and <= EaseType.easeInOutElastic => Easing.EaseInBounce + (type - EaseType.easeInBounce),
        EaseType.easeSpring => Easing.Spring,
        _ => Easing.Linear,
    };
}
