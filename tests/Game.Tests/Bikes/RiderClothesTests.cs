using Korvalo.Common.Drives;
using Korvalo.Common.Players;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes.Rider;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Bikes;

public sealed class RiderClothesTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly LocalDataManager _save;
    private readonly ItemDataManager _items;

    public RiderClothesTests()
    {
        _save = _game.Add(new LocalDataManager());
        _save.LoadImmediate();
        _items = _game.Add(new ItemDataManager { ItemDataAllSO = _game.World.Assets.Load<ItemDataAllSO>("data/items.json") });
        _game.RunFrames();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void WhatThePlayerChoosesIsWornAndWhatGhostsWearIsTheirOwn()
    {
        _items.SetWornItemToSlot(5, ItemEquipmentSlot.Head);
        CharacterVisualController player = Make("player"), ghost = Make("ghost");
        ghost.SetGhost(new TrackData { Profile = new PlayerProfileSimple { IsMale = false, Items = [3, 2] } });
        _game.RunFrames(2);
        Assert.Equal((MeshOf(5, ItemEquipmentSlot.Head, isMale: true), null), (Seen(player, "head"), Seen(player, "hair")));
        Assert.Equal((MeshOf(3, ItemEquipmentSlot.Head, isMale: false), MeshOf(2, ItemEquipmentSlot.Torso, isMale: false)), (Seen(ghost, "head"), Seen(ghost, "torso")));
        Assert.Equal(MeshOf(0, ItemEquipmentSlot.Feet, isMale: false), Seen(ghost, "feet"));
        Assert.NotNull(Seen(ghost, "hair"));

        // Her first helmet has hair of its own.
        ghost.EquipItem(0, ItemEquipmentSlot.Head, saveAsEquipped: true);
        ghost.SetGenderTo(isMale: true);
        Assert.Null(Seen(ghost, "hair"));
        Assert.Equal((5, 0), (_items.PlayerWornItems[0], _save.SelectedBodyType));

        player.EquipItem(7, ItemEquipmentSlot.Head);
        player.SetGenderTo(isMale: false);
        Assert.Equal((7, 5, 1), (player.WornItems[0], _items.PlayerWornItems[0], _save.SelectedBodyType));
        player.EquipBackToPreviouslyEquippedItem(ItemEquipmentSlot.Head);
        Assert.Equal(MeshOf(5, ItemEquipmentSlot.Head, isMale: false), Seen(player, "head"));
    }

    [Fact]
    public void WhatFitsOnlyOneBodyIsTakenOffByTheOther()
    {
        _items.GetItemDataWithIdForSlot(4, ItemEquipmentSlot.Torso).ItemExclusivity = ItemEquipExclusivity.FemaleOnly;
        _save.SelectedBodyType = (int)CharacterBodyType.Female;
        _items.SetWornItemToSlot(4, ItemEquipmentSlot.Torso);
        CharacterVisualController player = Make("player");
        _game.RunFrames(2);
        Assert.Equal(4, player.WornItems[(int)ItemEquipmentSlot.Torso]);
        player.SetGenderTo(isMale: true);
        Assert.Equal((0, 0), (player.WornItems[(int)ItemEquipmentSlot.Torso], _items.PlayerWornItems[(int)ItemEquipmentSlot.Torso]));
    }

    private static Mesh? Seen(CharacterVisualController rider, string part) => rider.Object.FindBelow(part)?.Get<SkinnedMeshRenderer>()?.Mesh;

    private CharacterVisualController Make(string name)
    {
        SceneObject rider = _game.World.Assets.Load<Korvalo.Engine.Content.Template>("templates/rider_on_foot.json").Create();
        rider.Name = name;
        _game.Scene.Add(rider);
        return rider.Get<CharacterVisualController>()!;
    }

    private Mesh? MeshOf(int id, ItemEquipmentSlot slot, bool isMale) => _items.GetItemDataWithIdForSlot(id, slot).GetMesh(isMale);
}
