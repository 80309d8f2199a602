/*
 * Sends plain HTTP requests to a server and returns status and text, so that a refusal can be
 * looked at rather than caught. EnterAsync logs in and keeps the key and id it gets, while Outside
 * makes one that has neither. CallAsync and ReadAsync only shape a request for SendAsync, which
 * adds the network and, if there is one, the key.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Text;
using System.Text.Json;
using Korvalo.Backend;

namespace Korvalo.Load;

/// <summary>Somebody who asks a server for whatever he likes, from whatever network he likes.</summary>
internal sealed class Stranger
{
    /// <summary>
    /// Shared by all strangers: beyond 200 connections to a server, further requests wait here and
    /// not at the server.
    /// </summary>
    private static readonly HttpClient Http = new(new SocketsHttpHandler { MaxConnectionsPerServer = 200 });

    private readonly Uri _server;
    private readonly string _network;
    private string? _key;

    private Stranger(Uri server, string network) => (_server, _network) = (server, network);

    public string Id { get; private set; } = "";

    /// <summary>
    /// Null until EnterAsync has stored a key, so the login itself goes out without this header, as
    /// does all that an outsider sends.
    /// </summary>
    public AuthenticationHeaderValue? Authorization => _key is null ? null : new("Bearer", _key);

    /// <param name="network">A server believes it, since a proxy on its own machine might say so.</param>
    public static async Task<Stranger> EnterAsync(Uri server, string network, string? login = null)
    {
        var stranger = new Stranger(server, network);
        (HttpStatusCode status, string answer) = await stranger.SendAsync(
            HttpMethod.Post, "login", JsonSerializer.Serialize(new { login = login ?? Guid.NewGuid().ToString("N"), create = true }));
        // Whoever gets a Stranger from here has a key; a refused login ends with the server's
        // status and text in the exception.
        if (status != HttpStatusCode.OK) throw new InvalidOperationException($"Nobody was let in: {(int)status} {answer}");
        Session session = JsonSerializer.Deserialize<Session>(answer, JsonSerializerOptions.Web)!;
        (stranger._key, stranger.Id) = (session.Key, session.Player);
        return stranger;
    }

    public static Stranger Outside(Uri server, string network) => new(server, network);

    public Task<(HttpStatusCode Status, string Answer)> CallAsync(string function, object arguments, string? callId = null) =>
        SendAsync(HttpMethod.Post, $"call/{function}", JsonSerializer.Serialize(arguments), callId);

    public async Task<(HttpStatusCode Status, string Answer)> SendAsync(HttpMethod method, string path, string? body, string? callId = null)
    {
        // Paths are relative to the server's address, such as "login" or "call/addFriend"; one
        // with a leading slash would replace the path of that address.
        using var request = new HttpRequestMessage(method, new Uri(_server, path));
        if (body is not null) request.Content = new StringContent(body, Encoding.UTF8, "application/json");
        request.Headers.Add("X-Forwarded-For", _network);
        request.Headers.Authorization = Authorization;
        if (callId is not null) request.Headers.Add("Call-Id", callId);
        using HttpResponseMessage answer = await Http.SendAsync(request);
        return (answer.StatusCode, await answer.Content.ReadAsStringAsync());
    }

    /// <summary>
    /// Only the text is kept, and text that isn't JSON throws a JsonException. Use SendAsync where
    /// the status matters.
    /// </summary>
    public async Task<JsonElement> ReadAsync(string path) => JsonElement.Parse((await SendAsync(HttpMethod.Get, $"data/{path}", null)).Answer);
}
