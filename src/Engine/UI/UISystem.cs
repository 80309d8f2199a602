using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI.Text;
using Korvalo.Engine.Windowing;

namespace Korvalo.Engine.UI;

/// <summary>
/// All interfaces of a world. At the front of a frame it tells them what pointers and keys did; when all else of the frame
/// has been done it lays out what has changed.
/// </summary>
public sealed class UISystem
{
    private readonly PointerTracker _pointers;
    private readonly KeyNavigation _keys;
    private long _inputFrame;
    private int _samplesRead;
    private (int, int, Rectangle) _measures;

    internal UISystem(World world)
    {
        World = world;
        _pointers = new PointerTracker(this);
        _keys = new KeyNavigation(this);
        Focus = new FocusRing(world.Clock);
        world.Input.Updated += HandleInput;
        world.AfterLateFrameCalls += FinishFrame;
    }

    public World World { get; }

    /// <summary>The element that was pressed last, or reached by keys.</summary>
    public UIElement? Selected { get; private set; }

    /// <summary>Shows players who use keys where they are.</summary>
    public FocusRing Focus { get; }

    /// <summary>Arrow keys, pads and sticks lead from control to control.</summary>
    public bool HasKeyNavigation { get; set; } = true;

    /// <summary>False leaves that to the keys alone, where gamepads move a cursor.</summary>
    public bool HasPadNavigation { get; set; } = true;

    internal List<Layer> Layers { get; } = [];

    /// <summary>Those that stand in the world.</summary>
    internal List<WorldPanel> Panels { get; } = [];

    /// <summary>Reads letters and icons, which all interfaces share. Any thread may do so before there are any.</summary>
    public static void ReadAhead()
    {
        _ = Typeface.Shared;
        _ = Icons.All;
    }

    /// <summary>Selects an element, or none.</summary>
    public void Select(UIElement? element)
    {
        if (Selected == element) return;
        UIElement? former = Selected;
        Selected = element;
        former?.OnSelectionChanged(isSelected: false);

        // Whoever heard of it may have selected another one.
        if (Selected == element) element?.OnSelectionChanged(isSelected: true);
    }

    /// <summary>The uppermost element that takes pointers at a point of the screen.</summary>
    /// <param name="isKey">Leaves out what is gone in a moment.</param>
    public UIElement? FindAt(Vector2 position, bool isFinger = false, bool isKey = false)
    {
        SortLayers();
        return new HitSearch(position, isFinger, isKey).Find(Layers);
    }

    /// <summary>Whether a pointer there means the interface and not the world behind it.</summary>
    public bool IsOver(Vector2 position) => FindAt(position) is not null;

    /// <summary>Paints all interfaces, the uppermost last.</summary>
    public void Paint(Painter painter)
    {
        SortLayers();
        for (int i = 0; i < Layers.Count; i++) PaintPass.Run(Layers[i].Element, painter);
    }

    /// <summary>Lays out all that has changed.</summary>
    internal void LayOut()
    {
        FitScreen();
        for (int i = 0; i < Layers.Count; i++)
        {
            if (Layers[i].Element is { Parent: not UIElement } root) LayoutPass.Run(root);
        }
    }

    internal void Add(Layer layer)
    {
        Layers.Add(layer);
        if (layer.Element is Canvas canvas) canvas.Fit(World.Application.Screen);
    }

    private void HandleInput()
    {
        ReadPointers();
        _pointers.Refresh();
        if (Selected is { IsActive: false }) Select(null);
        _keys.Update();
    }

    private void FinishFrame()
    {
        // Cursors that follow a stick move during the frame.
        ReadPointers();
        LayOut();
    }

    private void ReadPointers()
    {
        InputSystem input = World.Input;
        if (_inputFrame != input.Frame) _samplesRead = 0;
        _inputFrame = input.Frame;
        while (_samplesRead < input.Pointers.Length) _pointers.Handle(input.Pointers[_samplesRead++]);
    }

    private void FitScreen()
    {
        Screen screen = World.Application.Screen;
        if (_measures == (screen.Width, screen.Height, screen.SafeArea)) return;
        _measures = (screen.Width, screen.Height, screen.SafeArea);
        for (int i = 0; i < Layers.Count; i++) (Layers[i].Element as Canvas)?.Fit(screen);
    }

    /// <summary>They are few and nearly always in order.</summary>
    private void SortLayers()
    {
        for (int i = 1; i < Layers.Count; i++)
        {
            Layer layer = Layers[i];
            int place = i;
            for (; place > 0 && layer.CompareTo(Layers[place - 1]) < 0; place--) Layers[place] = Layers[place - 1];
            Layers[place] = layer;
        }
    }
}
