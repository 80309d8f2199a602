using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes.Looks;
using Korvalo.Game.Data.Garage;

namespace Korvalo.Game.Screens.Menus;

/// <summary>Stands the bike that the player rides on its spot in the menu.</summary>
public sealed class MenuBike : Component
{
    private Bike _shown;
    private SceneObject? _bike;

    protected override void OnEnabled()
    {
        if (BikeDataManager.Instance is not { } bikes) return;
        bikes.OnNewBikeEquipped += Refresh;
        Refresh();
    }

    protected override void OnDisabled() => BikeDataManager.Instance?.OnNewBikeEquipped -= Refresh;

    private void Refresh()
    {
        BikeDataManager bikes = BikeDataManager.Instance!;
        if (_shown != bikes.CurrentBike)
        {
            _shown = bikes.CurrentBike;
            _bike?.Destroy();
            _bike = bikes.SpawnBikeUnderTransform(Transform, _shown);
        }

        // It may have been painted or upgraded in the meantime.
        _bike?.Get<BikeVisualController>()?.ShowAsOwned(_shown);
    }
}
