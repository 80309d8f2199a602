/*
 * Answers the engine's questions about the platform, some straight from SDL and the rest through
 * the window. Refresh copies the window's state into what the base class offers, then empties the
 * queue that ChooseFolder fills. A folder callback therefore runs inside Refresh, on its caller's
 * thread, and waits until Refresh is called.
 */
using System.Collections.Concurrent;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Windowing;
using SDL;
using static SDL.SDL3;

namespace Korvalo.Engine.Hosting;

/// <summary>The program as the owner of a window.</summary>
internal sealed unsafe class WindowedApplication(Window window) : Application
{
    /// <summary>What other windows of the system have answered since the last frame.</summary>
    private readonly ConcurrentQueue<Action> _answers = [];

    public override string RegionCode
    {
        get
        {
            using SDLPointerArray<SDL_Locale>? locales = SDL_GetPreferredLocales();
            // Only the first locale, the most preferred, is asked. One without a country, such as
            // plain "de", gives a null pointer and so ends as "" too.
            if (locales is null || locales.Count == 0) return "";
            return System.Runtime.InteropServices.Marshal.PtrToStringUTF8((nint)locales[0].country) ?? "";
        }
    }

    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public override bool IsFullScreen
    {
        get => window.IsFullScreen;
        set => window.IsFullScreen = value;
    }

    public override CursorShape Cursor
    {
        get => window.Cursor;
        set => window.Cursor = value;
    }

    public override void StartTextInput(Rectangle area) => window.StartTextInput(area);

    public override void StopTextInput() => window.StopTextInput();

    public override void ChooseFolder(string start, Action<string?> onAnswer) =>
        window.ChooseFolder(start, folder => _answers.Enqueue(() => onAnswer(folder)));

    /// <summary>Takes over size, focus and the rest from the window as it is now.</summary>
    public void Refresh()
    {
        // State comes before the answers, so that their callbacks already see the current size and
        // focus.
        Screen.Set(window.Width, window.Height, window.SafeArea, window.Scale);
        SetFocused(window.HasFocus);
        SetPaused(window.IsMinimised);
        while (_answers.TryDequeue(out Action? answer)) Callbacks.Raise(answer);
    }

    /// <summary>
    /// The link must be absolute, as AbsoluteUri throws on a relative one.
    /// </summary>
    protected override bool Open(Uri link) => SDL_OpenURL(link.AbsoluteUri);
}
