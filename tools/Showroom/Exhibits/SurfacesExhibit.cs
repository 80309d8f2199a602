using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Presets;
using Korvalo.Game.Terrain;
using Korvalo.Showroom.Lands;
using Surface = Korvalo.Game.Data.Presets.MeshGeneratorPresets.Type;

namespace Korvalo.Showroom.Exhibits;

/// <summary>What levels grow from a few numbers.</summary>
public sealed class SurfacesExhibit : Exhibit
{
    private const float PlotSize = 6.5f;

    private Host _host = null!;
    private MeshGeneratorPresets _surfaces = null!;
    private Yard? _yard;
    private SceneObject _eye = null!;

    public override string Description => "Surfaces, blocks and roads that levels grow from a few numbers, with a bike on one.";

    public override void Open(Host host)
    {
        _host = host;
        _surfaces = host.World.Assets.Load<MeshGeneratorPresets>("data/presets/surfaces.json");
        Step("shapes", ShowShapes);
        Step("bends", ShowBends);
        Step("ride", ShowRide);
        Steps[0].Act();
    }

    private void ShowShapes()
    {
        Begin(LandLooks.Mountain, new Vector3(19f, 12f, -15f), new Vector3(8.5f, -0.4f, 6.5f), 40f);
        Add(new Vector3(-60f, -0.05f, -60f), Surface.Grass, static ground => (ground.SizeX, ground.SizeZ) = (160f, 160f));
        Plot(0, 0, Surface.Asphalt, static _ => { });
        Plot(1, 0, Surface.Concrete, static block => block.SizeY = 2f);
        Plot(2, 0, Surface.Dirt, static pile => (pile.SizeY, pile.SizeX, pile.SizeZ, pile.SizeXBottomDif, pile.SizeZBottomDif) = (2f, 2.4f, 2.4f, 1.5f, 1.5f));
        Plot(0, 1, Surface.Sand, static dunes => (dunes.SizeY, dunes.triangleDensityModifier, dunes.noiseParams.NoiseBumpHeight, dunes.noiseParams.NoiseBumpSize) = (1.2f, 8, 0.9f, 2f));
        Plot(1, 1, Surface.Gravel, static slope => (slope.SizeY, slope.slopeAngle, slope.slopeDirection) = (0.4f, 25f, 90f));
        Plot(2, 1, Surface.Snow, static disc => (disc.generatorType, disc.SizeY) = (MeshGenerator.GeneratorType.Cylinder, 1.2f));
        Plot(0, 2, Surface.Concrete, static waist =>
        {
            (waist.SizeY, waist.useSizeCurve, waist.generatorType) = (3f, true, MeshGenerator.GeneratorType.Cylinder);
            waist.sizeCurve = new Curve(new CurveKey(0f, 1f), new CurveKey(0.5f, 0.45f), new CurveKey(1f, 1f));
        });
        Plot(1, 2, Surface.Dirt, static rock =>
        {
            (rock.SizeY, rock.triangleDensityModifier) = (3f, 5);
            rock.noiseParams = new MeshGenerator.NoiseParameters { AffectAllSides = true, NoiseBumpHeight = 0.7f, NoiseBumpSize = 2.5f };
        });
        Plot(2, 2, Surface.Asphalt, static spots => (spots.SizeY, spots.triangleDensityModifier, spots.useVertexColorNoise, spots.vertexColorNoiseSize, spots.vertexColorNoiseBalance) = (0.4f, 12, true, 1.2f, 0.5f));
    }

    private void ShowBends()
    {
        Begin(LandLooks.Mountain, new Vector3(30f, 17f, -14f), new Vector3(-4f, 1f, 24f), 46f);
        Add(new Vector3(-400f, -0.4f, -400f), Surface.Grass, static ground => (ground.SizeX, ground.SizeZ) = (800f, 800f));
        Vector3[] way = [new(8f, 0f, -60f), new(4f, 0f, -10f), new(8f, 0.2f, 10f), new(14f, 2.5f, 28f), new(4f, 4f, 46f), new(-16f, 3f, 44f), new(-24f, 0.5f, 24f), new(-44f, 0f, 12f), new(-90f, 0f, 10f)];
        Add(Vector3.Zero, Surface.Dirt, static bank => (bank.SizeX, bank.SizeY, bank.SizeXBottomDif, bank.triangleDensityModifier) = (8f, 5f, 4f, 2), way);
        Add(new Vector3(0f, 0.12f, 0f), Surface.Asphalt, static road => (road.SizeX, road.SizeY, road.triangleDensityModifier) = (5f, 0.4f, 2), way);
    }

