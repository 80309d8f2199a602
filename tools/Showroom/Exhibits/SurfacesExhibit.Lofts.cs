/*
 * Builds three yards that try out the mesh generator: open profiles, tunnels, and rocks whose
 * corners and sides are moved by hand. Each Show method first replaces the shared _yard, then lays
 * a wide sheet of grass and adds its bodies to it. AddProfile, AddTunnel and AddSculpted set the
 * generator's type themselves and pass the body on to Add or AddRoad, so callers give only sizes
 * and shape. Random parts use fixed seeds, so the yards come out alike each time.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Terrain;
using Korvalo.Showroom.Lands;
using ProfileShape = Korvalo.Game.Terrain.MeshGenerator.ProfileShape;
using Surface = Korvalo.Game.Terrain.Presets.MeshGeneratorPresets.Type;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Profiles, tunnels and what is sculpted by hand.</summary>
public sealed partial class SurfacesExhibit
{
    /// <summary>A half-pipe, a trough, stairs and a trumpet, and behind them a run that winds down a hill.</summary>
    private void ShowProfiles()
    {
        // Replace takes the old yard and returns the new one, so this line must come before
        // anything is added; later calls work on the field it sets.
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Mountain, new Vector3(15f, 12f, -20f), new Vector3(-1.5f, 1.4f, 8f), 42f);
        // The start at -400 is half the size of 800, which centres the sheet on the origin. It
        // lies 0.05 below zero, so it does not share a plane with surfaces at height 0.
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
        // Twelve points round a circle, in turn 2.4 and 1.7 from the centre, make a mouth with six
        // lobes. The opposite end has twelve points at the same angles but 0.7 out, so the points
        // of both ends match one to one. Change both counts together.
        Vector3[] mouth = [.. Enumerable.Range(0, 12).Select(static i => Turn(i / 12f, i % 2 == 0 ? 2.4f : 1.7f))];
        AddProfile(new Vector3(-10f, 2.4f, 0f), Surface.Sand, new MeshGenerator
        {
            profileShape = ProfileShape.Custom, profileClosedCustom = true, profilePoints = mouth, circleSegments = 12, triangleDensityModifier = 3,
            addOppositeProfile = true, profilePointsOpposite = [.. Enumerable.Range(0, 12).Select(static i => Turn(i / 12f, 0.7f))], SizeZ = 9f,
        });
        // Goes to AddRoad directly because it follows a way, so it has to set the generator type
        // itself. The arc from 195 to 345 degrees spans 150 and is centred on 270. The way climbs
        // from 0.4 to 8.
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
        // The first two points differ only in z, so the pipe starts straight; the third leads it
        // aside, away from the block in the middle. The cave below does the same towards the other
        // side.
        AddTunnel(Surface.Concrete, [new(7.5f, 2.2f, 0f), new(7.5f, 2.2f, 8f), new(12f, 2.2f, 20f)], new MeshGenerator { SizeX = 5f, SizeZ = 5f, tunnelWallThickness = 0.4f });
        AddTunnel(Surface.Asphalt, [new(0.5f, 2.4f, 0f), new(0.5f, 2.4f, 14f)], new MeshGenerator
        {
            SizeX = 6f, SizeZ = 5.2f, tunnelWallThickness = 0.6f, extrudeType = MeshGenerator.ExtrudeType.Box,
        });
        // Noise on all sides roughens this one into a cave, and the thick wall of 1.5 leaves room
        // for bumps of 0.7.
        AddTunnel(Surface.Dirt, [new(-7.5f, 2f, 0f), new(-7.5f, 2f, 6f), new(-11f, 2f, 18f)], new MeshGenerator
        {
            SizeX = 7.5f, SizeZ = 7f, tunnelWallThickness = 1.5f, circleSegments = 18, triangleDensityModifier = 6, useSmartTriDensity = false,
            noiseParams = { AffectAllSides = true, NoiseBumpHeight = 0.7f, NoiseBumpSize = 2f },
        });
    }

    /// <summary>Rocks: one to take off from, one to land on, and boulders of all sizes.</summary>
    private void ShowSculpted()
    {
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Mountain, new Vector3(19f, 5.5f, -7f), new Vector3(-1f, 1.8f, 6f), 36f);
        Add(new Vector3(-400f, -0.05f, -400f), Surface.Grass, new MeshGenerator { SizeX = 800f, SizeZ = 800f });

        // The near end comes down to the ground, and the far one leans over the gap.
        AddSculpted(new Vector3(-2f, 2.6f, -4f), new MeshGenerator
        {
            SizeX = 5f, SizeY = 2.7f, SizeZ = 9f, SizeXBottomDif = 1.2f, webTopCorners = 8, webBottomCorners = 8,
            webTopOffsets = [new(0.6f, -2.66f, 0f), new(0f, -2.66f, -0.9f), new(-0.3f, -2.66f, 0.4f), new(-0.2f, -1.2f, 0.3f), new(0.3f, 0f, 0.5f), new(0f, 0.3f, 1.4f), new(-0.2f, 0f, 0.2f), new(0.4f, -1.2f, -0.4f)],
            triangleDensityModifier = 3,
            webFaces = [new WebFace(), new WebFace(), new WebFace(), new WebFace(), new WebFace(), Pull(-0.8f), Pull(1f), Pull(-0.6f), Pull(0.9f)],
        });
        // A sculpted body hangs down from its place: the top is at 1.7 and the body 1.8 high, so
        // its foot is 0.1 under zero. The two plain WebFace entries hold the first places in the
        // list, so that the pulls fall on the sides after them.
        AddSculpted(new Vector3(-2.4f, 1.7f, 10f), new MeshGenerator
        {
            SizeX = 5.6f, SizeY = 1.8f, SizeZ = 8f, SizeXBottomDif = 1f, SizeZBottomDif = 1f, webTopCorners = 9, webBottomCorners = 7, webTopOffsets = Shake(9, 0.35f, 5),
            triangleDensityModifier = 2, webFaces = [new WebFace(), new WebFace(), .. Enumerable.Range(0, 6).Select(static _ => Pull(1f))],
        });
        // The draws below come from one seeded sequence, so an extra draw, or another order,
        // changes all the boulders and pines that follow.
        var chance = new RandomSource(11);
        for (int i = 0; i < 18; i++)
        {
            // Two of three boulders stand behind, so 12 of 18. Those may be up to 4 in size, and
            // each brings a pine; the six in front stay at 1.5 or less.
            bool isBehind = i % 3 > 0;
            float size = chance.Between(0.7f, isBehind ? 4f : 1.5f);
            AddBoulder(new Vector3(isBehind ? chance.Between(-16f, -6f) : chance.Between(4.5f, 7f), 0f, i * 1.8f - 9f), size, i);
            if (isBehind) _yard.Instantiate("pine", new Vector3(chance.Between(-45f, -14f), 0f, i * 4f - 25f));
        }
    }

    /// <summary>
    /// All measures scale with size. The place is raised by 0.55 of it and the body is 0.7 high, so
    /// the foot sinks by 0.15; as the bottom corners are shaken by at most 0.12, none rises above
    /// zero. The shake counts 6 and 7 match the corner counts. The offset of 50 keeps the seeds for
    /// the bottom (50 to 67) apart from those for the top (0 to 17).
    /// </summary>
    private void AddBoulder(Vector3 place, float size, int seed) => AddSculpted(place + Vector3.UnitY * (size * 0.55f), new MeshGenerator
    {
        SizeX = size, SizeY = size * 0.7f, SizeZ = size * 1.2f, SizeXBottomDif = size * 0.5f, SizeZBottomDif = size * 0.4f, webTopCorners = 6, webBottomCorners = 7,
        webTopOffsets = Shake(6, size * 0.16f, seed), webBottomOffsets = Shake(7, size * 0.12f, seed + 50), triangleDensityModifier = 1,
        webFaces = [Pull(size * 1.1f), new WebFace(), .. Enumerable.Range(0, 12).Select(_ => Pull(size * 0.5f))],
    });

    /// <summary>A side that bulges in its middle.</summary>
    private static WebFace Pull(float metres) => new() { Enabled = true, Offsets = [0f, 0f, 0f, 0f, metres, 0f, 0f, 0f, 0f] };

    /// <summary>
    /// Gives one offset per corner, between -metres and metres on each axis, so corners must equal
    /// the corner count of the ring it is meant for. The source is made anew from the seed, so
    /// equal arguments give equal offsets, whatever was called before.
    /// </summary>
    private static Vector3[] Shake(int corners, float metres, int seed)
    {
        var chance = new RandomSource(seed);
        return [.. Enumerable.Range(0, corners).Select(_ => new Vector3(chance.Between(-metres, metres), chance.Between(-metres, metres), chance.Between(-metres, metres)))];
    }

    /// <summary>
    /// Overwrites the type on the body it is handed, and passes a cliff material along with the
    /// concrete surface.
    /// </summary>
    private void AddSculpted(Vector3 place, MeshGenerator body)
    {
        body.generatorType = MeshGenerator.GeneratorType.Web;
        Add(place, Surface.Concrete, body, _host.World.Assets.Load<Material>("materials/ground/cliff.json"));
    }

    /// <summary>
    /// Turns a share of a full circle into a point with z = 0: share 0 gives (0, radius) and 0.25
    /// gives (radius, 0).
    /// </summary>
    private static Vector3 Turn(float share, float radius) => new(radius * MathF.Sin(share * MathF.Tau), radius * MathF.Cos(share * MathF.Tau), 0f);

    private void AddProfile(Vector3 place, Surface surface, MeshGenerator profile)
    {
        profile.generatorType = MeshGenerator.GeneratorType.Profile;
        Add(place, surface, profile);
    }

    /// <summary>
    /// The place is zero, so the points of the way are themselves the tunnel's positions in the
    /// yard.
    /// </summary>
    private void AddTunnel(Surface surface, Vector3[] way, MeshGenerator tunnel)
    {
        tunnel.generatorType = MeshGenerator.GeneratorType.Tunnel;
        AddRoad(Vector3.Zero, surface, way, tunnel);
    }
}
