namespace Korvalo.Engine.Rendering;

/// <summary>How a surface mixes with what lies behind it.</summary>
public enum Blending
{
    /// <summary>Hides it.</summary>
    Opaque,

    /// <summary>Hides it or is not there, by the picture's opacity.</summary>
    Cutout,

    /// <summary>Mixes by opacity.</summary>
    Transparent,

    /// <summary>Adds its light.</summary>
    Additive,
}
