using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Crowds;

/// <summary>Shows some of its things and hides the others, by chance, each time that it is switched on.</summary>
public sealed partial class CrowdCharacterAccessoriesHandler : Component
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
}
