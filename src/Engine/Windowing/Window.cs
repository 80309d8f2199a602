using SDL;
using static SDL.SDL3;

namespace Korvalo.Engine.Windowing;

/// <summary>The native window with its OpenGL 3.3 context. Sizes are in pixels of the picture.</summary>
public sealed unsafe class Window : IDisposable
{
    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _context;

    /// <param name="isHidden">A hidden window only draws into pictures.</param>
    public Window(string title, int width, int height, bool isHidden = false)
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO | SDL_InitFlags.SDL_INIT_GAMEPAD | SDL_InitFlags.SDL_INIT_HAPTIC)) throw Failure("No display could be opened");

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);

        SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (isHidden) flags |= SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        _window = SDL_CreateWindow(title, width, height, flags);
        if (_window is null) throw Failure("No window could be opened");

        _context = SDL_GL_CreateContext(_window);
        if (_context is null) throw Failure("The graphics driver gives no OpenGL 3.3");
        SDL_GL_SetSwapInterval(0);
    }

    /// <summary>Hears every event of the system, in order, during <see cref="ReadEvents"/>.</summary>
    public event Action<SDL_Event>? EventRead;

    /// <summary>True once the player has asked to close it.</summary>
    public bool IsClosing { get; set; }

    public int Width => PixelSize().Width;

    public int Height => PixelSize().Height;

    /// <summary>Pixels of the picture for each unit in which the mouse is measured.</summary>
    public float PixelDensity => SDL_GetWindowPixelDensity(_window);

    internal SDL_Window* Handle => _window;

    public void ReadEvents()
    {
        SDL_Event read;
        while (SDL_PollEvent(&read))
        {
            if (read.Type is SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED) IsClosing = true;
            EventRead?.Invoke(read);
        }
    }

    /// <summary>Shows what has been drawn.</summary>
    public void Present() => SDL_GL_SwapWindow(_window);

    public static nint FindGlFunction(string name) => SDL_GL_GetProcAddress(name);

    public void Dispose()
    {
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_window);
        SDL_Quit();
    }

    private static InvalidOperationException Failure(string what) => new($"{what}: {SDL_GetError()}");

    private (int Width, int Height) PixelSize()
    {
        int width;
        int height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        return (width, height);
    }
}
