using System.Collections;
using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Shell.Input;

/// <summary>
/// An arrow that a gamepad moves over the interface: left stick or pad to move, lower button to click, right stick to scroll.
/// It is there while a gamepad is in use and there is something to point at.
/// </summary>
public class VirtualCursorController : Singleton<VirtualCursorController>
{
    /// <summary>Above everything.</summary>
    private const int CURSOR_SORTING_ORDER = 500;

    /// <summary>Sizes hold for screens with so many lines. Others have them in proportion, and small ones no less than half.</summary>
    private const float REFERENCE_SCREEN_HEIGHT = 1080f;
    private const float LeastScale = 0.5f;

    private const float CURSOR_SPEED_AT_REFERENCE_HEIGHT = 1500f;
    private const float CURSOR_SIZE_AT_REFERENCE_HEIGHT = 56f;
    private const float SCROLL_SPEED = 45f;

    /// <summary>How far it may leave the screen.</summary>
    private const float OFF_SCREEN_MARGIN_AT_REFERENCE_HEIGHT = 24f;

    private static Texture? overrideCursorSprite;

    private readonly Image _cursorImage = new("Cursor") { Place = Place.BottomLeft(0f, 0f, 0f, 0f) with { Pivot = PlaceholderCursorSprite.Pivot } };
    private readonly Canvas _cursorCanvas = new("VirtualCursorCanvas") { IsScaled = false, SortingOrder = CURSOR_SORTING_ORDER, IsActiveItself = false };
    private readonly VirtualMouse _virtualMouseInput = new() { ScrollSpeed = SCROLL_SPEED };
    private SceneObject? _virtualMouseHost;
    private Routine? _deactivateRoutine;
    private bool _hasCursorBeenPlaced;

    static VirtualCursorController() => GameWorld.Entered += static () =>
    {
        overrideCursorSprite = null;
        PointedAt.Clear();
    };

    /// <summary>What can lie over a ride to be pointed at. Each says whether it does at the moment.</summary>
    public static List<Func<bool>> PointedAt { get; } = [];

    public bool IsCursorActive { get; private set; }

    private float ScreenScale => MathF.Max(LeastScale, World.Application.Screen.Height / REFERENCE_SCREEN_HEIGHT);

    private Vector2 ScreenSize => new(World.Application.Screen.Width, World.Application.Screen.Height);

    public static void EnsureExists()
    {
        if (Instance is null) GameWorld.Current.Scenes.Keep(new SceneObject(nameof(VirtualCursorController)) { Components = { new VirtualCursorController() } });
    }

    /// <summary>Sets what the cursor looks like, now and later. It points with the spot at which the tip of the usual arrow is.</summary>
    public static void SetCursorSprite(Texture? sprite)
    {
        overrideCursorSprite = sprite;
        if (sprite is not null) Instance?.Show(sprite);
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance != this) return;
        _cursorCanvas.Children.Add(_cursorImage);
        _virtualMouseInput.Cursor = _cursorImage.Rect;
        _virtualMouseInput.Stick = new InputAction(World.Input, "VirtualCursorStick", InputActionKind.Value, "<Gamepad>/leftStick", "<Gamepad>/dpad");
        _virtualMouseInput.Click = new InputAction(World.Input, "VirtualCursorClick", InputActionKind.Button, "<Gamepad>/buttonSouth");
        _virtualMouseInput.Scroll = new InputAction(World.Input, "VirtualCursorScroll", InputActionKind.Value, "<Gamepad>/rightStick");
        _virtualMouseHost = new SceneObject("VirtualMouseInput") { IsActiveItself = false, Components = { _virtualMouseInput } };
        Object.Children.Add([_cursorCanvas, _virtualMouseHost]);
        Show(overrideCursorSprite ?? PlaceholderCursorSprite.Create());
        PointerOnlyUiNavigation.Apply(World.UI);
        World.Application.Screen.Changed += SuitScreen;
    }

    protected override void OnFrame()
    {
        bool isWanted = IsWanted();
        if (isWanted != IsCursorActive)
        {
            IsCursorActive = isWanted;
            if (isWanted) Activate();
            else Deactivate();
        }

        if (IsCursorActive) ClampPosition();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        World.Application.Screen.Changed -= SuitScreen;
        _virtualMouseInput.Stick?.Dispose();
        _virtualMouseInput.Click?.Dispose();
        _virtualMouseInput.Scroll?.Dispose();
    }

    private static bool IsWanted()
    {
        if (InputManager.Instance is not { CurrentScheme: InputManager.InputScheme.Gamepad } input) return false;
        if (input.CurrentInputMap == InputManager.InputMapType.UI) return true;
        for (int i = 0; i < PointedAt.Count; i++)
        {
            if (PointedAt[i]()) return true;
        }

        return false;
    }

    private void Show(Texture sprite)
    {
        _cursorImage.Texture = sprite;
        ApplySize();
    }

    private void ApplySize()
    {
        if (_cursorImage.Texture is not { } sprite || Math.Max(sprite.Width, sprite.Height) is not (> 0 and var longerSide)) return;
        _cursorImage.Rect.SizeDelta = new Vector2(sprite.Width, sprite.Height) * (ScreenScale * CURSOR_SIZE_AT_REFERENCE_HEIGHT / longerSide);
    }

    /// <summary>Also while it is shown: players change the size of the window from the settings.</summary>
    private void SuitScreen()
    {
        ApplySize();
        _virtualMouseInput.Speed = ScreenScale * CURSOR_SPEED_AT_REFERENCE_HEIGHT;
    }

    private void Activate()
    {
        _deactivateRoutine?.Stop();
        _deactivateRoutine = null;
        SuitScreen();

        // Otherwise it reappears where it was left.
        Vector2 position = _virtualMouseInput.Position;
        if (!_hasCursorBeenPlaced || position != Vector2.Clamp(position, Vector2.Zero, ScreenSize)) _virtualMouseInput.Position = ScreenSize * 0.5f;
        _hasCursorBeenPlaced = true;
        _cursorCanvas.IsActiveItself = true;
        _virtualMouseHost!.IsActiveItself = true;
        InputManager.Instance?.SetVirtualMouseDevice(_virtualMouseInput.Device);
    }

    private void Deactivate()
    {
        _cursorCanvas.IsActiveItself = false;
        _deactivateRoutine ??= StartRoutine(LetGo());
    }

    /// <summary>What is held down hears of its release before the mouse goes.</summary>
    private IEnumerator LetGo()
    {
        if (_virtualMouseInput.Device is { LeftButton.IsHeld: true })
        {
            _virtualMouseInput.Release();
            yield return null;
        }

        _virtualMouseHost!.IsActiveItself = false;
        InputManager.Instance?.SetVirtualMouseDevice(null);
        _deactivateRoutine = null;
    }

    private void ClampPosition()
    {
        var margin = new Vector2(ScreenScale * OFF_SCREEN_MARGIN_AT_REFERENCE_HEIGHT);
        _virtualMouseInput.Position = Vector2.Clamp(_virtualMouseInput.Position, -margin, ScreenSize + margin);
    }
}
