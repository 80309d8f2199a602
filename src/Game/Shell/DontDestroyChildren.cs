using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell;

/// <summary>Marks a child that stays when all children are destroyed.</summary>
public sealed class DontDestroyChildren : Component;
