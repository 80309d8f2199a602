using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Breaking;

/// <summary>
/// On everything that has come loose in this run. Its shape, layer and tag stay changed when it is back in its place, so that a wall with this
/// is no longer one that a restart can leave where it is.
/// </summary>
internal sealed class CameLoose : Component;
