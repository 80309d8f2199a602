using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>What all ramps, support stands and fences are made of. Each material stands at the place of its name's number.</summary>
public sealed partial class RampData : Component
{
    public List<Material?> RampMaterials = [];
    public List<Material?> BorderMaterials = [];
    public List<Material?> SupportStandMaterials = [];
    public List<Material?> PlankMaterials = [];
    public TiltRampParameters TiltRamp = new();

    /// <summary>How the decks of ramps feel to wheels.</summary>
    public PhysicsMaterial? PhysicsMaterial;

    /// <summary>Hangs 10 metres down from its origin. Without it chains are built link by link.</summary>
    public Template? SpriteChainPrefab;

    public Material? GetRampMaterial(RampMaterial material) => Get(RampMaterials, (int)material, nameof(RampMaterials));

    public Material? GetBorderMaterial(BorderMaterial material) => Get(BorderMaterials, (int)material, nameof(BorderMaterials));

    public Material? GetSupportStandMaterial(SupportStandMaterial material) =>
        Get(SupportStandMaterials, (int)material, nameof(SupportStandMaterials));

    public Material? GetPlankMaterial(PlankMaterial material) => Get(PlankMaterials, (int)material, nameof(PlankMaterials));

    public PhysicsMaterial? GetPhysicsMaterial() => PhysicsMaterial;

    /// <summary>In m/s.</summary>
    public float GetRequiredSpeedOnTiltedRamp(float rampAngle) => TiltRamp.GetRequiredSpeed(rampAngle);

    private Material? Get(List<Material?> materials, int index, string list)
    {
        if (materials.IsNotNullAndHasIndex(index) && materials[index] is { } material) return material;
        D.LogError($"There is nothing at place {index} of {list}. Shown without a picture.", this);
        return null;
    }
}
