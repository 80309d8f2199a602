namespace Korvalo.Engine.Physics;

/// <summary>What the number behind a push means.</summary>
public enum ForceMode
{
    /// <summary>Newtons for the whole coming step; heavy bodies gain less speed.</summary>
    Force,

    /// <summary>Metres per second squared for the whole coming step, whatever the mass.</summary>
    Acceleration,

    /// <summary>Newton-seconds at once; heavy bodies gain less speed.</summary>
    Impulse,

    /// <summary>Metres per second at once, whatever the mass.</summary>
    VelocityChange,
}
