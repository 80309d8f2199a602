using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>Marks a part of a bike that triggers look for.</summary>
public sealed class BikeTriggerDetecter : Component;
