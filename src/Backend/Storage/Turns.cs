namespace Korvalo.Backend.Storage;

/// <summary>
/// Lets works about the same player come one after the other. The database does so too, but there each one that waits holds a connection, and a
/// crowd that wants something of one player would leave none for anybody else.
/// </summary>
internal sealed class Turns
{
    private readonly Dictionary<string, Task> _last = [];

    /// <summary>Waits until all who came before and are about one of these players are done.</summary>
    /// <returns>Called when this one is done, too.</returns>
    public async Task<Action> WaitAsync(params string[] players)
    {
        var done = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Task[] earlier;

        // Whoever comes stands in all queues at once, so no two can wait for each other.
        lock (_last)
        {
            earlier = [.. players.Select(player => _last.GetValueOrDefault(player, Task.CompletedTask))];
            foreach (string player in players) _last[player] = done.Task;
        }

        await Task.WhenAll(earlier);
        return () =>
        {
            lock (_last)
            {
                foreach (string player in players)
                {
                    if (_last.GetValueOrDefault(player) == done.Task) _last.Remove(player);
                }
            }

            done.SetResult();
        };
    }
}
