/*
 * Wraps another IOnline and passes calls on to it, but while IsBroken is set it turns answers of
 * CallAsync into a NoAnswerException, so that a test can act out an answer lost on its way back.
 */
using System.Text.Json;
using Korvalo.Backend.Client;

namespace Korvalo.Backend.Tests;

/// <summary>Loses answers to calls while it is broken.</summary>
/// <param name="only">Those to this function; all without one.</param>
internal sealed class BadLine(IOnline online, string? only = null) : IOnline
{
    public bool IsBroken { get; set; } = true;

    public Task CheckAsync(CancellationToken cancellation) => online.CheckAsync(cancellation);

    public Task<string> LogInAsync(string login, bool create, CancellationToken cancellation) => online.LogInAsync(login, create, cancellation);

    public void LogOut() => online.LogOut();

    public async Task<JsonElement> CallAsync(string function, JsonElement arguments, string? callId, CancellationToken cancellation)
    {
        // The call goes through before its answer is thrown away, so it has had its effect
        // although the caller sees a failure.
        JsonElement answer = await online.CallAsync(function, arguments, callId, cancellation);
        // Without a name in only, function is compared with itself, so the answers to all
        // functions are lost.
        return IsBroken && (only ?? function) == function ? throw new NoAnswerException("The line is broken.") : answer;
    }

    public Task<JsonElement> ReadAsync(string path, CancellationToken cancellation) => online.ReadAsync(path, cancellation);

    public Task WriteAsync(string path, string json, CancellationToken cancellation) => online.WriteAsync(path, json, cancellation);

    public IAsyncEnumerable<JsonElement> ListenAsync(CancellationToken cancellation) => online.ListenAsync(cancellation);
}
