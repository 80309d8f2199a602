using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes.Looks;

/// <summary>
/// Lets the player's bike and rider stand out before every land. At night their edges shine in a colour that the air doesn't have, and they
/// have a little light of their own; by day their edges are dark, as if drawn in ink.
/// </summary>
public sealed class RiderLight : Component
{
    /// <summary>For the edges before warm lands and before cool ones.</summary>
    public Colour Cool = Colour.FromHex("#BFF4FF");

    public Colour Warm = Colour.FromHex("#FFE7B0");

    public float Strength = 1.4f;

    /// <summary>How much light the edges lose by day.</summary>
    public float Ink = 0.3f;

    /// <summary>How bright the air is where edges shine, and where they are dark.</summary>
    public float Night = 0.18f;

    public float Day = 0.26f;

    /// <summary>How bright it is around a rider who needs no light.</summary>
    public float Daylight = 0.25f;

    private readonly PropertyBlock _light = new();

    protected override void OnStart()
    {
        if (Object.GetInParents<BikeController>() is { IsGarageBike: true }) return;
        foreach (Drawable part in Object.GetAllInChildren<Drawable>(includeInactive: true))
        {
            if (part is MeshDrawable) part.Properties = _light;
        }
    }

    protected override void OnFrame()
    {
        Atmosphere air = World.Picture.Atmosphere;
        Vector4 fog = air.FogColour.ToLinear(), around = air.EquatorLight.ToLinear();
        float warmth = Numbers.Clamp01(0.5f + (fog.X - fog.Z) * 2f);
        float dark = Numbers.Clamp01(1f - (around.X + around.Y + around.Z) / (3f * Daylight));
        float bright = Numbers.SmoothStep(((fog.X + fog.Y + fog.Z) / 3f - Night) / (Day - Night));
        Vector4 shine = Vector4.Lerp(Warm.ToLinear(), Cool.ToLinear(), warmth) * Strength;
        _light.Set("_Rim", Vector4.Lerp(shine, new Vector4(-Ink), bright));
        _light.Set("_Fill", new Vector4(dark * 0.6f));
    }
}
