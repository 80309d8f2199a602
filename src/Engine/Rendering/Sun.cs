namespace Korvalo.Engine.Rendering;

/// <summary>Light from far away that throws the shadows. Of several suns the one enabled last shines.</summary>
public sealed class Sun : Light
{
    /// <summary>How much of its light a shadow takes, 0 to 1.</summary>
    public float ShadowStrength = 1f;
}
