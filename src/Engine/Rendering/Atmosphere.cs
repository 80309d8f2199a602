using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering;

/// <summary>The air of a picture: its sky, its fog, and the light that comes from all around.</summary>
public sealed class Atmosphere
{
    /// <summary>
    /// The sky's look. Its colours "_Zenith", "_Middle", "_Horizon" and "_Glow" (around the sun, "_GlowStrength" 0 to 1)
    /// also tint reflections, edges and the fog towards the sun, whatever its shader draws.
    /// </summary>
    public Material Sky = CreateSky(new Colour(0.24f, 0.56f, 0.88f), new Colour(0.55f, 0.8f, 0.95f), new Colour(0.99f, 0.92f, 0.78f),
        new Colour(1f, 0.89f, 0.63f), 0.5f);

    /// <summary>Light on what faces up.</summary>
    public Colour SkyLight = new(0.45f, 0.57f, 0.74f);

    /// <summary>Light on what faces sideways.</summary>
    public Colour EquatorLight = new(0.47f, 0.56f, 0.6f);

    /// <summary>Light on what faces down.</summary>
    public Colour GroundLight = new(0.49f, 0.55f, 0.33f);

    public Colour FogColour = new(0.75f, 0.88f, 0.92f);

    /// <summary>In metres from the eye: no fog before.</summary>
    public float FogStart = 12f;

    /// <summary>In metres from the eye: what lies lower than 0 and farther than this is hidden.</summary>
    public float FogEnd = 480f;

    /// <summary>In metres: how quickly fog thins with height, down to a quarter. 0 makes it the same everywhere, and so does thick fog.</summary>
    public float FogHeight = 14f;

    /// <summary>How many times thicker than that the fog is.</summary>
    public float FogDensity = 1f;

    public FogCurve FogCurve = FogCurve.Soft;

    public static Material CreateSky(Colour zenith, Colour middle, Colour horizon, Colour glow, float glowStrength)
    {
        var sky = new Material("sky") { Name = "sky" };
        sky.Set("_Zenith", zenith);
        sky.Set("_Middle", middle);
        sky.Set("_Horizon", horizon);
        sky.Set("_Glow", glow);
        sky.Set("_GlowStrength", glowStrength);
        return sky;
    }
}
