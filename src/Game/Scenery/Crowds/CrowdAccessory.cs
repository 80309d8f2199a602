using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;

namespace Korvalo.Game.Scenery.Crowds;

/// <summary>A hat for spectators.</summary>
public sealed class CrowdAccessory : Component
{
    public ColorPool colorPool;

    public ItemEquipExclusivity ItemExclusivity;

    public MeshRenderer? Renderer { get; private set; }

    public bool Suits(bool isMale) => ItemExclusivity != (isMale ? ItemEquipExclusivity.FemaleOnly : ItemEquipExclusivity.MaleOnly);

    protected override void OnWake() => Renderer = Object.GetInChildren<MeshRenderer>();

    /// <summary>Whose colours a hat has. Content holds the numbers.</summary>
    public enum ColorPool
    {
        Skin = 0,
        Torso = 1,

        /// <summary>It keeps its own.</summary>
        None = 2,
    }
}
