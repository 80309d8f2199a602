using Korvalo.Engine.Cameras;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Cameras.Zones;

/// <summary>While it is enabled, the cameras take its object's upward direction for up.</summary>
public sealed class OverrideWorldUp : Component
{
    protected override void OnEnabled() => FindBrain()?.WorldUpOverride = Object;

    protected override void OnDisabled()
    {
        if (FindBrain() is { } brain && brain.WorldUpOverride == Object) brain.WorldUpOverride = null;
    }

    private CameraBrain? FindBrain() =>
        CameraController.Instance is { } camera ? camera.Object.Get<CameraBrain>() : World.Scenes.Get<CameraBrain>();
}
