namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampData
{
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
}
