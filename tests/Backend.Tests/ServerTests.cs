/*
 * Starts the built server as a program of its own and talks to it over HTTP: nonsense first, then
 * a login whose key opens the other calls, and a stop while a listener is still connected.
 */
using System.Net;
using System.Net.Http.Json;
using Korvalo.Load;
using Xunit;

namespace Korvalo.Backend.Tests;

public class ServerTests
{
    /// <summary>
    /// Five steps up lead from the folder of the running tests to that of the repository. The
    /// server must have been built as Release before, whatever the tests were built as.
    /// </summary>
    private static readonly string Program = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../../src/Server/bin/Release/net10.0/Korvalo.Server.dll"));

    [Fact]
    public async Task AProxyLetsFriendsThroughNonsenseIsNoErrorAndAStopIsQuick()
    {
        using var servers = new Servers(Program, count: 1);
        await servers.WaitUntilReadyAsync();
        using var http = new HttpClient { BaseAddress = servers.Addresses[0] };
        foreach (string nonsense in (string[])["", "null", "{", """{"login":null}""", """{"login":"\\ud800"}"""])
        {
            Assert.Equal(HttpStatusCode.BadRequest, (await http.PostAsync("login", new StringContent(nonsense))).StatusCode);
        }

        HttpResponseMessage entered = await http.PostAsJsonAsync("login", new { login = "0123456789ABCDEF", create = true });
        Session session = (await entered.Content.ReadFromJsonAsync<Session>())!;
        // Returning at the headers matters, since a GetAsync that waits for the whole body would
        // hang on a stream that stays open. The answer is disposed only after the stop below, so
        // somebody is listening then.
        http.DefaultRequestHeaders.Authorization = new("Bearer", session.Key);
        using HttpResponseMessage friends = await http.GetAsync("friends", HttpCompletionOption.ResponseHeadersRead);
        Assert.Equal("no", friends.Headers.GetValues("X-Accel-Buffering").Single());
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, (await http.PutAsync("data/Drives/1", new ByteArrayContent(new byte[600 * 1024]))).StatusCode);

        // Nobody who listens keeps it from stopping.
        Assert.True(servers.All[0].Stop(TimeSpan.FromSeconds(10)));
    }
}
