using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Storage;

/// <summary>
/// The right to write something that one process has at a time. It ends with the process, however that ends.
/// </summary>
public sealed class FileClaim : IDisposable
{
    private const int RetryMilliseconds = 50;

    /// <summary>What the systems call a file that somebody else holds: Linux, macOS, and twice Windows.</summary>
    private static readonly int[] HeldErrors = [11, 35, 32, 33];

    private readonly FileStream? _held;

    private FileClaim(FileStream? held) => _held = held;

    /// <summary>Takes the right, or answers null if another process keeps it all the while.</summary>
    /// <param name="path">An empty file that marks it, and stays when it is given back.</param>
    /// <param name="patience">How long to wait for somebody who is about to end.</param>
    public static FileClaim? TryTake(string path, TimeSpan patience)
    {
        long end = Environment.TickCount64 + (long)patience.TotalMilliseconds;
        while (true)
        {
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
                return new FileClaim(new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
            }
            catch (IOException exception) when (HeldErrors.Contains(exception.HResult & 0xFFFF))
            {
                if (Environment.TickCount64 >= end) return null;
                Thread.Sleep(RetryMilliseconds);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"Whether another process writes here can't be found out, so it is taken that none does. {exception.Message}", path);
                return new FileClaim(null);
            }
        }
    }

    public void Dispose() => _held?.Dispose();
}
