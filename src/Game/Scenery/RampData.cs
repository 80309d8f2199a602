using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery;

/// <summary>What all ramps, support stands and fences are made of.</summary>
public partial class RampData : Component;
