using System.Runtime.InteropServices;

namespace Korvalo.Engine.Windowing;

/// <summary>Errors of the X server, which end a program unless it says otherwise. A broken graphics driver causes them.</summary>
internal static unsafe partial class XErrors
{
    private const string Library = "libX11.so.6";

    /// <summary>What failed then reports its failure as on any other system.</summary>
    public static void Outlive()
    {
        if (NativeLibrary.TryLoad(Library, out _)) SetErrorHandler(&Ignore);
    }

    [LibraryImport(Library, EntryPoint = "XSetErrorHandler")]
    private static partial nint SetErrorHandler(delegate* unmanaged<nint, nint, int> handler);

    [UnmanagedCallersOnly]
    private static int Ignore(nint display, nint error) => 0;
}
