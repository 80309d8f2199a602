using System.Numerics;
using Korvalo.Common.Players;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Bikes.Looks;
using Korvalo.Game.Bikes.Rider;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Data.Shop;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>Shows a rider, a bike or something to wear among the elements of a screen, to be turned by hand. Nothing runs there while it is hidden.</summary>
public sealed class WorldSpacePreview : StageView
{
    /// <summary>From the foot of a free part that lies above its slab: there riders stand on the slab, and not in the sky.</summary>
    public const float FootOnSlab = -70f;

    private const float RiderHeading = 62f;
    private const float BikeHeading = 28f;
    private const float ThingHeading = 38f;
    private const float ChestHeading = 28f;

    /// <summary>Metres from a rider to the bike behind him.</summary>
    private const float BesideBike = 0.9f;

    private static readonly Bounds WholeRider = Bounds.Around(new Vector3(0f, 0.98f, 0f), new Vector3(0.5f, 2.1f, 0.5f));

    private CharacterVisualController? _rider;

    public WorldSpacePreview()
        : base("preview")
    {
        CanBeTurned = true;
        Tilt = 6f;
    }

    public ObjectWorldState State { get; private set; }

    private ItemDataManager? Items => ItemDataManager.Instance;

    /// <summary>Shows what can be won: a bike in its new paint, one thing to wear, a rider who wears several, or a chest.</summary>
    /// <param name="forceHead">A rider's thing is shown alone, even if there are more.</param>
    public void SetAccordingToRewardData(IReadOnlyList<RewardData> rewards, bool forceHead = false)
    {
        Close();
        if (rewards.Count == 0) return;
        switch (rewards[0].storeItemType)
        {
            case RewardData.Type.Bike or RewardData.Type.BikeItem:
                RewardData? paint = rewards.LastOrDefault(static reward => reward.storeItemType == RewardData.Type.BikeItem);
                SetBike(rewards[0].bike, paint?.id ?? -1);
                break;
            case RewardData.Type.Character when rewards.Count == 1 || forceHead:
                SetThing(rewards[0].id, rewards[0].equipSlot);
                break;
            case RewardData.Type.Character:
                int[] worn = Items?.GetDefaultCharacter() ?? [];
                foreach (RewardData reward in rewards.Where(static reward => reward.storeItemType == RewardData.Type.Character)) worn[(int)reward.equipSlot] = reward.id;
                SetCharacterItems(worn, LocalProfileProvider.IsMale);
                Cheer();
                break;
            case RewardData.Type.Box:
                Show(ChestStage.Create(World!.Assets, rewards[0].boxRarity));
                (State, Heading) = (ObjectWorldState.Box, ChestHeading);
                break;
            default:
                D.LogError($"Not supported type: {rewards[0].storeItemType}");
                break;
        }
    }

    /// <summary>Shows the player in what the shop offers, and the bike that comes with it.</summary>
    public void SetAccordingToOffer(IapItemSO offer)
    {
        Close();
        int[] clothes = offer.GetItemIDs();
        RewardData? bike = offer.storeItems.Find(static item => item.storeItemType is RewardData.Type.Bike or RewardData.Type.BikeItem);
        if (clothes.Length > 0) SetCharacterItems([.. clothes.Select((id, slot) => id > 0 ? id : Items?.PlayerWornItems[slot] ?? 0)], LocalProfileProvider.IsMale);
        else if (bike is not null) SetBike(bike.bike, offer.GetBikeSkinID());
        if (clothes.Length == 0 || bike is null || AddBike(bike.bike, offer.GetBikeSkinID()) is not { } beside) return;
        beside.Transform.LocalPosition = new Vector3(-BesideBike, 0f, 0f);
        State = ObjectWorldState.Both;
        Frame();
    }

    /// <summary>Shows how others see a player.</summary>
    public void SetAccordingToPlayerProfile(PlayerProfileSimple profile)
    {
        SetCharacterItems(profile.Items ?? [], profile.IsMale);
        State = ObjectWorldState.Profile;
    }

    /// <summary>The same rider changes clothes for as long as no bike or thing takes his place.</summary>
    /// <param name="ids">By slot.</param>
    public void SetCharacterItems(IReadOnlyList<int> ids, bool isMale, bool resetRotation = true)
    {
        if (!_rider.IsAlive())
        {
            SceneObject rider = World!.Assets.Load<Template>("templates/rider_on_foot.json").Create();
            _rider = rider.Get<CharacterVisualController>()!;
            _rider.MakeOthers();
            Show(rider);
            Frame(WholeRider);
        }

        State = ObjectWorldState.Character;
        if (resetRotation) Heading = RiderHeading;
        _rider!.SetGenderTo(isMale);
        _rider.ForceWearItems(ids);
    }

    /// <param name="skinID">-1 for the paint that it comes with.</param>
    public void SetBike(Bike bikeID, int skinID)
    {
        Close();
        if (AddBike(bikeID, skinID) is null) return;
        State = ObjectWorldState.Bike;
        Heading = BikeHeading;
        Frame();
    }

    /// <summary>The rider is glad of what he has.</summary>
    public void Cheer() => _rider?.SetAnimationToSate(CharacterAnimationState.Win);

    /// <summary>Takes everything away.</summary>
    public void Close()
    {
        _rider = null;
        Clear();
    }

    private SceneObject? AddBike(Bike bikeID, int skinID)
    {
        SceneObject? bike = BikeDataManager.Instance?.SpawnBikeUnderTransform(Stage.Transform, bikeID);
        bike?.Get<BikeVisualController>()?.SetGhostBike(bikeID, skinID);
        return bike;
    }

    private void SetThing(int id, ItemEquipmentSlot slot)
    {
        if (Items is not { } items) return;
        ItemFigure figure = ItemFigure.Create(World!.Assets, isCentred: true);
        Show(figure.Object);
        figure.Show(items.GetItemDataWithIdForSlot(id, slot), LocalProfileProvider.IsMale);
        figure.Posed = room => Frame(room);
        State = ObjectWorldState.Helmet;
        Heading = ThingHeading;
    }

    /// <summary>What stands there.</summary>
    public enum ObjectWorldState
    {
        Character = 0,
        Bike = 1,
        Both = 2,
        Profile = 3,
        Box = 4,

        /// <summary>One thing to wear, alone.</summary>
        Helmet = 5,
    }
}
