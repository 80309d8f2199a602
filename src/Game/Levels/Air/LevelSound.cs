using Korvalo.Engine.Audio;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Air;

/// <summary>What a level sounds like while nobody rides, in place of what its land does.</summary>
public sealed class LevelSound : Component
{
    /// <summary>It has no seam.</summary>
    public SoundClip? Loop;
}
