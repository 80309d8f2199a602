using System.Net;
using System.Net.Http.Json;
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
        if (times == 2) Assert.Equal("done", await online.AskAsync(function, new { }));
        else await Assert.ThrowsAsync<NoAnswerException>(() => online.AskAsync(function, new { }));
        Assert.Equal(times, servers.Count);
    }

    private sealed class LostOnce(HttpRequestError loss) : HttpMessageHandler
    {
        public int Count { get; private set; }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) => ++Count == 1
            ? throw new HttpRequestException(loss)
            : Task.FromResult(new HttpResponseMessage(HttpStatusCode.OK) { Content = JsonContent.Create("done") });
    }
}
