using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels;

/// <summary>A platform of a level, under start, goal or spectators. Designers place it, the game leaves it as it is.</summary>
public sealed class LevelPlatform : Component
{
    public LevelPlatformInstance? currentPlatform;

    /// <summary>Where a board for adverts would stand.</summary>
    public SceneObject? gadsmeParent;

    /// <summary>Nothing to do while the game runs.</summary>
    public void SetPlatform(bool active, Template? platformPrefab, bool showSupport, bool gadsme, bool isGoal)
    {
    }
}
