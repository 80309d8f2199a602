using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Seasons;

/// <summary>Marks what stands here for a season only.</summary>
public sealed class EventInstantiatedObject : Component;
