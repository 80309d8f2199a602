namespace Korvalo.Game.Bikes.Rider;

/// <summary>How riders look at something new that they have on.</summary>
public enum CharacterAnimations
{
    NewHelmet = 0,
    NewTorso = 1,
    NewLegs = 2,
}
