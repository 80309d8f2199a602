using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Themes;

namespace Korvalo.Game.Levels;

/// <summary>For designers: says which platform stands at its place in a level. In the game it does nothing.</summary>
public sealed class LevelPlatformSelector : Component
{
    public StarPlatformType PlatformType;
    public bool ActivatePlatform = true;

    /// <summary>The platform stands on supports and not on the ground.</summary>
    public bool ActivateSupport = true;

    /// <summary>With a board for adverts.</summary>
    public bool spawnGadsme;

    public bool showData;
    public PlatformContext platformContext;

    /// <summary>What can stand here.</summary>
    public List<Template> PlatformPrefabs = [];

    /// <summary>What stands here.</summary>
    public LevelPlatform? CurrentPlatform;

    public LevelThemeSO? LevelThemeSO;

    /// <summary>What a platform is for.</summary>
    public enum PlatformContext
    {
        None = 0,
        Start = 1,
        Goal = 2,
        Crowd = 3,
    }

    /// <summary>How large the platforms of a level are.</summary>
    public enum StarPlatformType
    {
        None = 0,
        Small = 1,
        Medium = 2,
    }
}
