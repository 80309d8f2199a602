using Korvalo.Engine.Content;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Data.Items;

/// <content>
/// What it looks like: a part of a model, named like its slot, that hangs on the bones of a rider in place of what the rider has there.
/// </content>
public sealed partial class SingleItemData
{
    /// <summary>The form in which clothes fit a woman.</summary>
    private const int WomansForm = 0;

    /// <summary>Nothing is worn there without one.</summary>
    public AssetLink<Model>? ItemPrefab;

    /// <summary>What a woman wears in its place, where that is something of its own.</summary>
    public AssetLink<Model>? FemalePrefab;

    /// <summary>As it sits on a body. Both bodies have the same bones.</summary>
    public Mesh? GetMesh(bool isMale)
    {
        Mesh? mesh = LooksOf(isMale)?.Load().Root.Find(RiderParts.NameOf(EquipmentSlot))?.Mesh;
        return isMale ? mesh : mesh?.InForm(WomansForm);
    }

    /// <summary>Has it read on other threads before it is needed.</summary>
    public AssetLoading<Model>? LoadInBackground(bool isMale) => LooksOf(isMale)?.LoadInBackground();

    private AssetLink<Model>? LooksOf(bool isMale) => isMale ? ItemPrefab : FemalePrefab ?? ItemPrefab;
}