    private void ShowRide()
    {
        Begin(LandLooks.Canyon, new Vector3(13f, 3.4f, 0f), new Vector3(0f, 1f, 0f), 36f);
        Vector3[] way = [.. Enumerable.Range(0, 14).Select(static i => new Vector3(0f, i < 2 ? 0f : i % 2 * 1.1f, i * 11f - 12f))];
        Material rock = _host.World.Assets.Load<Material>("materials/ground/canyon_rock.json");
        Add(new Vector3(-2.4f, -0.5f, 0f), Surface.Dirt, cliff =>
        {
            (cliff.SizeX, cliff.SizeY, cliff.SizeXBottomDif, cliff.triangleDensityModifier) = (8.4f, 8f, 3f, 3);
            cliff.customData.Material = rock;
        }, way);
        Add(new Vector3(-2.4f, -0.15f, 0f), Surface.Sand, static turf => (turf.SizeX, turf.SizeY, turf.triangleDensityModifier) = (8.8f, 0.5f, 3), way);
        Add(Vector3.Zero, Surface.Dirt, static path => (path.SizeX, path.SizeY, path.triangleDensityModifier) = (3f, 0.3f, 6), way);
        AddMesas(rock);
        AddBike();
    }

    /// <summary>Round blocks that get thinner and thicker on their way down.</summary>
    private void AddMesas(Material rock)
    {
        var chance = new RandomSource(3);
        for (int i = 0; i < 14; i++)
        {
            float width = chance.Between(14f, 26f);
            var place = new Vector3(chance.Between(-85f, -28f), chance.Between(2f, 16f), i * 15f - 40f);
            Add(place, Surface.Dirt, mesa =>
            {
                (mesa.generatorType, mesa.SizeX, mesa.SizeZ, mesa.SizeY) = (MeshGenerator.GeneratorType.Cylinder, width, width * 0.8f, 45f);
                (mesa.circleSegments, mesa.useSizeCurve, mesa.sizeCurveSegments) = (11, true, 9);
                mesa.sizeCurve = new Curve([.. Enumerable.Range(0, 10).Select(step => new CurveKey(step / 9f, 0.92f + step * 0.06f + step % 2 * 0.1f))]);
                mesa.noiseParams = new MeshGenerator.NoiseParameters { AffectAllSides = true, NoiseBumpHeight = 1.6f, NoiseBumpSize = 9f, NoiseSeed = i };
                mesa.customData.Material = rock;
            });
        }
    }

    private void AddBike()
    {
        SceneObject whole = _host.World.Assets.Load<Template>("templates/bikes/ember.json").Create();
        whole.Transform.Position = new Vector3(0f, 0.9f, -6f);
        SceneObject bike = whole.GetInChildren<BikeController>(includeInactive: true)!.Object;
        bike.Components.Add(new YardRider { TrackEnd = 90f });
        _yard!.Scene.Add(whole);
        _eye.Components.Add(new SideView { Target = bike, FollowsHeight = true });
    }

    private void Begin(LandLook look, Vector3 eye, Vector3 target, float fieldOfView)
    {
        _yard?.Clear();
        _yard = new Yard(_host.World, look);
        _eye = _yard.Scene.Add(new SceneObject("eye") { Components = { new Camera { FieldOfView = fieldOfView } }, Transform = { LocalPosition = eye } });
        _eye.Transform.LookAt(target, Vector3.UnitY);
    }

    private void Plot(int column, int row, Surface surface, Action<MeshGenerator> set)
    {
        MeshGenerator thing = Add(new Vector3(column * PlotSize, 0f, row * PlotSize), surface, set);
        float lift = thing.SizeY > 0f ? thing.SizeY : 0.05f;
        bool isRound = thing.generatorType == MeshGenerator.GeneratorType.Cylinder;
        thing.Transform.Position += new Vector3(isRound ? 2f : 0f, lift, isRound ? 2f : 0f);
    }

    private MeshGenerator Add(Vector3 place, Surface surface, Action<MeshGenerator> set, Vector3[]? way = null)
    {
        var thing = new MeshGenerator { customData = _surfaces.GetPreset(surface)!, followSpline = way is not null };
        if (way is not null) thing.boxPivot = MeshGenerator.BoxPivot.BottomCenter;
        set(thing);
        var holder = new SceneObject(surface.ToString()) { Transform = { LocalPosition = place } };
        if (way is not null)
        {
            var path = new SplineContainer();
            foreach (Vector3 point in way) path.Spline!.Add(new Knot(point), TangentMode.AutoSmooth);
            holder.Components.Add(path);
        }

        holder.Components.Add(thing);
        _yard!.Scene.Add(holder);
        return thing;
    }
}
