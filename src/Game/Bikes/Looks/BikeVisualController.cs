using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes.Effects;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes.Looks;

/// <summary>Dresses a bike, be it ridden, a ghost or on show: in a paint job, and in the parts that its stages bring.</summary>
public sealed partial class BikeVisualController : Component
{
    /// <summary>What the bike has on in each slot.</summary>
    public List<BikeItem?> WornItemCopies = [];

    /// <summary>The parts of the bike by <see cref="ItemEquipmentParentSlotBike"/>. Found by their names if nobody sets them.</summary>
    public Transform?[] ItemParents = [];

    /// <summary>All that is painted but the wheels. Found below the looks if nobody sets them.</summary>
    public MeshDrawable?[] ColoredBodyMeshes = [];

    public MeshDrawable?[] ColoredTireMeshes = [];

    /// <summary>More that lights up with the bike.</summary>
    public MeshDrawable?[] SecondaryTireMeshes = [];

    public MeshDrawable?[] SecondaryBodyMeshes = [];

    private SceneObject? _looks;
    private BikeController? _bikeController;
    private BikeItem? _skin;
    private bool _isInitialized;

    public void Initialize()
    {
        _isInitialized = true;
        _bikeController = Object.GetInChildren<BikeController>(includeInactive: true);
        _looks = Object.FindBelow("looks");
        WornItemCopies.Add(null);
        if (_looks is null) return;
        if (ItemParents.Length == 0)
        {
            ItemParents =
            [
                Find("body"), Find("swing_arm"), Find("fork_lower"), _bikeController?.Transform ?? Find("body"), Find("wheel_rear"), Find("wheel_front"),
            ];
        }

        if (ColoredBodyMeshes.Length == 0 && ColoredTireMeshes.Length == 0) FindMeshes();
    }

    /// <summary>Puts on what the player has chosen for this bike, and the parts of the stages that it has reached.</summary>
    public void SetAllWornItems()
    {
        if (!_isInitialized) Initialize();
        if (_bikeController is { } bike) ShowAsOwned(bike.BikeType);
    }

    /// <summary>As <see cref="SetAllWornItems"/>, for a bike on show that can't tell which one it is.</summary>
    public void ShowAsOwned(Bike bike)
    {
        ShowStage(BikeDataManager.Instance?.GetNewUpgradeLevelForBike(bike).Stage ?? 0);
        if (ItemDataManager.Instance?.GetWornSkinForBike(bike) is { } skin) EquipItem(skin.itemId, skin.ItemSlot, saveAsEquipped: false, Bike.Null);
    }

    /// <summary>Puts on the skin of a recorded drive, or the bike's first one for a negative number.</summary>
    public void SetGhostBike(Bike bike, int itemID)
    {
        ShowStage(0);
        if (ItemDataManager.Instance?.GetWornSkinForBike(bike, itemID) is { } skin) EquipItem(skin.itemId, skin.ItemSlot, saveAsEquipped: false, Bike.Null);
    }

    /// <param name="saveAsEquipped">The player has chosen it for <paramref name="currentBike"/>.</param>
    public void EquipItem(int id, ItemEquipmentSlotBike slot, bool saveAsEquipped, Bike currentBike)
    {
        if (!_isInitialized) Initialize();
        if ((int)slot >= WornItemCopies.Count)
        {
            D.LogError($"WTF slot is too big! {slot}({(int)slot}) while size of list is {WornItemCopies.Count}", this);
            return;
        }

        DeEquipItem(slot);
        if (ItemDataManager.Instance is not { } items || items.ItemDataAllSO.GetBikePrefabWithIdToSlot(id) is not { } item) return;
        if (EquipPrefab(item) is not { } copy) return;
        WornItemCopies[(int)slot] = copy;
        if (saveAsEquipped) items.SetWornBikeItemToSlot(id, currentBike);
    }

    public void DeEquipItem(ItemEquipmentSlotBike slot)
    {
        if (WornItemCopies[(int)slot] is not { } copy) return;
        foreach (BikeSlotItem part in copy.GetAllSlotObjects()) part.Object.Destroy();
        copy.Object.Destroy();
        WornItemCopies[(int)slot] = null;
    }

    /// <summary>Paints the bike and hangs on it what belongs to a skin.</summary>
    /// <returns>What the bike has on now; nothing if it has no place for it.</returns>
    public BikeItem? EquipPrefab(Template newPrefab)
    {
        BikeItem item = newPrefab.Model.Get<BikeItem>()!;
        if ((int)item.DefaultParentedSlot >= ItemParents.Length)
        {
            D.LogError("ITEMPARENT LIST IS TOO SHORT FOR THE ITEM", this);
            return null;
        }

        if (ItemParents[(int)item.DefaultParentedSlot] is not { } parent)
        {
            D.LogError($"DEFAULT EQUIP SLOT IS NULL FOR: {item.DefaultParentedSlot}", this);
            if (ItemParents[0] is not { } first) return null;
            parent = first;
        }

        SceneObject made = newPrefab.Instantiate(parent.Object);
        made.SetLayerOfAll(Object.Layer);
        BikeItem copy = made.Get<BikeItem>()!;
        foreach (BikeSlotItem part in copy.GetAllSlotObjects()) Hang(part);

        _skin = item;
        PaintAll();
        Object.GetInChildren<BikeEffects>()?.SetExhaustOverrides(item.ExhaustOverrides);
        return copy;
    }

    protected override void OnWake()
    {
        if (!_isInitialized) Initialize();
    }

    private void Hang(BikeSlotItem part)
    {
        var place = (int)part.ItemEquipmentParentSlotBike;
        if (place >= ItemParents.Length || ItemParents[place] is not { } anchor)
        {
            D.LogError($"ITEM EQUIPMENT SLOT IS NULL IN VISUAL CONTROLLER FOR: {part.ItemEquipmentParentSlotBike}", this);
            return;
        }

        part.Object.MoveTo(anchor.Object, keepWorldPose: false);
        part.Transform.LocalPosition = default;
        if (part.ItemJoint is not { } joint) return;
        if (!part.AutoConfigureAnchors) (joint.HasAutomaticAnchor, joint.ConnectedAnchor) = (false, part.JointAnchors);
        joint.ConnectedBody = _bikeController?.Object.Get<RigidBody>();
    }

    private void PaintAll()
    {
        if (_skin is not { } skin) return;
        foreach (MeshDrawable? part in ColoredBodyMeshes.Concat(ColoredTireMeshes).Concat(_stageMeshes))
        {
            if (part.IsAlive()) part.Mesh = skin.Paint.Paint(part.Mesh);
        }
    }

    private void FindMeshes()
    {
        SceneObject?[] wheels = [_looks!.FindBelow("wheel_front"), _looks.FindBelow("wheel_rear")];
        ILookup<bool, MeshDrawable> parts = _looks.GetAllInChildren<MeshDrawable>(includeInactive: true)
            .ToLookup(part => Array.Exists(wheels, wheel => wheel is not null && part.Object.IsWithin(wheel)));
        ColoredBodyMeshes = [.. parts[false]];
        ColoredTireMeshes = [.. parts[true]];
    }

    private Transform? Find(string part) => _looks!.FindBelow(part)?.Transform;
}
