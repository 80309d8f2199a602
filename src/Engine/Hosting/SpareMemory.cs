using System.Runtime.InteropServices;

namespace Korvalo.Engine.Hosting;

/// <summary>
/// Memory that is free again but still counted as the program's: what loading leaves behind would otherwise stay for the whole ride.
/// </summary>
public static partial class SpareMemory
{
    /// <summary>Gives it back to the system. Takes some 20 milliseconds.</summary>
    public static void GiveBack()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = TrimNativeHeap(0);
        }
        catch (EntryPointNotFoundException)
        {
            // Only one of the C libraries has it.
        }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int TrimNativeHeap(nuint kept);
}
