namespace Korvalo.Game.Data;

public static partial class GlobalSettings
{
    /// <summary>What the game is made for.</summary>
    public enum Platform
    {
        Mobile = 0,
        PC = 1,
    }
}
