namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampData
{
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
}
