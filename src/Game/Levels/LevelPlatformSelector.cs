using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels;

/// <summary>Says which platform stands at its place in a level.</summary>
public partial class LevelPlatformSelector : Component;
