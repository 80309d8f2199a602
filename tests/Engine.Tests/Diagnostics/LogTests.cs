/*
 * Checks that a warning survives an error stream that throws and still reaches Log.Recent.
 * Console.Error belongs to the whole process, so the old writer is put back whatever happens.
 */
using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Tests.Diagnostics;

public sealed class LogTests
{
    [Fact]
    public void WhoeverLogsDoesntFailForAFullDisk()
    {
        TextWriter before = Console.Error;
        Console.SetError(new FullDisk());
        try
        {
            Log.Warning("can't be saved", "the disk");
        }
        finally
        {
            Console.SetError(before);
        }

        var entries = new List<LogEntry>();
        Log.Recent.CopyTo(entries);
        // The log is shared, so the entry is sought by its subject.
        Assert.Contains(entries, static entry => entry.Subject == "the disk");
    }

    private sealed class FullDisk : StringWriter
    {
        public override void WriteLine(object? value) => throw new IOException("No space left on device");
    }
}
