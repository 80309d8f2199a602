using Korvalo.Common.Drives;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes.Rider;

/// <summary>
/// Dresses a rider, be it the player on the bike or on foot, a ghost or an opponent. All clothes hang on the rider's own bones: whoever puts
/// something on gives the part of the body that it covers another mesh.
/// </summary>
public sealed class CharacterVisualController : Component
{
    private static readonly ItemEquipmentSlot[] Slots = Enum.GetValues<ItemEquipmentSlot>();

    public bool IsMale = true;

    /// <summary>Off for riders whom somebody else dresses.</summary>
    public bool ShouldInitializeUsingStart = true;

    /// <summary>The rider is the player, and has the body that the player has chosen.</summary>
    [Stored]
    private bool useLocaldata = true;

    /// <summary>The player may choose other clothes while the rider is away, or while he is seen.</summary>
    public bool ShouldReWearPlayerItemsOnEnable;

    private readonly int[] _worn = new int[Slots.Length];
    private readonly Dictionary<string, SkinnedMeshRenderer> _parts = [];
    private TrackData? _ghostData;
    private bool _isInitialized;

    /// <summary>What the rider has on, by slot.</summary>
    public IReadOnlyList<int> WornItems => _worn;

    public CharacterAnimationController? CharacterAnimationController => Object.Get<CharacterAnimationController>();

    private bool IsGhost => _ghostData is not null;

    private bool IsPlayer => !IsGhost && useLocaldata;

    /// <summary>Dresses the rider as the player, or as whoever rode the drive of a ghost.</summary>
    public void Initialize()
    {
        if (ItemDataManager.Instance is not { } items) return;
        IsMale = FindBody();
        _isInitialized = true;
        Wear(IsGhost ? _ghostData!.Profile?.Items : items.PlayerWornItems);
        CharacterAnimationController?.SetGenderSpecificValues(IsMale);
    }

    /// <summary>Puts on what the rider of a recorded drive wore.</summary>
    public void SetGhost(TrackData data)
    {
        _ghostData = data;
        Initialize();
    }

    /// <summary>From now on the rider isn't the player but wears only what he is told to, and changes nothing of the save.</summary>
    public void MakeOthers() => (useLocaldata, ShouldInitializeUsingStart, ShouldReWearPlayerItemsOnEnable) = (false, false, false);

    /// <param name="saveAsEquipped">The player has chosen it. Whoever calls saves that.</param>
    /// <param name="animateEquip">The rider shows it with pleasure.</param>
    public void EquipItem(int id, ItemEquipmentSlot slot, bool saveAsEquipped = false, bool animateEquip = false)
    {
        if ((int)slot >= _worn.Length)
        {
            D.LogError($"WTF slot is too big! {slot}", this);
            return;
        }

        if (ItemDataManager.Instance is not { } items) return;
        SingleItemData item = items.GetItemDataWithIdForSlot(id, slot);
        if (!Fits(item))
        {
            item = items.GetItemDataWithIdForSlot(0, slot);
            saveAsEquipped |= IsPlayer && items.GetItemIdOfCurrentlyWornItemInSlot(slot) == id;
        }

        _worn[(int)slot] = item.ItemId;
        Show(RiderParts.NameOf(slot), item.GetMesh(IsMale));
        if (slot == ItemEquipmentSlot.Head) ShowHair(items);
        if (saveAsEquipped && !IsGhost) items.SetWornItemToSlot(item.ItemId, slot);
        if (animateEquip) AnimateOnEquipping(slot);
    }

    /// <summary>Puts a whole outfit on, for show.</summary>
    /// <param name="ids">By slot. What is missing is what everybody begins with.</param>
    public void ForceWearItems(IReadOnlyList<int> ids) => Wear(ids);

    /// <summary>Ends what was tried on.</summary>
    public void EquipBackToPreviouslyEquippedItem(ItemEquipmentSlot slot)
    {
        if (ItemDataManager.Instance is { } items) EquipItem(items.GetItemIdOfCurrentlyWornItemInSlot(slot), slot);
    }

