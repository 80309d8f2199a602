using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Terrain;
using Korvalo.Showroom.Lands;
using ProfileShape = Korvalo.Game.Terrain.MeshGenerator.ProfileShape;
using Surface = Korvalo.Game.Terrain.Presets.MeshGeneratorPresets.Type;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Profiles and tunnels.</summary>
public sealed partial class SurfacesExhibit
{
    /// <summary>A half-pipe, a trough, stairs and a trumpet, and behind them a run that winds down a hill.</summary>
    private void ShowProfiles()
    {
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Mountain, new Vector3(15f, 12f, -20f), new Vector3(-1.5f, 1.4f, 8f), 42f);
        Add(new Vector3(-400f, -0.05f, -400f), Surface.Grass, new MeshGenerator { SizeX = 800f, SizeZ = 800f });
        AddProfile(new Vector3(11f, 0.3f, 0f), Surface.Concrete, new MeshGenerator { profileRadius = 2.6f, profileThickness = 0.3f, SizeZ = 9f });
        AddProfile(new Vector3(4f, 0.4f, 0f), Surface.Dirt, new MeshGenerator
        {
            profileShape = ProfileShape.UTrough, profileWidth = 4f, profileHeight = 1.6f, profileThickness = 0.4f, SizeZ = 9f,
        });
        AddProfile(new Vector3(-5.2f, 3f, 0f), Surface.Asphalt, new MeshGenerator
        {
            profileShape = ProfileShape.LCurb, profileWidth = 1f, profileHeight = -0.5f, profileExtend = 5f, profileThickness = 0.2f, SizeZ = 6f, circleSegments = 3,
        });
        Vector3[] mouth = [.. Enumerable.Range(0, 12).Select(static i => Turn(i / 12f, i % 2 == 0 ? 2.4f : 1.7f))];
        AddProfile(new Vector3(-10f, 2.4f, 0f), Surface.Sand, new MeshGenerator
        {
            profileShape = ProfileShape.Custom, profileClosedCustom = true, profilePoints = mouth, circleSegments = 12, triangleDensityModifier = 3,
            addOppositeProfile = true, profilePointsOpposite = [.. Enumerable.Range(0, 12).Select(static i => Turn(i / 12f, 0.7f))], SizeZ = 9f,
        });
        AddRoad(Vector3.Zero, Surface.Snow, [new(17f, 0.4f, 13f), new(8f, 1.6f, 15f), new(2f, 3f, 24f), new(-8f, 4.4f, 23f), new(-14f, 6f, 32f), new(-30f, 8f, 34f)],
            new MeshGenerator
            {
                generatorType = MeshGenerator.GeneratorType.Profile, profileRadius = 2.4f, arcStartAngle = 195f, arcEndAngle = 345f, profileThickness = 0.35f,
                triangleDensityModifier = 3,
            });
    }

    /// <summary>A pipe, a block and a cave, all with a way through.</summary>
    private void ShowTunnels()
    {
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Mountain, new Vector3(2.5f, 4.6f, -19f), new Vector3(0.3f, 2.2f, 4f), 42f);
        Add(new Vector3(-400f, -0.05f, -400f), Surface.Grass, new MeshGenerator { SizeX = 800f, SizeZ = 800f });
        AddTunnel(Surface.Concrete, [new(7.5f, 2.2f, 0f), new(7.5f, 2.2f, 8f), new(12f, 2.2f, 20f)], new MeshGenerator { SizeX = 5f, SizeZ = 5f, tunnelWallThickness = 0.4f });
        AddTunnel(Surface.Asphalt, [new(0.5f, 2.4f, 0f), new(0.5f, 2.4f, 14f)], new MeshGenerator
        {
            SizeX = 6f, SizeZ = 5.2f, tunnelWallThickness = 0.6f, extrudeType = MeshGenerator.ExtrudeType.Box,
        });
        AddTunnel(Surface.Dirt, [new(-7.5f, 2f, 0f), new(-7.5f, 2f, 6f), new(-11f, 2f, 18f)], new MeshGenerator
        {
            SizeX = 7.5f, SizeZ = 7f, tunnelWallThickness = 1.5f, circleSegments = 18, triangleDensityModifier = 6, useSmartTriDensity = false,
            noiseParams = { AffectAllSides = true, NoiseBumpHeight = 0.7f, NoiseBumpSize = 2f },
        });
    }

    private static Vector3 Turn(float share, float radius) => new(radius * MathF.Sin(share * MathF.Tau), radius * MathF.Cos(share * MathF.Tau), 0f);

    private void AddProfile(Vector3 place, Surface surface, MeshGenerator profile)
    {
        profile.generatorType = MeshGenerator.GeneratorType.Profile;
        Add(place, surface, profile);
    }

    private void AddTunnel(Surface surface, Vector3[] way, MeshGenerator tunnel)
    {
        tunnel.generatorType = MeshGenerator.GeneratorType.Tunnel;
        AddRoad(Vector3.Zero, surface, way, tunnel);
    }
}
