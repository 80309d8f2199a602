namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampData
{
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
}
