/*
 * Gives interface tests a stepped world with one scene, one canvas and three input devices. Tests
 * add elements to the canvas, then call the input methods, each of which queues an event and runs
 * a frame, so the interface has dealt with it on return. Whoever creates a bench must dispose of
 * it, which disposes of its world.
 */
using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Engine.Tests.UI;

/// <summary>A world with a canvas, a mouse and fingers, on a screen of 1920 x 1080 unless said otherwise.</summary>
internal sealed class InterfaceBench : IDisposable
{
    private readonly Touchscreen _touchscreen = new();

    public InterfaceBench(int width = 1920, int height = 1080)
    {
        // The property initialisers below have already run here, so the world, the canvas and the
        // devices exist.
        World.Application.Screen.Set(width, height);
        Scene = World.Scenes.Create("bench");
        Scene.Add(Canvas);
        World.Input.Add(Mouse);
        World.Input.Add(_touchscreen);
        World.Input.Add(Keyboard);
    }

    public World World { get; } = new(isStepped: true);

    public Scene Scene { get; }

    public Canvas Canvas { get; } = new("canvas");

    public Mouse Mouse { get; } = new();

    public Keyboard Keyboard { get; } = new();

    public T Add<T>(T element)
        where T : UIElement
    {
        Canvas.Children.Add(element);
        return element;
    }

    public void Frame(int count = 1)
    {
        for (int i = 0; i < count; i++) World.RunFrame(1f / 60f);
    }

    public void MoveMouse(float x, float y)
    {
        World.Input.Queue(InputEvent.Changed(Mouse.Position, new Vector2(x, y)));
        Frame();
    }

    public void PressMouse() => SetButton(1f);

    public void ReleaseMouse() => SetButton(0f);

    /// <summary>
    /// Takes three frames: one to move, one to press and one to release.
    /// </summary>
    public void Click(float x, float y)
    {
        MoveMouse(x, y);
        PressMouse();
        ReleaseMouse();
    }

    /// <summary>
    /// Calls with the same finger number continue one touch, so a drag is Began, then Moved, then
    /// Ended.
    /// </summary>
    public void Touch(TouchPhase phase, float x, float y, long finger = 1)
    {
        World.Input.Queue(InputEvent.Touched(_touchscreen, finger, phase, new Vector2(x, y)));
        Frame();
    }

    public void Dispose() => World.Dispose();

    private void SetButton(float value)
    {
        World.Input.Queue(InputEvent.Changed(Mouse.LeftButton, value));
        Frame();
    }
}