    /// <summary>Gives the rider a body, and the player too if it is the player.</summary>
    public void SetGenderTo(bool isMale)
    {
        if (isMale == IsMale) return;
        IsMale = isMale;
        if (IsPlayer) LocalDataManager.Instance?.SelectedBodyType = (int)(isMale ? CharacterBodyType.Male : CharacterBodyType.Female);
        Wear([.. _worn]);
        CharacterAnimationController?.SetGenderSpecificValues(isMale);
    }

    public void SetAnimationToSate(CharacterAnimationState state) => CharacterAnimationController?.SetAnimationState(state, useRandomPlaySpeed: true);

    public void AnimateOnEquipping(ItemEquipmentSlot slot)
    {
        if (slot == ItemEquipmentSlot.Head) CharacterAnimationController?.ShowOff(CharacterAnimations.NewHelmet);
        else if (slot == ItemEquipmentSlot.Torso) CharacterAnimationController?.ShowOff(CharacterAnimations.NewTorso);
        else if (slot == ItemEquipmentSlot.Legs) CharacterAnimationController?.ShowOff(CharacterAnimations.NewLegs);
    }

    protected override void OnStart()
    {
        if (!_isInitialized && ShouldInitializeUsingStart) Initialize();
    }

    protected override void OnEnabled()
    {
        if (!ShouldReWearPlayerItemsOnEnable) return;
        if (_isInitialized) Initialize();
        ItemDataManager.Instance?.OnNewItemsWorn += OnNewItemsWorn;
    }

    protected override void OnDisabled() => ItemDataManager.Instance?.OnNewItemsWorn -= OnNewItemsWorn;

    private void OnNewItemsWorn()
    {
        if (IsPlayer && _isInitialized) Wear(ItemDataManager.Instance!.PlayerWornItems);
    }

    private bool FindBody()
    {
        if (IsGhost) return _ghostData!.Profile is not { IsMale: false };
        return useLocaldata ? LocalProfileProvider.IsMale : IsMale;
    }

    private bool Fits(SingleItemData item) => item.ItemExclusivity switch
    {
        ItemEquipExclusivity.MaleOnly => IsMale,
        ItemEquipExclusivity.FemaleOnly => !IsMale,
        _ => true,
    };

    private void Wear(IReadOnlyList<int>? ids)
    {
        foreach (ItemEquipmentSlot slot in Slots) EquipItem(ids is not null && (int)slot < ids.Count ? ids[(int)slot] : 0, slot);
    }

    private void ShowHair(ItemDataManager items)
    {
        bool isHidden = IsMale || _worn[(int)ItemEquipmentSlot.Head] == 0;
        if (isHidden && !_parts.ContainsKey(RiderParts.Hair)) return;
        Show(RiderParts.Hair, isHidden ? null : items.ItemDataAllSO.FemaleHair?.Load().Root.Find(RiderParts.Hair)?.Mesh);
    }

    private void Show(string name, Mesh? mesh)
    {
        if (!_parts.TryGetValue(name, out SkinnedMeshRenderer? part))
        {
            part = Object.FindBelow(name)?.Get<SkinnedMeshRenderer>() ?? (mesh is null ? null : AddPart(name));
            if (part is null) return;
            _parts[name] = part;
        }

        part.Mesh = mesh;
    }

    /// <summary>Riders begin without some things, such as loose hair. Those hang on the same bones as all others.</summary>
    private SkinnedMeshRenderer? AddPart(string name)
    {
        if (Object.FindBelow(RiderParts.NameOf(ItemEquipmentSlot.Torso))?.Get<SkinnedMeshRenderer>() is not { } torso) return null;
        var part = new SkinnedMeshRenderer { Bones = [.. torso.Bones], Materials = [.. torso.Materials], Properties = torso.Properties, CastsShadows = torso.CastsShadows };
        torso.Object.Parent!.Children.Add(new SceneObject(name) { Components = { part }, Layer = torso.Object.Layer, IsGenerated = true });
        return part;
    }
}
