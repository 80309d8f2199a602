/*
 * Checks the mouse in each frame and hides the pointer after a second of rest in a level. Outside
 * levels it stays visible, unless a gamepad drives the cursor.
 */
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Windowing;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.InGame;

/// <summary>Hides the mouse pointer in levels while nobody moves it, and wherever a gamepad has a cursor of its own.</summary>
public sealed class RestingPointer : Component
{
    private const float Patience = 1f;

    private Vector2 _place;
    private float _rest;

    protected override void OnDisabled() => Show(true);

    protected override void OnFrame()
    {
        Vector2 place = World.Input.Mouse?.Position.Vector ?? default;
        // A held button counts as movement, so the pointer doesn't vanish during a long press.
        bool isMoved = place != _place || World.Input.Mouse is { LeftButton.IsHeld: true };
        _place = place;
        // Unscaled time keeps counting when the game's time is slowed or stopped.
        _rest = isMoved ? 0f : _rest + World.Clock.UnscaledFrameTime;
        bool isNeeded = _rest < Patience || LevelController.Instance is not { GameState: not GameState.Null };
        Show(isNeeded && InputManager.Instance is not { IsCursorDrivingUI: true });
    }

    private void Show(bool isShown)
    {
        // Returns if the pointer is already as wanted, so other visible shapes aren't overwritten.
        if (isShown != (World.Application.Cursor == CursorShape.Hidden)) return;
        World.Application.Cursor = isShown ? CursorShape.Arrow : CursorShape.Hidden;
    }
}
