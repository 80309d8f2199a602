using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Crowds;

public sealed partial class CrowdCharacterAccessoriesHandler
{
    public sealed class Accessory
    {
        public SceneObject? Object;

        /// <summary>The chance that it stays hidden, 0 to 1.</summary>
        public float Odds01;
    }
}
