using System.Runtime.InteropServices;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using SDL;
using static SDL.SDL3;
using WindowFlags = SDL.SDL_WindowFlags;

namespace Korvalo.Engine.Windowing;

/// <summary>The native window with its OpenGL 3.3 context. Sizes are in pixels of the picture.</summary>
public sealed unsafe class Window : IDisposable
{
    private const SDL_InitFlags Systems = SDL_InitFlags.SDL_INIT_VIDEO | SDL_InitFlags.SDL_INIT_GAMEPAD;

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _context;
    private readonly Dictionary<CursorShape, nint> _cursors = [];
    private readonly bool _isHidden;
    private CursorShape _cursor;

    /// <param name="isHidden">A hidden window only draws into pictures.</param>
    /// <exception cref="WindowException">The machine has no display, or its driver can't draw what is needed.</exception>
    public Window(string title, int width, int height, bool isHidden = false)
    {
        _isHidden = isHidden;

        // Fingers and mouse are told apart by the game itself.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_APP_NAME, title);

        ChooseDriver(isHidden);
        if (OperatingSystem.IsLinux()) XErrors.Outlive();
        if (!SDL_Init(Systems)) throw new WindowException($"There is no display to draw on ({SDL_GetError()}).");

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);

        WindowFlags flags = WindowFlags.SDL_WINDOW_OPENGL | WindowFlags.SDL_WINDOW_RESIZABLE | WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (isHidden) flags |= WindowFlags.SDL_WINDOW_HIDDEN;
        if (!isHidden) FitOnScreen(ref width, ref height);
        _window = SDL_CreateWindow(title, width, height, flags);
        _context = _window is null ? null : SDL_GL_CreateContext(_window);
        if (_context is null)
        {
            string reason = SDL_GetError() ?? "";
            Dispose();
            throw new WindowException($"The graphics driver can't draw with OpenGL 3.3, which the game needs; a newer driver may help ({reason}).");
        }

        SDL_SetWindowMinimumSize(_window, 320, 180);
        SDL_GL_SetSwapInterval(0);
    }

    public string Title
    {
        get => SDL_GetWindowTitle(_window) ?? "";
        set => SDL_SetWindowTitle(_window, value);
    }

    public int Width => PixelSize().Width;

    public int Height => PixelSize().Height;

    /// <summary>Pixels of the picture for each unit in which the mouse is measured.</summary>
    public float PixelDensity => MathF.Max(SDL_GetWindowPixelDensity(_window), 1e-3f);

    /// <summary>How much larger than 1:1 the system wants things drawn.</summary>
    public float Scale => MathF.Max(SDL_GetWindowDisplayScale(_window), 1e-3f);

    public bool HasFocus => _isHidden || Has(WindowFlags.SDL_WINDOW_INPUT_FOCUS);

    public bool IsMinimised => Has(WindowFlags.SDL_WINDOW_MINIMIZED);

    public bool IsFullScreen
    {
        get => Has(WindowFlags.SDL_WINDOW_FULLSCREEN);
        set
        {
            if (!SDL_SetWindowFullscreen(_window, value)) Log.Warning($"The window can't change its full screen mode: {SDL_GetError()}");
        }
    }

    /// <summary>The part of the window that no notch or rounded corner covers, from its lower left corner.</summary>
    public Rectangle SafeArea
    {
        get
        {
            SDL_Rect area;
            if (!SDL_GetWindowSafeArea(_window, &area)) return new Rectangle(0f, 0f, Width, Height);
            float density = PixelDensity;
            return new Rectangle(area.x * density, Height - (area.y + area.h) * density, area.w * density, area.h * density);
        }
    }

    public CursorShape Cursor
    {
        get => _cursor;
        set
        {
            if (_cursor == value) return;
            _cursor = value;
            if (value == CursorShape.Hidden)
            {
                SDL_HideCursor();
                return;
            }

            SDL_SetCursor(GetCursor(value));
            SDL_ShowCursor();
        }
    }

    public static nint FindGlFunction(string name) => SDL_GL_GetProcAddress(name);

    /// <summary>The next thing that the system has to say, if there is one.</summary>
    public bool TryRead(out SDL_Event next)
    {
        SDL_Event read;
        bool hasRead = SDL_PollEvent(&read);
        next = read;
        return hasRead;
    }

    /// <summary>Shows what has been drawn.</summary>
    public void Present() => SDL_GL_SwapWindow(_window);

    /// <summary>Has typed text told as such, and a phone show its keyboard beside the area.</summary>
    public void StartTextInput(Rectangle area)
    {
        float density = PixelDensity;
        var place = new SDL_Rect
        {
            x = (int)(area.X / density),
            y = (int)((Height - area.Top) / density),
            w = (int)(area.Width / density),
            h = (int)(area.Height / density),
        };
        SDL_SetTextInputArea(_window, &place, 0);
        SDL_StartTextInput(_window);
    }

    public void StopTextInput() => SDL_StopTextInput(_window);

    /// <inheritdoc cref="FolderDialog.Show"/>
    public void ChooseFolder(string start, Action<string?> onAnswer) => FolderDialog.Show(_window, start, onAnswer);

    public void Dispose()
    {
        foreach (nint cursor in _cursors.Values) SDL_DestroyCursor((SDL_Cursor*)cursor);
        if (_context is not null) SDL_GL_DestroyContext(_context);
        if (_window is not null) SDL_DestroyWindow(_window);
        SDL_Quit();
    }

    private bool Has(WindowFlags flag) => (SDL_GetWindowFlags(_window) & flag) != 0;

    private SDL_Cursor* GetCursor(CursorShape shape)
    {
        ref nint cursor = ref CollectionsMarshal.GetValueRefOrAddDefault(_cursors, shape, out bool isKnown);
        if (!isKnown)
        {
            cursor = (nint)SDL_CreateSystemCursor(shape switch
            {
                CursorShape.Hand => SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER,
                CursorShape.Text => SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT,
                CursorShape.Move => SDL_SystemCursor.SDL_SYSTEM_CURSOR_MOVE,
                _ => SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT,
            });
        }

        return (SDL_Cursor*)cursor;
    }

    private static void ChooseDriver(bool isHidden)
    {
        static bool Has(string variable) => Environment.GetEnvironmentVariable(variable) is not null;
        if (!OperatingSystem.IsLinux() || Has("SDL_VIDEO_DRIVER")) return;

        // Pictures need no display. Without the runtime folder the newer window system can't be there, and only complains.
        if (isHidden) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        else if (!Has("XDG_RUNTIME_DIR")) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8);
        else SDL_ResetHint(SDL_HINT_VIDEO_DRIVER);
    }

    /// <summary>Whoever has a small screen sees all of the first window, its frame included.</summary>
    private static void FitOnScreen(ref int width, ref int height)
    {
        const int titleBar = 36;
        SDL_Rect free;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &free)) return;
        width = Math.Min(width, free.w);
        height = Math.Min(height, free.h - titleBar);
    }

    private (int Width, int Height) PixelSize()
    {
        int width;
        int height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        return (width, height);
    }
}
