namespace Korvalo.Game.Bikes.Rider;

/// <summary>What a rider on foot does. States of his animator bear these names.</summary>
public enum CharacterAnimationState
{
    Idle = 0,
    Greeting = 1,
    Win = 2,
    Lose = 3,
    Walk = 4,
    ForceAnimation = 5,
}
