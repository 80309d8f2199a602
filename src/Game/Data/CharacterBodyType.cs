namespace Korvalo.Game.Data;

/// <summary>The rider's body, as saves keep it.</summary>
public enum CharacterBodyType
{
    Male = 0,
    Female = 1,
}
