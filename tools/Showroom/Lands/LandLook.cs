using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;

namespace Korvalo.Showroom.Lands;

/// <summary>The light and the air of a land. Its sky and its colours are files of the content.</summary>
internal sealed record LandLook
{
    public required string Name { get; init; }

    public required string Sun { get; init; }

    public required float SunPower { get; init; }

    /// <summary>Points at the sun.</summary>
    public required Vector3 ToSun { get; init; }

    public required string SkyLight { get; init; }

    public required string GroundLight { get; init; }

    /// <summary>Share of sky and ground light that reaches things.</summary>
    public required float Fill { get; init; }

    public required (string Colour, float Start, float End, float Height) Fog { get; init; }

    /// <summary>What things have here in place of their usual colours, by the names of their surfaces.</summary>
    public ColourScheme ColoursIn(AssetStore assets) => assets.Load<ColourScheme>($"data/colours/{Name}.json");

    public void Apply(Engine.World world, Sun sun)
    {
        sun.Colour = Colour.FromHex(Sun);
        sun.Intensity = SunPower;
        sun.Transform.Rotation = Rotations.Look(-ToSun);

        Vector4 sky = Colour.FromHex(SkyLight).ToLinear() * Fill;
        Vector4 ground = Colour.FromHex(GroundLight).ToLinear() * Fill;
        Atmosphere air = world.Picture.Atmosphere;
        air.SkyLight = Colour.FromLinear(sky);
        air.EquatorLight = Colour.FromLinear((sky + ground) * 0.5f);
        air.GroundLight = Colour.FromLinear(ground);
        air.FogColour = Colour.FromHex(Fog.Colour);
        (air.FogStart, air.FogEnd, air.FogHeight) = (Fog.Start, Fog.End, Fog.Height);
        air.Sky = world.Assets.Load<Material>($"materials/sky_{Name}.json");
    }
}
