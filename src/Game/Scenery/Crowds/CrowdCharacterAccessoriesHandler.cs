using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Crowds;

/// <summary>Shows some of its things and hides the others, by chance, each time that it is switched on.</summary>
public sealed class CrowdCharacterAccessoriesHandler : Component
{
    public List<Accessory?> Accessories = [];

    protected override void OnEnabled()
    {
        for (int i = 0; i < Accessories.Count; i++)
        {
            if (Accessories[i] is { Object: { IsDestroyed: false } thing } accessory) thing.IsActiveItself = Helpers.RandomFloat01 > accessory.Odds01;
            else D.LogError($"Accessory {i} is null!!!!", this);
        }
    }

    public sealed class Accessory
    {
        public SceneObject? Object;

        /// <summary>The chance that it stays hidden, 0 to 1.</summary>
        public float Odds01;
    }
}
