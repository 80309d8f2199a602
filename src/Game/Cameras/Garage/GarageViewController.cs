using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Cameras.Garage;

/// <summary>Says what the garage's camera may do.</summary>
public sealed class GarageViewController : Component
{
    public bool CameraCanBeRotatedManually() => true;

    public bool CameraIsInOverviewState() => true;
}
