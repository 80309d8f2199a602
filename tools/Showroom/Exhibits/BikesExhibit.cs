/*
 * Shows the garage's bikes on one podium: all in a row, one from four sides, one with a rider, or
 * one in all its skins. Open reads the bike names from the garage data and makes six steps for
 * each name, after a first step for the whole row. Each step clears what the last one left, puts
 * new objects into the podium's scene and fits the view to them. The list _shown holds those
 * objects, so whatever is placed has to be entered there or it stays behind in the next step.
 */
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes.Looks;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The bikes of the garage from near and from all sides, alone and with a rider.</summary>
public sealed class BikesExhibit : Exhibit
{
    private static readonly (string Name, float Turn)[] Sides = [("right", 28f), ("front", 74f), ("left", 205f), ("back", -48f)];

    private readonly List<SceneObject> _shown = [];
    private Podium _podium = null!;

    public override string Description => "The bikes of the garage from near, alone and with a rider.";

    public override void Open(Host host)
    {
        _podium = new Podium(host.World, "bikes");
        _podium.Fit(Bounds.Around(new Vector3(0f, 0.62f, 0f), new Vector3(0.8f, 1.1f, 1.5f)), distance: 1.35f);
        AssetStore assets = host.World.Assets;
        // Each name is the file name of the bike's data without its extension. It is used again
        // for models/bike_{name}.glb and data/bikes/{name}.json, so these files must share it.
        string[] names = [.. assets.Load<BikeDataStorageSO>("data/bikes.json").BikeDataSOsOrdered.OfType<BikeDataSO>().Select(static bike => Path.GetFileNameWithoutExtension(bike.AssetPath))];
        Step("all", () => ShowAll(assets, names));
        foreach (string name in names)
        {
            foreach ((string side, float turn) in Sides) Step($"{name} {side}", () => Show(assets, name, turn));
            // Show runs first, as the argument, so the podium is cleared and the bike placed
            // before the rider joins it. Its result passes the turn on, so that both face the same
            // way.
            Step($"{name} ridden", () => AddRider(assets, Show(assets, name, 28f)));
            Step($"{name} dressed", () => ShowDressed(assets, name));
        }

        Steps[0].Act();
    }

    private void ShowAll(AssetStore assets, string[] names)
    {
        Clear();
        // Centres the row on z = 0: three bikes stand at -2.15, 0 and 2.15.
        for (int i = 0; i < names.Length; i++) Add(assets, $"models/bike_{names[i]}.glb", new Vector3(0f, 0f, (i - (names.Length - 1) / 2f) * 2.15f), 0f);
        _podium.Fit(Bounds.Around(new Vector3(0f, 0.62f, 0f), new Vector3(0.8f, 1.1f, names.Length * 2f)), distance: 1f);
    }

    /// <summary>All paint jobs of a bike, each with more of its stages.</summary>
    private void ShowDressed(AssetStore assets, string name)
    {
        Clear();
        var bike = assets.Load<BikeDataSO>($"data/bikes/{name}.json");
        SingleBikeItemData[] skins = [.. assets.Load<ItemDataAllSO>("data/items.json").AllBikeSkins.Where(skin => skin.Bike == bike.BikeType)];
        for (int i = 0; i < skins.Length; i++)
        {
            // The copy stays inactive until its parts and place are set, so that it wakes as a
            // garage bike. Its looks are changed only after that.
            SceneObject thing = bike.BikePrefab!.Load().Instantiate(_podium.Scene, isActive: false);
            thing.Components.Add(new MenuBikeParts());
            thing.Get<MenuBikeParts>()!.MakeIntoGarageBike(bike.BikeType);
            thing.Transform.Position = new Vector3(0f, 0f, (i - (skins.Length - 1) / 2f) * 2.3f);
            thing.IsActiveItself = true;
            BikeVisualController looks = thing.Get<BikeVisualController>()!;
            // Spreads the stages up to 4 over the skins by whole-number division: four skins get
            // 1, 2, 3 and 4, three get 1, 2 and 4. The last skin gets stage 4.
            looks.ShowStage((i + 1) * 4 / skins.Length);
            looks.EquipPrefab(skins[i].ItemPrefab!);
            _shown.Add(thing);
        }

        _podium.Fit(Bounds.Around(new Vector3(0f, 0.62f, 0f), new Vector3(0.8f, 1.3f, skins.Length * 2.2f)), distance: 1f);
    }

    private float Show(AssetStore assets, string name, float turn)
    {
        Clear();
        Add(assets, $"models/bike_{name}.glb", default, turn);
        _podium.Fit(Bounds.Around(new Vector3(0f, 0.62f, 0f), new Vector3(0.8f, 1.1f, 1.5f)), distance: 1.35f);
        return turn;
    }

    /// <summary>
    /// Doesn't clear, since the bike has to stay. The model is loaded by itself as well because its
    /// clips make the state machine, which must be in place before "wait" is played. The taller
    /// bounds replace those that Show has just set.
    /// </summary>
    private void AddRider(AssetStore assets, float turn)
    {
        Model model = assets.Load<Model>("models/rider_man.glb");
        SceneObject rider = Add(assets, "models/rider_man.glb", default, turn);
        var animator = new Animator { Machine = StateMachine.Of(model.Clips) };
        rider.Components.Add(animator);
        animator.Play("wait");
        _podium.Fit(Bounds.Around(new Vector3(0f, 0.82f, 0f), new Vector3(0.8f, 1.5f, 1.5f)), distance: 1.35f);
    }

    /// <summary>
    /// Enters the object in _shown, which is how Clear finds it later.
    /// </summary>
    private SceneObject Add(AssetStore assets, string path, Vector3 place, float turn)
    {
        SceneObject thing = assets.Load<Model>(path).Instantiate(_podium.Scene);
        thing.Transform.Position = place;
        thing.Transform.LocalEulerAngles = new Vector3(0f, turn, 0f);
        _shown.Add(thing);
        return thing;
    }

    private void Clear()
    {
        foreach (SceneObject thing in _shown) thing.Destroy();
        _shown.Clear();
    }
}
