namespace Korvalo.Engine.Physics;

/// <summary>Makes a limit yield. Without a spring it is hard.</summary>
/// <param name="Spring">Newtons per metre, or newton-metres per radian.</param>
/// <param name="Damper">The same per second.</param>
public record struct LimitSpring(float Spring, float Damper = 0f);
