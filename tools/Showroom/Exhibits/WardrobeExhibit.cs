/*
 * Stands eight riders in a row and dresses them from the item lists, moving on by eight items with
 * each step. Open puts the item manager into the scene before it makes the riders, and the number
 * of head items decides how many steps there are. Dress then changes the same riders each time.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes.Rider;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Shell;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Everything that riders can wear, some of it at a time, on men and women by turns.</summary>
public sealed class WardrobeExhibit : Exhibit
{
    private const int RidersAtOnce = 8;

    private readonly List<CharacterVisualController> _riders = [];
    private ItemDataAllSO _items = null!;

    public override string Description => "Everything that riders can wear, on men and women.";

    public override void Open(Host host)
    {
        var podium = new Podium(host.World, "wardrobe");
        _items = host.World.Assets.Load<ItemDataAllSO>("data/items.json");
        podium.Scene.Add(new SceneObject("items") { Components = { new ItemDataManager { ItemDataAllSO = _items } } });
        Template rider = host.World.Assets.Load<Template>("templates/rider_on_foot.json");
        for (int i = 0; i < RidersAtOnce; i++)
        {
            SceneObject made = rider.Instantiate(podium.Scene);
            // Centres the row on zero: eight riders stand from -3.5 to 3.5, one apart.
            made.Transform.Position = new Vector3(0f, 0f, i - (RidersAtOnce - 1) / 2f);
            made.Transform.LocalEulerAngles = new Vector3(0f, 62f, 0f);
            _riders.Add(made.Get<CharacterVisualController>()!);
        }

        podium.Fit(Bounds.Around(new Vector3(0f, 1f, 0f), new Vector3(0.8f, 2.1f, RidersAtOnce)), distance: 1f);
        for (int first = 0; first < _items.AllHeadItems.Count; first += RidersAtOnce)
        {
            // The loop has one variable for all its rounds, so without this copy each step would
            // dress from its final value.
            int from = first;
            Step($"from {first}", () => Dress(from));
        }

        Steps[0].Act();
    }

    /// <summary>Slots with fewer things begin again from their first.</summary>
    private void Dress(int first)
    {
        for (int i = 0; i < _riders.Count; i++)
        {
            _riders[i].ShouldInitializeUsingStart = false;
            _riders[i].SetGenderTo(i % 2 == 0);
            // One index for each slot, in the order of the enum. With first 8 and i 3, a slot of 5
            // things gives 11 % 5 = 1. Each slot needs at least one thing, since the remainder by
            // zero throws.
            _riders[i].ForceWearItems([.. Enum.GetValues<ItemEquipmentSlot>().Select(slot => (first + i) % _items.GetList(slot).Count)]);
        }
    }
}
