/*
 * Grows sample meshes from a few numbers and shows them in groups, one group for each step. Open
 * loads the surface presets and registers the steps, then runs the first, so there is something to
 * see at once. The steps here replace the yard with a fresh one and send their meshes through
 * Plot, Shape, AddTube or AddRoad, which settle place and settings and end in Add. Add fills the
 * present yard, so a step must set the yard before it adds a mesh.
 */
using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Terrain;
using Korvalo.Game.Terrain.Presets;
using Korvalo.Showroom.Lands;
using Surface = Korvalo.Game.Terrain.Presets.MeshGeneratorPresets.Type;

namespace Korvalo.Showroom.Exhibits;

/// <summary>What levels grow from a few numbers.</summary>
public sealed partial class SurfacesExhibit : Exhibit
{
    private const float PlotSize = 6.5f;

    private Host _host = null!;
    private MeshGeneratorPresets _surfaces = null!;
    private Yard? _yard;

    public override string Description => "Surfaces, blocks and roads that levels grow from a few numbers, with a bike on one.";

    public override void Open(Host host)
    {
        _host = host;
        _surfaces = host.World.Assets.Load<MeshGeneratorPresets>("data/presets/surfaces.json");
        Step("shapes", ShowShapes);
        Step("volumes", ShowVolumes);
        Step("tubes", ShowTubes);
        Step("profiles", ShowProfiles);
        Step("tunnels", ShowTunnels);
        Step("sculpted", ShowSculpted);
        Step("bends", ShowBends);
        Step("ride", ShowRide);
        Steps[0].Act();
    }

