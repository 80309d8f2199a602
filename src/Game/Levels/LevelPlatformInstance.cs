using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels;

/// <summary>What is seen of a <see cref="LevelPlatform"/>.</summary>
public sealed class LevelPlatformInstance : Component
{
    /// <summary>For platforms that don't stand on the ground.</summary>
    public SceneObject? SupportStructure;

    public void SetSupport(bool isActive) => SupportStructure?.IsActiveItself = isActive;
}
