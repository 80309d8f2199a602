using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Crowds;

/// <summary>What a spectator has to know of a body.</summary>
public sealed class CrowdCharacterBody : Component
{
    /// <summary>Where hats sit.</summary>
    public Transform? hatParent;

    /// <summary>Turns to what there is to see.</summary>
    public Transform? bodyUpper;

    public Transform? HatParent => hatParent;

    public Transform? BodyUpper => bodyUpper;
}
