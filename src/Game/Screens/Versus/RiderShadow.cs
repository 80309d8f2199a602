using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Garage;

namespace Korvalo.Game.Screens.Versus;

/// <summary>Stands for a rider of whom nothing is known yet: the outline of one, on some bike.</summary>
public sealed class RiderShadow : Component
{
    /// <summary>Takes the place of all paint and cloth.</summary>
    public Material? Material;

    private bool _isMade;

    protected override void OnEnabled()
    {
        if (_isMade || Material is null || BikeDataManager.Instance is not { } bikes) return;
        _isMade = true;
        bikes.SpawnBikeUnderTransform(Transform, Bike.Motocross);
        foreach (MeshDrawable part in Object.GetAllInChildren<MeshDrawable>(includeInactive: true))
        {
            part.Materials = [Material];
            part.CastsShadows = false;
        }
    }
}
