using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering.Effects;

/// <summary>Many particles at once, in each round.</summary>
public sealed class ParticleBurst
{
    /// <summary>In seconds from the round's beginning.</summary>
    public float Time;

    public VariedNumber Count = 10f;
}
