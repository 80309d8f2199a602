namespace Korvalo.Engine.Rendering;

/// <summary>A light with a place and a reach, without shadows. The five that matter most to a camera shine there.</summary>
public sealed class Lamp : Light
{
    /// <summary>In metres: no light beyond.</summary>
    public float Reach = 10f;

    /// <summary>Half the opening of its cone in degrees; 180 shines all around.</summary>
    public float Angle = 180f;
}
