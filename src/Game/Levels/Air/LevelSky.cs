using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Air;

/// <summary>The level's own sky, in place of that of its theme and weather.</summary>
public sealed class LevelSky : Component
{
    public Material? Sky;
}
