/*
 * Sends input to the game's window through a connection of its own to the X server. The
 * constructor finds the window by SDL and gives it the focus, without which keys would go
 * elsewhere. Most calls follow one path: send the event, let XSync make the server handle it, then
 * pump SDL's events until the expected one is queued. They leave it in the queue, so the game
 * still reads it in its next frame.
 */
using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Korvalo.Tour.Tests;

/// <summary>
/// Presses keys and moves the mouse by the X server, which treats them like real ones. Each call ends when the window has been told,
/// so that the machine's speed plays no part.
/// </summary>
internal sealed unsafe partial class PlayersHands : IDisposable
{
    private const string X11 = "libX11.so.6";
    private const string Testing = "libXtst.so.6";
    private const uint LeftButton = 1;
    private const double PatienceInSeconds = 20d;

    private readonly nint _display;
    private readonly nint _window;
    /// <summary>
    /// The keys that are down, by name, so that Dispose can let go of them.
    /// </summary>
    private readonly HashSet<string> _held = [];

    /// <summary>Turns to the game's window, wherever it is and whatever lies over it.</summary>
    public PlayersHands()
    {
        // Null takes the display that the DISPLAY variable names.
        _display = XOpenDisplay(null);
        if (_display == 0) throw new InvalidOperationException("The X server can't be reached.");
        using SDLOpaquePointerArray<SDL_Window>? windows = SDL_GetWindows();
        // The property is missing when SDL draws through something other than X, such as Wayland;
        // the default 0 then leads to the exception below.
        _window = (nint)SDL_GetNumberProperty(SDL_GetWindowProperties(windows![0]), SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        if (_window == 0) throw new InvalidOperationException("The game's window is none of the X server's.");

        // The mouse lies where the player before has left it.
        XTestFakeMotionEvent(_display, -1, XDisplayWidth(_display, 0) - 1, XDisplayHeight(_display, 0) - 1, 0);

        const int revertToParent = 2;
        XRaiseWindow(_display, _window);
        XSetInputFocus(_display, _window, revertToParent, 0);
        XSync(_display, 0);
        Await(() => SDL_GetKeyboardFocus() is not null, "the focus");
    }

    /// <param name="key">By its name in X, such as "w" or "Escape".</param>
    public void Hold(string key, bool isDown)
    {
        // A key that is already as wanted sends nothing, so there is no news to wait for either.
        if (!(isDown ? _held.Add(key) : _held.Remove(key))) return;
        // X goes from a name to a symbol and from there to the key that bears it on the current
        // layout.
        XTestFakeKeyEvent(_display, XKeysymToKeycode(_display, XStringToKeysym(key)), isDown ? 1 : 0, 0);
        Await(isDown ? SDL_EventType.SDL_EVENT_KEY_DOWN : SDL_EventType.SDL_EVENT_KEY_UP, $"the key \"{key}\"");
    }

    /// <param name="place">In the window, from its upper left corner.</param>
    public void MoveTo(Vector2 place)
    {
        // The fake motion needs a place on the screen. With the window at (100, 50), the place
        // (10.9, 20.2) loses its fractions and becomes (110, 70).
        XTranslateCoordinates(_display, _window, XDefaultRootWindow(_display), (int)place.X, (int)place.Y, out int x, out int y, out _);
        XTestFakeMotionEvent(_display, -1, x, y, 0);
        // Waits for the X server only, since a mouse that already lies there brings no motion
        // event.
        XSync(_display, 0);
    }

    public void HoldMouse(bool isDown)
    {
        // Acts wherever the mouse lies, so MoveTo comes first.
        XTestFakeButtonEvent(_display, LeftButton, isDown ? 1 : 0, 0);
        Await(isDown ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, "the mouse");
    }

    /// <summary>By one notch.</summary>
    public void TurnWheel(bool isDown)
    {
        // X knows the wheel as buttons 4 and 5, and a notch as one press and release.
        const uint wheelUp = 4, wheelDown = 5;
        uint notch = isDown ? wheelDown : wheelUp;
        XTestFakeButtonEvent(_display, notch, 1, 0);
        XTestFakeButtonEvent(_display, notch, 0, 0);
        Await(SDL_EventType.SDL_EVENT_MOUSE_WHEEL, "the wheel");
    }

    /// <summary>As by the cross in the window's corner.</summary>
    public void CloseWindow()
    {
        const int clientMessage = 33;
        // An XEvent has the room of 24 longs. On 64 bits each field of a client message fills one
        // slot, padding included: the type is 0, the window 4, the message type 5, the format 6,
        // and the data begin at 7.
        nint* message = stackalloc nint[24];
        new Span<nint>(message, 24).Clear();
        message[0] = clientMessage;
        message[4] = _window;
        message[5] = XInternAtom(_display, "WM_PROTOCOLS", 0);
        message[6] = 32;
        message[7] = XInternAtom(_display, "WM_DELETE_WINDOW", 0);
        XSendEvent(_display, _window, 0, 0, message);
        Await(SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED, "the window's end");
    }

    public void Dispose()
    {
        // The X server outlives this connection and would keep the keys down for the next player.
        foreach (string key in _held.ToArray()) XTestFakeKeyEvent(_display, XKeysymToKeycode(_display, XStringToKeysym(key)), 0, 0);
        XSync(_display, 0);
        XCloseDisplay(_display);
    }

    private void Await(SDL_EventType news, string what)
    {
        XSync(_display, 0);
        // SDL_HasEvent only looks and takes nothing out.
        Await(() => SDL_HasEvent((uint)news), what);
    }

    /// <summary>The window gathers its news, but the game only reads them in its next frame.</summary>
    private static void Await(Func<bool> hasCome, string what)
    {
        var waiting = Stopwatch.StartNew();
        while (true)
        {
            SDL_PumpEvents();
            // Asked before the clock, so that news already there never counts as late.
            if (hasCome()) return;
            if (waiting.Elapsed.TotalSeconds > PatienceInSeconds) throw new TimeoutException($"The window never heard of {what}.");
            Thread.Sleep(1);
        }
    }

    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport(X11)]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport(X11)]
    private static partial int XSync(nint display, int discard);

    [LibraryImport(X11)]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport(X11)]
    private static partial int XDisplayWidth(nint display, int screen);

    [LibraryImport(X11)]
    private static partial int XDisplayHeight(nint display, int screen);

    [LibraryImport(X11)]
    private static partial int XRaiseWindow(nint display, nint window);

    [LibraryImport(X11)]
    private static partial int XSetInputFocus(nint display, nint window, int revertTo, nint time);

    [LibraryImport(X11)]
    private static partial int XTranslateCoordinates(nint display, nint from, nint to, int fromX, int fromY, out int x, out int y, out nint child);

    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XStringToKeysym(string name);

    [LibraryImport(X11)]
    private static partial byte XKeysymToKeycode(nint display, nint symbol);

    /// <summary>
    /// With an empty mask the event goes to the client that made the window.
    /// </summary>
    [LibraryImport(X11)]
    private static partial int XSendEvent(nint display, nint window, int propagate, nint mask, nint* message);

    [LibraryImport(Testing)]
    private static partial int XTestFakeKeyEvent(nint display, uint key, int isDown, nuint delay);

    [LibraryImport(Testing)]
    private static partial int XTestFakeButtonEvent(nint display, uint button, int isDown, nuint delay);

    /// <summary>
    /// A screen of -1 means the one that the pointer is on.
    /// </summary>
    [LibraryImport(Testing)]
    private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);
}