    private void ShowShapes()
    {
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Mountain, new Vector3(19f, 12f, -15f), new Vector3(8.5f, -0.4f, 6.5f), 40f);
        Add(new Vector3(-60f, -0.05f, -60f), Surface.Grass, new MeshGenerator { SizeX = 160f, SizeZ = 160f });
        Plot(0, 0, Surface.Asphalt, new MeshGenerator());
        Plot(1, 0, Surface.Concrete, new MeshGenerator { SizeY = 2f });
        Plot(2, 0, Surface.Dirt, new MeshGenerator { SizeX = 2.4f, SizeY = 2f, SizeZ = 2.4f, SizeXBottomDif = 1.5f, SizeZBottomDif = 1.5f });
        Plot(0, 1, Surface.Sand, new MeshGenerator
        {
            SizeY = 1.2f,
            triangleDensityModifier = 8,
            noiseParams = { NoiseBumpHeight = 0.9f, NoiseBumpSize = 2f },
        });
        Plot(1, 1, Surface.Gravel, new MeshGenerator { SizeY = 0.4f, slopeAngle = 25f, slopeDirection = 90f });
        Plot(2, 1, Surface.Snow, new MeshGenerator { generatorType = MeshGenerator.GeneratorType.Cylinder, SizeY = 1.2f });
        Plot(0, 2, Surface.Concrete, new MeshGenerator
        {
            generatorType = MeshGenerator.GeneratorType.Cylinder,
            SizeY = 3f,
            useSizeCurve = true,
            sizeCurve = new Curve(new CurveKey(0f, 1f), new CurveKey(0.5f, 0.45f), new CurveKey(1f, 1f)),
        });
        Plot(1, 2, Surface.Dirt, new MeshGenerator
        {
            SizeY = 3f,
            triangleDensityModifier = 5,
            noiseParams = { AffectAllSides = true, NoiseBumpHeight = 0.7f, NoiseBumpSize = 2.5f },
        });
        Plot(2, 2, Surface.Asphalt, new MeshGenerator
        {
            SizeY = 0.4f,
            triangleDensityModifier = 12,
            useVertexColorNoise = true,
            vertexColorNoiseSize = 1.2f,
            vertexColorNoiseBalance = 0.5f,
        });
    }

    /// <summary>Hills, pits, holes, hollows and what hovers, in blocks with sharp and with round edges.</summary>
    private void ShowVolumes()
    {
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Mountain, new Vector3(26f, 15f, -15f), new Vector3(11.5f, 0.4f, 7f), 36f);
        Add(new Vector3(-200f, -0.05f, -200f), Surface.Grass, new MeshGenerator { SizeX = 400f, SizeZ = 400f });
        // Heights of volumes count from the top of the block. This centre is 1.2 below it and the
        // radius is 2.8, so a hill of 1.6 stands out.
        Shape(0, 1, Surface.Grass, new SurfaceVolume { Center = new Vector3(3.5f, -1.2f, 3.5f), Radius = 2.8f, Accuracy = 16 });
        // The ball reaches 2.4 - 1.2 = 1.2 down into a block 1.6 high, which leaves a floor under
        // the pit. The next one reaches 2.0 down and so makes a hole.
        Shape(1, 1, Surface.Sand, new SurfaceVolume { Center = new Vector3(3.5f, 1.2f, 3.5f), Radius = 2.4f, Carve = true, Accuracy = 16 });
        Shape(2, 1, Surface.Concrete, new SurfaceVolume
        {
            Center = new Vector3(3.5f, 0.7f, 3.5f), Radius = 2.7f, Blend = 0.3f, Carve = true, PunchThrough = true, Accuracy = 24,
        });
        // The capsule lies on its side and is twice as long as the block, so its round ends stay
        // outside and the trough runs from edge to edge.
        Shape(1, 0, Surface.Dirt, new SurfaceVolume
        {
            Shape = VolumeShape.Capsule, Center = new Vector3(3.5f, 1f, 3.5f), Radius = 1.9f, Length = 14f, Orientation = new Vector3(90f, 0f, 0f), Carve = true,
        });
        Shape(0, 0, Surface.Snow,
            new SurfaceVolume { Center = new Vector3(3.5f, 2.6f, 3.5f), Radius = 1.5f, Blend = 0.5f, Separate = true },
            new SurfaceVolume { Center = new Vector3(1.6f, -0.4f, 1.8f), Radius = 1.2f });
        // Spans from 2.2 to 0.4 below the top of a block 2.4 high, so the tunnel has a roof of 0.4
        // and a floor of 0.2. A larger radius would soon break through.
        Shape(2, 0, Surface.Gravel, new SurfaceVolume
        {
            Shape = VolumeShape.Capsule, Center = new Vector3(3.5f, -1.3f, 3.5f), Radius = 0.9f, Length = 14f, Orientation = new Vector3(90f, 0f, 0f),
            Blend = 0f, LimitToBlend = true, Carve = true, Separate = true, Accuracy = 24,
        });
    }

    /// <summary>
    /// Row 1 gets low blocks with round edges and row 0 higher ones with sharp edges, so volumes
    /// must suit the height of their row. A block is placed at its own height, which puts its foot
    /// at zero. Blocks are 7 wide on plots of 8.5, so 3.5 is their middle and gaps of 1.5 remain.
    /// </summary>
    private void Shape(int column, int row, Surface surface, params SurfaceVolume[] volumes)
    {
        const float plot = 8.5f;
        var block = new MeshGenerator { SizeX = 7f, SizeY = row == 1 ? 1.6f : 2.4f, SizeZ = 7f, roundEdges = row == 1, edgeRadius = 0.4f, volumes = [.. volumes] };
        Add(new Vector3(column * plot, block.SizeY, row * plot), surface, block);
    }

    /// <summary>Pipes, and a root that gets thinner.</summary>
    private void ShowTubes()
    {
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Mountain, new Vector3(19f, 8f, -9f), new Vector3(0f, 2f, 7f), 42f);
        Add(new Vector3(-200f, -0.05f, -200f), Surface.Grass, new MeshGenerator { SizeX = 400f, SizeZ = 400f });
        Vector3[] bend = [new(5f, 0.8f, -6f), new(5f, 0.9f, 4f), new(4f, 3.2f, 11f), new(-2f, 4.4f, 15f), new(-14f, 4.4f, 15f)];
        AddTube(Surface.Concrete, 1.6f, bend, new MeshGenerator { triangleDensityModifier = 3 });
        AddTube(Surface.Asphalt, 1.2f, [new(8.5f, 0.5f, 0f), new(8.5f, 0.5f, 5f)], new MeshGenerator { circleSegments = 6 });
        // The size curve scales the width along the way, so the root starts at 3 metres and ends
        // at 3 * 0.3 = 0.9.
        AddTube(Surface.Dirt, 3f, [new(-1f, -0.5f, -5f), new(-2f, 3.2f, 0f), new(-2f, 2.6f, 5f), new(0f, 0f, 9f)], new MeshGenerator
        {
            useSizeCurve = true,
            sizeCurve = new Curve(new CurveKey(0f, 1f), new CurveKey(1f, 0.3f)),
            circleSegments = 14,
            triangleDensityModifier = 2,
            noiseParams = { NoiseBumpHeight = 0.2f, NoiseBumpSize = 1.6f },
        });
    }

    /// <summary>
    /// Makes the given generator a round tube and lets AddRoad lead it along the way. Type and
    /// SizeX are overwritten here, so callers need not set them.
    /// </summary>
    private void AddTube(Surface surface, float width, Vector3[] way, MeshGenerator tube)
    {
        (tube.generatorType, tube.SizeX) = (MeshGenerator.GeneratorType.Cylinder, width);
        AddRoad(Vector3.Zero, surface, way, tube);
    }

    private void ShowBends()
    {
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Mountain, new Vector3(30f, 17f, -14f), new Vector3(-4f, 1f, 24f), 46f);
        Add(new Vector3(-400f, -0.4f, -400f), Surface.Grass, new MeshGenerator { SizeX = 800f, SizeZ = 800f });
        Vector3[] way =
        [
            new(8f, 0f, -60f), new(4f, 0f, -10f), new(8f, 0.2f, 10f), new(14f, 2.5f, 28f), new(4f, 4f, 46f),
            new(-16f, 3f, 44f), new(-24f, 0.5f, 24f), new(-44f, 0f, 12f), new(-90f, 0f, 10f),
        ];
        AddRoad(Vector3.Zero, Surface.Dirt, way, new MeshGenerator { SizeX = 8f, SizeY = 5f, SizeXBottomDif = 4f, triangleDensityModifier = 2 });
        AddRoad(new Vector3(0f, 0.12f, 0f), Surface.Asphalt, way, new MeshGenerator { SizeX = 5f, SizeY = 0.4f, triangleDensityModifier = 2 });
    }

    private void ShowRide()
    {
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Canyon, new Vector3(13f, 3.4f, 0f), new Vector3(0f, 1f, 0f), 36f);
        // Points 11 metres apart, from z = -12 to 131. The first two are level, which gives the
        // bike a flat start at z = -6. After them odd points are raised: i = 3 gives 1.1 and i = 4
        // gives 0, a row of bumps.
        Vector3[] way = [.. Enumerable.Range(0, 14).Select(static i => new Vector3(0f, i < 2 ? 0f : i % 2 * 1.1f, i * 11f - 12f))];
        Material rock = _host.World.Assets.Load<Material>("materials/ground/canyon_rock.json");
        var cliff = new MeshGenerator { SizeX = 8.4f, SizeY = 8f, SizeXBottomDif = 3f, triangleDensityModifier = 3 };
        // Three layers follow one way: cliff, sand and the track on top, at -0.5, -0.15 and 0. The
        // lower two are wider and moved by 2.4 to the side away from the eye.
        AddRoad(new Vector3(-2.4f, -0.5f, 0f), Surface.Dirt, way, cliff, rock);
        AddRoad(new Vector3(-2.4f, -0.15f, 0f), Surface.Sand, way, new MeshGenerator { SizeX = 8.8f, SizeY = 0.5f, triangleDensityModifier = 3 });
        AddRoad(Vector3.Zero, Surface.Dirt, way, new MeshGenerator { SizeX = 3f, SizeY = 0.3f, triangleDensityModifier = 6 });
        AddMesas(rock);
        _yard.AddBike(new Vector3(0f, 0.9f, -6f), new YardRider { TrackEnd = 90f }, followsHeight: true);
    }

    /// <summary>Round blocks that get thinner and thicker on their way down.</summary>
    private void AddMesas(Material rock)
    {
        // A fixed seed gives the same mesas each time, as long as width, x and height are drawn in
        // this order.
        var chance = new RandomSource(3);
        // Ten keys that zigzag while they grow: 0.92, 1.08, 1.04, 1.20 and so on to 1.56, so odd
        // keys stick out as ledges. The 9 curve segments below match the nine gaps between keys.
        CurveKey[] ledges = [.. Enumerable.Range(0, 10).Select(static i => new CurveKey(i / 9f, 0.92f + i * 0.06f + i % 2 * 0.1f))];
        for (int i = 0; i < 14; i++)
        {
            float width = chance.Between(14f, 26f);
            var place = new Vector3(chance.Between(-85f, -28f), chance.Between(2f, 16f), i * 15f - 40f);
            Add(place, Surface.Dirt, new MeshGenerator
            {
                generatorType = MeshGenerator.GeneratorType.Cylinder,
                SizeX = width,
                SizeY = 45f,
                SizeZ = width * 0.8f,
                circleSegments = 16,
                useSizeCurve = true,
                sizeCurve = new Curve(ledges),
                sizeCurveSegments = 9,
                noiseParams = { AffectAllSides = true, NoiseBumpHeight = 1.6f, NoiseBumpSize = 9f, NoiseSeed = i },
            }, rock);
        }
    }

    /// <summary>
    /// Puts a thing on the grid with its foot at zero. Boxes are placed by a corner and cylinders
    /// by their middle, so a cylinder moves by half its width: with a SizeX of 4 in column 1 it
    /// stands at 6.5 + 2 = 8.5. A thing without height is lifted to 0.05 to stay clear of the
    /// ground.
    /// </summary>
    private void Plot(int column, int row, Surface surface, MeshGenerator thing)
    {
        float middle = thing.generatorType == MeshGenerator.GeneratorType.Cylinder ? thing.SizeX / 2f : 0f;
        var place = new Vector3(column * PlotSize + middle, MathF.Max(0.05f, thing.SizeY), row * PlotSize + middle);
        Add(place, surface, thing);
    }

    /// <summary>
    /// Builds a new spline from the points, so one way can serve several roads, and makes the
    /// generator follow it. Spline and mesh sit on the same object, so place moves both.
    /// </summary>
    private void AddRoad(Vector3 place, Surface surface, Vector3[] way, MeshGenerator road, Material? material = null)
    {
        var path = new SplineContainer();
        foreach (Vector3 point in way) path.Spline!.Add(new Knot(point), TangentMode.AutoSmooth);
        road.followSpline = true;
        road.boxPivot = MeshGenerator.BoxPivot.BottomCenter;
        Add(place, surface, road, material, path);
    }

    /// <summary>
    /// Gives the mesh its surface before it enters the scene. A given material replaces the one in
    /// the surface data, and null keeps that one.
    /// </summary>
    private void Add(Vector3 place, Surface surface, MeshGenerator thing, Material? material = null, SplineContainer? path = null)
    {
        thing.customData = _surfaces.GetPreset(surface)!;
        thing.customData.Material = material ?? thing.customData.Material;
        _yard!.Scene.Add(new SceneObject(surface.ToString()) { Components = { path, thing }, Transform = { LocalPosition = place } });
    }
}
