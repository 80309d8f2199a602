using Korvalo.Game.Shell;

namespace Korvalo.Game.Data;

/// <summary>What the player can wear and paint bikes with.</summary>
public partial class ItemDataManager : Singleton<ItemDataManager>
{
    /// <summary>The item worn in each slot.</summary>
    public int[] PlayerWornItems { get; private set; } = new int[6];

    /// <summary>The paint job that a bike wears; -1 for its first one.</summary>
    public int GetWornSkinIdForBike(Bike bike) => -1;

    /// <summary>What the player's items make of experience.</summary>
    public float GetExpModifierFromCollectedItems() => 1f;

    /// <summary>Gives the player a paint job. False if it was owned already.</summary>
    public bool OnItemAddedToInventory(int id) => false;

    /// <summary>Gives the player something to wear.</summary>
    public void OnItemAddedToInventory(int id, ItemEquipmentSlot slot)
    {
    }

    public SingleItemData GetItemDataWithIdForSlot(int id, ItemEquipmentSlot slot) => new();

    /// <summary>Keeps what the rider wears now.</summary>
    public void SaveWornItems()
    {
    }
}
