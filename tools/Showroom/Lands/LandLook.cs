using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Showroom.Lands;

/// <summary>The light, the air and the colours of a land.</summary>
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

    public required (string Zenith, string Middle, string Horizon) Sky { get; init; }

    public required (string Colour, float Strength) Glow { get; init; }

    public required (string Colour, float Start, float End, float Height) Fog { get; init; }

    /// <summary>What things have here in place of their usual colours, by palette name.</summary>
    public required IReadOnlyDictionary<string, string> Colours { get; init; }

    public void Apply(Picture picture, Sun sun)
    {
        sun.Colour = Colour.FromHex(Sun);
        sun.Intensity = SunPower;
        sun.Transform.Rotation = Rotations.Look(-ToSun);

        Vector4 sky = Colour.FromHex(SkyLight).ToLinear() * Fill;
        Vector4 ground = Colour.FromHex(GroundLight).ToLinear() * Fill;
        Atmosphere air = picture.Atmosphere;
        air.SkyLight = Colour.FromLinear(sky);
        air.EquatorLight = Colour.FromLinear((sky + ground) * 0.5f);
        air.GroundLight = Colour.FromLinear(ground);
        air.FogColour = Colour.FromHex(Fog.Colour);
        (air.FogStart, air.FogEnd, air.FogHeight) = (Fog.Start, Fog.End, Fog.Height);
        air.Sky = Atmosphere.CreateSky(Colour.FromHex(Sky.Zenith), Colour.FromHex(Sky.Middle), Colour.FromHex(Sky.Horizon), Colour.FromHex(Glow.Colour), Glow.Strength);
    }

    public Paint PaintOf(string name)
    {
        Paint usual = Palette.Of(name);
        return Colours.TryGetValue(name, out string? own) ? usual with { Colour = Colour.FromHex(own) } : usual;
    }
}
