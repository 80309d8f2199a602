using System.Reflection.Metadata;
using Korvalo.Showroom;

[assembly: MetadataUpdateHandler(typeof(LiveCode))]

namespace Korvalo.Showroom;

/// <summary>Knows when "dotnet watch" has put changed code into the running program.</summary>
internal static class LiveCode
{
    private static int _changes;

    /// <summary>Answers each change once.</summary>
    public static bool TakeChange() => Interlocked.Exchange(ref _changes, 0) > 0;

    internal static void UpdateApplication(Type[]? types) => Interlocked.Increment(ref _changes);
}
