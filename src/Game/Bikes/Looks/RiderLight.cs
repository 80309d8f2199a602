using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes.Looks;

/// <summary>
/// Lets the player's bike and rider stand out before every land: their edges shine in a colour that the air doesn't have, and in the dark
/// they have a little light of their own.
/// </summary>
public sealed class RiderLight : Component
{
    /// <summary>For the edges before warm lands and before cool ones.</summary>
    public Colour Cool = Colour.FromHex("#BFF4FF");

    public Colour Warm = Colour.FromHex("#FFE7B0");

    public float Strength = 1.4f;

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
        float bright = Numbers.Clamp01((fog.X + fog.Y + fog.Z) / 2f);
        _light.Set("_Rim", Vector4.Lerp(Warm.ToLinear(), Cool.ToLinear(), warmth) * (Strength * (1.3f - bright)));
        _light.Set("_Fill", new Vector4(dark * 0.6f));
    }
}
