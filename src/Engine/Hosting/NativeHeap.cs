using System.Runtime.InteropServices;

namespace Korvalo.Engine.Hosting;

/// <summary>The memory that drivers and other native libraries take.</summary>
public static partial class NativeHeap
{
    private const int OwnBlockThreshold = -3;
    private const int TrimThreshold = -1;
    private const int MostHeaps = -8;

    /// <summary>
    /// In bytes: pictures are larger, and go back to the system at once. What drivers take and free in each frame is smaller, and must not
    /// cost a call of the system.
    /// </summary>
    private const int LargeBlock = 1_000_000;

    /// <summary>
    /// So many free bytes may wait at a heap's end for the next frame. A driver that draws without a graphics card takes and frees several
    /// million in each: with a reserve of one million, that cost 200 spectators 8 milliseconds.
    /// </summary>
    private const int Reserve = 16_000_000;

    /// <summary>
    /// Call it before other threads begin. Linux gives nearly each of them a heap of its own, and puts large pictures among small things: the
    /// holes that these leave would add up from level to level.
    /// </summary>
    public static void KeepWhole()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = SetOption(MostHeaps, 2);
            _ = SetOption(OwnBlockThreshold, LargeBlock);
            _ = SetOption(TrimThreshold, Reserve);
        }
        catch (EntryPointNotFoundException)
        {
            // Only the usual C library has this habit, and the means against it.
        }
    }

    /// <summary>Gives the system back what lies free between things in use. It takes some 5 milliseconds.</summary>
    public static void GiveBack()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = Trim(0);
        }
        catch (EntryPointNotFoundException)
        {
            // As above.
        }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint reserve);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
