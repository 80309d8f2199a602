namespace Korvalo.Game.Data.Experience;

public sealed partial class LevelExperienceManager
{
    /// <summary>What a bar of experience shows.</summary>
    /// <param name="startExp">Experience that the player had within the level.</param>
    /// <param name="expReq">Experience that the level takes.</param>
    /// <param name="expGot">Experience that was earned since.</param>
    public readonly record struct ExperienceData(int startExp, int expReq, int expGot, int startLevel);
}
