namespace Korvalo.Engine.Tests;

/// <summary>Watches the memory that frames take.</summary>
internal static class Steady
{
    private const int Frames = 50;
    private const int Tries = 20;

    /// <summary>
    /// Fails unless a row of frames goes by without any allocation. The first rows don't count: lists still grow, and the
    /// runtime takes a little itself while it recompiles what runs often.
    /// </summary>
    public static void AllocatesNothing(Action frame)
    {
        long allocated = 0;
        for (int i = 0; i < Tries; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int j = 0; j < Frames; j++) frame();
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            if (allocated == 0) return;
        }

        Assert.Fail($"{Frames} frames still allocate {allocated} bytes.");
    }
}
