using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>What all ramps, support stands and fences are made of. Each material stands at the place of its name's number.</summary>
public sealed class RampData : Component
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

    /// <summary>What the borders of a ramp are made of. Content holds the numbers.</summary>
    public enum BorderMaterial
    {
        OverrideMaterial = 0,
        Wood = 1,
        WoodSnowy = 2,
        WoodMossy = 3,
        Steel = 4,
        MetalRusty = 5,
        Striped = 6,
    }

    /// <summary>What loose planks are made of. Content holds the numbers.</summary>
    public enum PlankMaterial
    {
        OverrideMaterial = 0,
        Wood = 1,
        WoodSnowy = 2,
        WoodMossy = 3,
    }

    /// <summary>What the deck of a ramp is made of. Content holds the numbers.</summary>
    public enum RampMaterial
    {
        OverrideMaterial = 0,
        Wood = 1,
        WoodSnowy = 2,
        WoodMossy = 3,
        Duckboard = 4,
        Bamboo = 5,
        Plywood = 6,
        ParticleBoard = 7,
        Steel = 8,
        MetalRusty = 9,
    }

    /// <summary>What ramps and other things stand on. Content holds the numbers.</summary>
    public enum SupportStandMaterial
    {
        OverrideMaterial = 0,
        Wood = 1,
        WoodSnowy = 2,
        WoodMossy = 3,
        Bamboo = 4,
        Steel = 5,
        MetalRusty = 6,
    }

    /// <summary>How fast a ramp that tilts to the side must be ridden.</summary>
    public sealed class TiltRampParameters
    {
        /// <summary>In m/s over degrees.</summary>
        public Curve RequiredSpeedByAngle = new(
            new CurveKey(0f, 0f), new CurveKey(20f, 0f), new CurveKey(30f, 5f), new CurveKey(45f, 10f), new CurveKey(60f, 18f));

        public float GetRequiredSpeed(float rampAngle) => RequiredSpeedByAngle.At(rampAngle);
    }
}
