/*
 * Tests how RemoteOnline copes with lost connections and senseless answers, without a network.
 * Each test hands it a message handler in place of real servers: LostOnce fails the first request
 * and answers later ones, Says gives the same text to every request. The handlers count requests
 * or bytes read, and the tests check these counts besides the result, as a needless repeat or an
 * endless read wouldn't show otherwise.
 */
using System.Net;
using System.Net.Http.Json;
using System.Text;
using System.Text.Json;
using Korvalo.Backend.Client;
using Xunit;

namespace Korvalo.Backend.Tests;

public class RemoteTests
{
    /// <summary>Another server answers when one is gone, but a code that may have been used up isn't sent twice.</summary>
    [Theory]
    [InlineData("addFriend", HttpRequestError.ResponseEnded, 2)]
    [InlineData("getCustomId", HttpRequestError.ResponseEnded, 1)]
    [InlineData("addFriend", HttpRequestError.NameResolutionError, 1)]
    public async Task NobodyNoticesThatAServerIsReplaced(string function, HttpRequestError loss, int times)
    {
        using var servers = new LostOnce(loss);
        var online = new RemoteOnline(new Uri("http://127.0.0.1"), servers);
        // LostOnce fails only the first request, so an answer proves a second one, and a
        // NoAnswerException with a count of 1 proves that none followed.
        if (times == 2) Assert.Equal("done", await online.AskAsync(function, new { }));
        else await Assert.ThrowsAsync<NoAnswerException>(() => online.AskAsync(function, new { }));
        Assert.Equal(times, servers.Count);
    }

    /// <summary>A server that means harm, or a hotel's page in its place, fills no memory and ends no listening.</summary>
    [Theory]
    [InlineData("data: <html>\n\n", 1)]
    [InlineData("data: [[[[[[[[[[[[[[[[", 2_000_000)]
    public async Task WhatNoServerWouldSayCountsAsNoAnswer(string piece, int times)
    {
        using var server = new Says(string.Concat(Enumerable.Repeat(piece, times)));
        var online = new RemoteOnline(new Uri("http://127.0.0.1"), server);
        await Assert.ThrowsAsync<NoAnswerException>(async () =>
        {
            // A node that gets through fails the test, as the exception of Assert.Fail isn't the
            // expected NoAnswerException.
            await foreach (JsonElement node in online.ListenAsync(CancellationToken.None)) Assert.Fail($"{node}");
        });
        // The long text has more than 20 million bytes, so reading it to its end would break the
        // upper bound. The lower one shows that the answer was read at all.
        Assert.InRange(server.Said, 1, 20_000_000);
        await Assert.ThrowsAsync<NoAnswerException>(() => online.ReadAsync("Stats/Settings"));
        // This is a new answer with a count of its own. The range starts at 0, so refusing it
        // without reading its body is allowed too.
        Assert.InRange(server.Said, 0, 20_000_000);
    }

    private sealed class Says(string text) : HttpMessageHandler
    {
        private Mouth? _mouth;

        /// <summary>Bytes of the last answer that somebody has listened to.</summary>
        public long Said => _mouth!.Said;

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            Task.FromResult(new HttpResponseMessage(HttpStatusCode.OK) { Content = new StreamContent(_mouth = new Mouth(text)) });

        private sealed class Mouth(string text) : MemoryStream(Encoding.UTF8.GetBytes(text))
        {
            public long Said { get; private set; }

            public override async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default)
            {
                // At the end of the text this returns 0, which leaves the count as it is.
                int count = await base.ReadAsync(buffer, cancellationToken);
                Said += count;
                return count;
            }
        }
    }

    private sealed class LostOnce(HttpRequestError loss) : HttpMessageHandler
    {
        public int Count { get; private set; }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) => ++Count == 1
            ? throw new HttpRequestException(loss)
            : Task.FromResult(new HttpResponseMessage(HttpStatusCode.OK) { Content = JsonContent.Create("done") });
    }
}
