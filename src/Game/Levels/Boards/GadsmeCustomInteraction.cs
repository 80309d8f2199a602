/*
 * Turns a press and a release on the same board into one call of its Interact. OnFrame remembers
 * the board under a new press, follows the pointer while it is held, and looks again on release.
 * Both lookups cast a ray from the camera, so a board is found only through a collider on it or
 * below it.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Engine.Windowing;
using Korvalo.Game.Cameras;
using Korvalo.Game.Data;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Levels.Boards;

/// <summary>Notices taps on boards. Races have no time for that.</summary>
public sealed class GadsmeCustomInteraction : Component
{
    private GadsmePlacement? _pressedPlacement;
    private Vector2 _lastPressPosition;

    protected override void OnStart() => GadsmeHandler.Client?.HandlesInteraction = false;

    protected override void OnDisabled() => _pressedPlacement = null;

    protected override void OnFrame()
    {
        if (InputManager.Instance is not { } input) return;
        if (LevelController.Instance is { } run && run.GameType is not (GameType.SinglePlayer or GameType.Repaly))
        {
            // Drops a press already begun, so that it can't count later.
            _pressedPlacement = null;
            return;
        }

        if (input.TouchDown())
        {
            _lastPressPosition = World.Input.TouchPosition ?? Vector2.Zero;
            // A press that begins on a pressable control stays null, so sliding from there onto a
            // board taps nothing.
            _pressedPlacement = IsPointerOverPressableUI(_lastPressPosition) ? null : PlacementUnder(_lastPressPosition, out _);
        }

        if (_pressedPlacement is null) return;
        // Keeps the last known place, since the release may come without a position.
        if (input.IsTouching()) _lastPressPosition = World.Input.TouchPosition ?? _lastPressPosition;
        if (!input.TouchUp()) return;
        GadsmePlacement pressed = _pressedPlacement;
        _pressedPlacement = null;
        // Sliding to another board is no tap; moving about on the same one is.
        if (pressed.clickInteraction && PlacementUnder(_lastPressPosition, out Vector3 point) == pressed) pressed.Interact(point);
    }

    private GadsmePlacement? PlacementUnder(Vector2 position, out Vector3 point)
    {
        point = Vector3.Zero;
        if (CameraController.Instance?.Camera is not { } camera) return null;
        // The ray takes shares of the screen: x = 480 of 1920 becomes 0.25.
        Screen screen = World.Application.Screen;
        (Vector3 origin, Vector3 direction) = camera.RayThrough(new Vector2(position.X / screen.Width, position.Y / screen.Height));
        if (!World.Physics.RayCast(origin, direction, camera.FarDistance, out RayHit hit)) return null;
        point = hit.Point;
        return hit.Collider.Object.GetInParents<GadsmePlacement>();
    }

    /// <summary>A control that does nothing lets taps through.</summary>
    private bool IsPointerOverPressableUI(Vector2 position) => World.UI.FindAt(position) is { } element && (element.GetInParents<Control>()?.IsInteractable ?? true);
}
