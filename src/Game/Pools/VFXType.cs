namespace Korvalo.Game.Pools;

/// <summary>The effects that things in a level show.</summary>
public enum VFXType
{
    Explosion = 0,
    Debris = 1,
    Plank = 2,
}
