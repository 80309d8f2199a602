/*
 * Being nested, the builder can write the private setters of ItemId and ItemSlot, which other
 * classes can't.
 */
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework;

public sealed partial class ItemConfirmable
{
    public sealed class ItemBuilder : BaseBuilder<ItemConfirmable, ItemBuilder>
    {
        public ItemBuilder SetItem(int itemId, ItemEquipmentSlot itemSlot) => Set(made => (made.ItemId, made.ItemSlot) = (itemId, itemSlot));
    }
}
