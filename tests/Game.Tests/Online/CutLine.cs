/*
 * Stands between the game and the real way to the service so that tests can break it. Most calls
 * go through Way, which throws while the line is cut, and a running ListenAsync is ended by the
 * token that the cut cancels. Lie and Delay change only what CallAsync returns and when.
 */
using System.Runtime.CompilerServices;
using System.Text.Json;
using Korvalo.Backend.Client;

namespace Korvalo.Game.Tests.Online;

/// <summary>A way to the service that can be cut. Then nothing gets through, and those who listen notice it.</summary>
internal sealed class CutLine(IOnline online) : IOnline
{
    private CancellationTokenSource _cut = new();

    public bool IsCut
    {
        get => _cut.IsCancellationRequested;
        set
        {
            // A cancelled source can't be used again, so mending the line needs a new one.
            // Listeners that hold the old token still see the cut.
            if (value) _cut.Cancel();
            else _cut = new CancellationTokenSource();
        }
    }

    /// <summary>What somebody who isn't the service answers to each call.</summary>
    public string? Lie { get; set; }

    /// <summary>Answers to calls wait for it.</summary>
    public Task Delay { get; set; } = Task.CompletedTask;

    public Task CheckAsync(CancellationToken cancellation) => Way.CheckAsync(cancellation);

    public Task<string> LogInAsync(string login, bool create, CancellationToken cancellation) => Way.LogInAsync(login, create, cancellation);

    /// <summary>
    /// Goes past the cut, so logging out works without a line.
    /// </summary>
    public void LogOut() => online.LogOut();

    public async Task<JsonElement> CallAsync(string function, JsonElement arguments, string? callId, CancellationToken cancellation)
    {
        // A lie is given even while the line is cut, because Way isn't read then. It has to be
        // valid JSON, or Parse throws.
        JsonElement answer = Lie is null ? await Way.CallAsync(function, arguments, callId, cancellation) : JsonElement.Parse(Lie);
        await Delay;
        return answer;
    }

    public Task<JsonElement> ReadAsync(string path, CancellationToken cancellation) => Way.ReadAsync(path, cancellation);

    public Task WriteAsync(string path, string json, CancellationToken cancellation) => Way.WriteAsync(path, json, cancellation);

    public async IAsyncEnumerable<JsonElement> ListenAsync([EnumeratorCancellation] CancellationToken cancellation)
    {
        // The line may be whole again before its listener notices.
        CancellationToken cut = _cut.Token;
        using var end = CancellationTokenSource.CreateLinkedTokenSource(cancellation, cut);
        await using IAsyncEnumerator<JsonElement> nodes = Way.ListenAsync(end.Token).GetAsyncEnumerator(end.Token);
        // Only the wait for the next node is inside the try, since C# allows no yield return in a
        // try block with a catch. A cancellation by the caller alone isn't translated and leaves
        // as it is.
        while (true)
        {
            try
            {
                if (!await nodes.MoveNextAsync()) yield break;
            }
            catch (OperationCanceledException) when (cut.IsCancellationRequested)
            {
                throw new NoAnswerException("The line was cut.");
            }

            yield return nodes.Current;
        }
    }

    private IOnline Way => IsCut ? throw new NoAnswerException("The line is cut.") : online;
}
