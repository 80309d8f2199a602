/*
 * Builds houses, streets and a city from templates and a few numbers. Each step calls Begin, which
 * sets the hour and a new yard, and then places things with AddHouse, AddShopHouse, Add and Strew.
 * The hour is shared state: it picks the look, and later the shop template and whether roofs get
 * signs, so Begin must come before them. Numbers come from loop counters or seeded chance, so a
 * step looks the same each time.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Scatter;
using Korvalo.Game.Scenery.Towns;
using Korvalo.Game.Terrain.Presets;
using Korvalo.Showroom.Lands;
using static Korvalo.Game.Scenery.Towns.BuildingGenerator;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Houses that are built from a few numbers, alone and by the hundred.</summary>
public sealed class TownsExhibit : Exhibit
{
    /// <summary>Metres from the middle of a street to the houses.</summary>
    private const float Pavement = 6f;

    /// <summary>
    /// The keys are also parts of template names, as in house_day or shop_house_night, so a new
    /// hour needs templates to match wherever a step uses it that way.
    /// </summary>
    private static readonly Dictionary<string, LandLook> Hours = new()
    {
        ["day"] = new LandLook("city_day", Theme.City),
        ["evening"] = new LandLook("oldtown", Theme.OldTown),
        ["night"] = LandLooks.City,
    };

    private Host _host = null!;
    private Yard? _yard;
    private string _hour = "day";

    public override string Description => "Houses of each kind, blocks of shops and flats, a street, and a city seen from a roof, by day and by night.";

    public override void Open(Host host)
    {
        _host = host;
        Step("houses", ShowHouses);
        Step("shops", ShowShops);
        Step("old town", ShowOldTown);
        foreach (string hour in (string[])["day", "night"])
        {
            Step($"street {hour}", () => ShowStreet(hour));
            Step($"city {hour}", () => ShowCity(hour));
        }

        Steps[0].Act();
    }

    /// <summary>The fronts by day, a building site, and in the back the fronts by night.</summary>
    private void ShowHouses()
    {
        Begin("day", new Vector3(86f, 13f, 34f), new Vector3(0f, 13f, 41f), 42f);
        for (int i = 0; i < 8; i++)
        {
            // Floors go 3, 4, 5 and over again, and in the back 6 to 9, so the night row shows
            // above the day row.
            AddHouse("house_day", new Vector3(0f, 0f, i * 12f), 2, 2, 3 + i % 3, i);
            AddHouse("house_night", new Vector3(-26f, 0f, i * 12f), 2, 2, 6 + i * 5 % 4, i);
        }

        AddHouse("building_site", new Vector3(0f, 0f, -12f), 2, 2, 3, 1);
    }

    private void ShowShops()
    {
        Begin("day", new Vector3(66f, 13f, 22f), new Vector3(0f, 10f, 34f), 40f);
        // Multiply and remainder spread the values without chance: floors are 3, 5, 7, 4, 6 and
        // fronts 0, 3, 6, 1, 4.
        for (int i = 0; i < 5; i++) AddShopHouse(new Vector3(0f, 0f, i * 17f - 8f), 1 + i % 2, 2, 3 + i * 2 % 5, i * 3 % 8);
    }

    /// <summary>Rows of houses by lantern light, with a gable here and there.</summary>
    private void ShowOldTown()
    {
        Begin("evening", new Vector3(40f, 8f, 12f), new Vector3(0f, 8f, 24f), 42f);
        var chance = new RandomSource(6);
        // The step forward is made inside the loop, since it depends on the house: 4 metres for
        // each unit of width. A gable takes 5 more and is placed by its middle, hence the 2.5.
        // When the draw is 0 there is none, and the next house follows at once.
        for (float z = -26f; z < 100f;)
        {
            int width = chance.Whole(2, 4);
            AddHouse("house_old", new Vector3(-12f, 0f, z), 3, width, chance.Whole(2, 5), chance.Whole(0, 8));
            z += width * 4f;
            if (chance.Whole(0, 3) == 0) continue;
            _yard!.Instantiate("town_house", new Vector3(0f, 0f, z + 2.5f));
            z += 5f;
        }

        for (int i = 0; i < 5; i++) _yard!.Instantiate("lantern", new Vector3(6f, 0f, i * 16f));
    }

    /// <summary>Forty houses, with cars before them.</summary>
    private void ShowStreet(string hour)
    {
        Begin(hour, new Vector3(2.6f, 3.2f, -8f), new Vector3(-0.6f, 6f, 40f), 46f);
        // Pieces of 12 metres from z = -24 on. The sixth from zero, i = 5, is the crossing at z =
        // 60.
        for (int i = -2; i < 26; i++) Add($"templates/towns/street{(i == 5 ? "_crossing" : "")}.json", new Vector3(0f, 0f, i * 12f));
        var chance = new RandomSource(4);
        foreach (float side in (float[])[-1f, 1f])
        {
            float z = -18f;
            for (int i = 0; i < 20; i++)
            {
                int width = chance.Whole(1, 3), depth = chance.Whole(1, 3);
                // Keeps the crossing free from 54 to 66. A house at z = 46 with a depth of 2 would
                // end at 62, so it moves to 66.
                if (z < 66f && z + depth * 8f > 54f) z = 66f;
                // Houses are placed by a corner, so on the left the whole width is taken off too:
                // with a width of 2 it spans from -22 to -6. A unit of shops is 8 metres.
                AddShopHouse(new Vector3(side > 0f ? Pavement : -Pavement - width * 8f, 0f, z), width, depth, chance.Whole(2, 7), chance.Whole(0, 8));
                z += depth * 8f;
            }
        }

        // One narrow strip for each lane, 2 metres from the middle. The second is turned round for
        // the other direction and has its own seed, so the lanes differ.
        Strew(ScatterObjectPresetSO.Preset.Cars, new Vector3(2f, 3f, 135f), new Vector3(0.4f, 1f, 250f), 2);
        Strew(ScatterObjectPresetSO.Preset.Cars, new Vector3(-2f, 3f, 132f), new Vector3(0.4f, 1f, 250f), 5, turn: 180f);
    }

    /// <summary>What a rider sees who has made it to a roof.</summary>
    private void ShowCity(string hour)
    {
        Begin(hour, new Vector3(16f, 47f, -34f), new Vector3(-30f, 34f, 30f), 50f);
        var city = new CityGenerator
        {
            buildingPrefabs = [Load($"house_{hour}")],
            straightRoad = { RoadPrefab = Load("street"), Length = 12f },
            crossRoads = { RoadPrefab = Load("street_crossing"), Length = 12f },
            planeGeneratorPresets = _host.World.Assets.Load<MeshGeneratorPresets>("data/presets/surfaces.json"),
            buildingWidthRange = new Vector2(4f, 9f),
            buildingDepthRange = new Vector2(4f, 8f),
            buildingHeightRange = new Vector2(4f, 12f),
        };
        _yard!.Scene.Add(new SceneObject("city") { Components = { city } });
        // Seeded right before the bake, so that what the bake draws from the shared source
        // repeats. A draw in between would change the city.
        RandomSource.Shared.Seed(3);
        city.Bake();
        // The houses exist once the bake is done. Things are strewn just on those within 130
        // metres of the eye, which saves the work for roofs too far off to matter.
        foreach (SceneObject house in city.Object.FindChild("Buildings")!.Children.Where(IsNear)) Furnish(house);

        bool IsNear(SceneObject house) => Vector3.Distance(house.Transform.Position, _yard.Eye.Transform.Position) < 130f;
    }

    /// <summary>Puts things on a roof, and by night signs at its edge.</summary>
    private void Furnish(SceneObject house)
    {
        const float free = 2.5f;
        BuildingGenerator building = house.Get<BuildingGenerator>()!;
        // Units and floors are 4 metres each, so a width of 5, 10 floors and a depth of 4 give 20
        // by 40 by 16.
        Vector3 size = new Vector3(building.Width, building.buildingData.Floors, building.Depth) * 4f, corner = house.Transform.Position;
        // A flat box 3 metres above the middle of the roof, smaller by 2.5 on each side to keep
        // things off the edge. The index among its siblings is the seed, so neighbours differ but
        // stay the same from run to run.
        Strew(ScatterObjectPresetSO.Preset.Rooftop, corner + size with { X = size.X / 2f, Y = size.Y + 3f, Z = size.Z / 2f }, new Vector3(size.X - 2f * free, 1f, size.Z - 2f * free), house.SiblingIndex);
        if (_hour == "day") return;
        var sign = house.SiblingIndex % 2 == 0 ? ScatterObjectPresetSO.Preset.NeonSignsHorizontal : ScatterObjectPresetSO.Preset.NeonSignsVertical;
        // The box is long on its own z, and the turn of 90 degrees lays it along the front. Its
        // length is therefore taken from the width of the house, less 5 metres at each end.
        Strew(sign, corner + new Vector3(size.X / 2f, size.Y + 3f, 1.2f), new Vector3(0.2f, 1f, size.X - 10f), house.SiblingIndex, turn: 90f);
    }

    private void Begin(string hour, Vector3 eye, Vector3 target, float fieldOfView)
    {
        _hour = hour;
        _yard = Yard.Replace(_yard, _host.World, Hours[hour], eye, target, fieldOfView);
        _yard.AddGround(new Vector3(0f, -0.05f, 0f), MeshGeneratorPresets.Type.Concrete, 900f);
    }

    private Template Load(string name) => _host.World.Assets.Load<Template>($"templates/towns/{name}.json");

    private void Add(string template, Vector3 place)
    {
        SceneObject thing = _host.World.Assets.Load<Template>(template).Create();
        thing.Transform.LocalPosition = place;
        _yard!.Scene.Add(thing);
    }

    /// <summary>
    /// Sets the numbers before the house enters the scene. Front picks the facade, and its
    /// remainder by 4 the roof, so fronts 1 and 5 have the same roof.
    /// </summary>
    private void AddHouse(string template, Vector3 place, int width, int depth, int floors, int front)
    {
        SceneObject house = Load(template).Create();
        BuildingGenerator building = house.Get<BuildingGenerator>()!;
        (building.Width, building.Depth, building.RoofTexture) = (width, depth, front % 4);
        (building.buildingData.Floors, building.buildingData.FacadeTexture) = (floors, front);
        house.Transform.LocalPosition = place;
        _yard!.Scene.Add(house);
    }

    /// <param name="width">In shops.</param>
    private void AddShopHouse(Vector3 place, int width, int depth, int floors, int front)
    {
        SceneObject house = Load($"shop_house_{_hour}").Create();
        BuildingGeneratorCombiner blocks = house.Get<BuildingGeneratorCombiner>()!;
        (blocks.width, blocks.depth, blocks.roofTexture) = (width, depth, front % 4);
        // The last entry is the part with the flats, and just this one takes floors and facade.
        // The list must not be empty.
        BuildingData flats = blocks.buildingDatas[^1]!;
        (flats.Floors, flats.FacadeTexture) = (floors, front);
        house.Transform.LocalPosition = place;
        _yard!.Scene.Add(house);
    }

    /// <summary>
    /// Scatters a preset's things within a box. The scatter is off while it joins the scene and is
    /// turned on after the bake, so it doesn't start before its box, place and seed are set. Seed
    /// and box decide what comes out.
    /// </summary>
    private void Strew(ScatterObjectPresetSO.Preset preset, Vector3 place, Vector3 size, int seed, float turn = 0f)
    {
        var things = new PrefabScatter { preset = preset, scatterSeed = seed, IsEnabled = false };
        _yard!.Scene.Add(new SceneObject("things")
        {
            Components = { new BoxCollider { Size = size }, things },
            Transform = { LocalPosition = place, LocalRotation = Rotations.FromEuler(new Vector3(0f, turn, 0f)) },
        });
        things.Bake();
        things.IsEnabled = true;
    }
}
