namespace Korvalo.Engine.Rendering.Effects;

/// <summary>Where particles begin, and which way they set out.</summary>
public enum EmitterKind
{
    /// <summary>From a round foot ahead, within an opening.</summary>
    Cone,

    /// <summary>Within a ball, away from its middle.</summary>
    Ball,

    /// <summary>Within a box, all ahead.</summary>
    Box,
}
