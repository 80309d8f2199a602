namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampData
{
    /// <summary>What loose planks are made of. Content holds the numbers.</summary>
    public enum PlankMaterial
    {
        OverrideMaterial = 0,
        Wood = 1,
        WoodSnowy = 2,
        WoodMossy = 3,
    }
}
