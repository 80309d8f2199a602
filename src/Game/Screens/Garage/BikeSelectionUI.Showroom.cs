using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes.Looks;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Garage;

/// <content>The bike that stands there, and its paint.</content>
public partial class BikeSelectionUI
{
    /// <summary>Metres that a bike is lifted by when it gets a new stage.</summary>
    private const float LiftHeight = 0.8f;

    private const float LiftSeconds = 0.9f;

    private SceneObject? _spawned;
    private Vector3? _bikeSpotRestPosition;
    private int? _lift;

    /// <summary>The paint job on the bike, owned or not.</summary>
    public int CurrentSkinId { get; private set; }

    public BikeVisualController? GetCurrentBikeVisualController() => _spawned?.Get<BikeVisualController>();

    /// <summary>Stands a bike there in place of the one before.</summary>
    public void SpawnBikeIfNecessary(Bike id, bool wasChanged)
    {
        if (!wasChanged || BikeSpot is null || Bikes is not { } bikes) return;
        _spawned?.DestroyNow();
        LowerSpot();
        _spawned = bikes.SpawnBikeUnderTransform(BikeSpot.Transform, id);
    }

    /// <summary>Hangs on the bike what its stages have brought.</summary>
    public void ShowStage() => GetCurrentBikeVisualController()?.ShowStage(Bikes?.GetNewUpgradeLevelForBike(CurrentBike).Stage ?? 0);

    public void ToggleBike(bool isActive) => BikeSpot?.IsActiveItself = isActive;

    /// <summary>Lets light run over the bike.</summary>
    /// <param name="curve">Brightness over seconds; none for a short flash.</param>
    public void FlashBike(Curve? curve)
    {
        if (GetCurrentBikeVisualController() is { } looks) ObjectPool.Instance?.ShowFlashMeshEffectForBike(looks, curve);
    }

    public void EquipWornSkin()
    {
        if (ItemDataManager.Instance is { } items) EquipSkinWithId(items.GetWornSkinIdForBike(CurrentBike), saveSkin: false);
    }

    /// <summary>Paints the bike.</summary>
    /// <param name="saveSkin">The player has chosen it, and keeps it if it is owned.</param>
    public void EquipSkinWithId(int id, bool saveSkin)
    {
        if (ItemDataManager.Instance is not { } items) return;
        bool isKept = saveSkin && items.DoesPlayerOwnTheItem(id, ItemEquipmentSlotBike.Skin);
        GetCurrentBikeVisualController()?.EquipItem(id, ItemEquipmentSlotBike.Skin, isKept, CurrentBike);
        CurrentSkinId = id;
        if (isKept) items.SaveWornBikeItems();
    }

    /// <summary>Looks at the next paint job of the bike.</summary>
    public void SelectNextSkin(bool isNext)
    {
        if (ItemDataManager.Instance?.GetSkinIDsForBike(CurrentBike) is not { Count: > 0 } skins) return;
        int place = skins.FindIndex(skin => skin.ItemId == CurrentSkinId) + (isNext ? 1 : -1);
        EquipSkinWithId(skins[(place + skins.Count) % skins.Count].ItemId, saveSkin: false);
    }

    public void SelectPreviousSkin() => SelectNextSkin(isNext: false);

    public void EquipPreviewedSkin() => EquipSkinWithId(CurrentSkinId, saveSkin: true);

    public bool IsCurrentSkinOwned() => ItemDataManager.Instance?.DoesPlayerOwnTheItem(CurrentSkinId, ItemEquipmentSlotBike.Skin) == true;

    /// <summary>The upgrade of the older kind that the paint job comes with.</summary>
    public int GetUnlockLevelForCurrentSkin() => Bikes?.BikeDataStorageSO.GetUnlockLevelForSkin(CurrentSkinId, CurrentBike) ?? -1;

    public SingleBikeItemData? GetCurrentBikeSkinData() => ItemDataManager.Instance is { } items
        ? items.GetBikeItemDataWithIdForSlot(items.GetWornSkinIdForBike(CurrentBike), ItemEquipmentSlotBike.Skin, CurrentBike)
        : null;

    /// <summary>Lifts the bike off its stand.</summary>
    public void LiftCurrentBike()
    {
        if (BikeSpot is null) return;
        GetCurrentMenuBikeParts()?.HoldGarageBike();
        LowerSpot();
        _lift = World.Tweens.Run(0f, LiftHeight, LiftSeconds, height => BikeSpot.Transform.LocalPosition = _bikeSpotRestPosition!.Value + new Vector3(0f, height, 0f))
            .With(Easing.EaseInOutCubic).InRealTime().Id;
    }

    /// <summary>Lets it fall back onto its wheels.</summary>
    public void DropCurrentBike()
    {
        if (BikeSpot is null) return;
        float height = BikeSpot.Transform.LocalPosition.Y - (_bikeSpotRestPosition ?? BikeSpot.Transform.LocalPosition).Y;
        LowerSpot();
        GetCurrentMenuBikeParts()?.DropGarageBike(height);
    }

    /// <summary>Light and sparks for a new stage.</summary>
    public void BurstFromStand()
    {
        UpgradeParticles?.IsActiveItself = false;
        UpgradeParticles?.IsActiveItself = true;
    }

    private MenuBikeParts? GetCurrentMenuBikeParts()
    {
        if (_spawned?.Get<MenuBikeParts>() is { } parts) return parts;
        D.LogError($"{nameof(BikeSelectionUI)}: no spawned bike for {CurrentBike}");
        return null;
    }

    private void LowerSpot()
    {
        World.Tweens.Cancel(_lift);
        _bikeSpotRestPosition ??= BikeSpot!.Transform.LocalPosition;
        BikeSpot!.Transform.LocalPosition = _bikeSpotRestPosition.Value;
    }
}
