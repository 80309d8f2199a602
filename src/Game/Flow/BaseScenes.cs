namespace Korvalo.Game.Flow;

/// <summary>The scenes that the game itself is made of, by their files in "scenes". The first four are loaded in this order.</summary>
public static class BaseScenes
{
    /// <summary>The scene flow and the loading screen. Both stay.</summary>
    public const string Boot = "boot";

    /// <summary>What has to be read first: the save, then the catalogue of levels.</summary>
    public const string Data = "data";

    /// <summary>What runs a level, whichever it is.</summary>
    public const string Game = "game";

    public const string Menu = "menu";

    /// <summary>Where both riders of a race stand, beside the menu. It comes in when it is first needed.</summary>
    public const string Versus = "PVP_scene";

    /// <summary>What is let off behind the last finish, beside its level.</summary>
    public const string EndCelebration = "end_celebration";
}
