using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Korvalo.Engine.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Korvalo.Engine.Windowing;

/// <summary>The system's own window in which people choose a folder.</summary>
internal static unsafe class FolderDialog
{
    /// <param name="onAnswer">Called on any thread: with an empty text if nothing was chosen, with nothing if there is no such window.</param>
    public static void Show(SDL_Window* owner, string start, Action<string?> onAnswer) =>
        SDL_ShowOpenFolderDialog(&Answer, GCHandle.ToIntPtr(GCHandle.Alloc(onAnswer)), owner, start.Length > 0 ? start : null, false);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Answer(nint asked, byte** folders, int filter)
    {
        GCHandle handle = GCHandle.FromIntPtr(asked);
        var onAnswer = (Action<string?>)handle.Target!;
        handle.Free();
        if (folders is null) Log.Information($"The system has no window to choose a folder in: {SDL_GetError()}");
        onAnswer(folders is null ? null : Marshal.PtrToStringUTF8((nint)folders[0]) ?? "");
    }
}
