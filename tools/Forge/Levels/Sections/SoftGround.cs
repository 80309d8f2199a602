namespace Korvalo.Forge.Levels.Sections;

/// <summary>What wheels sink into.</summary>
public enum SoftGround
{
    Mud,
    Sand,
    Water,
    Snow,
}
