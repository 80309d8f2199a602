using System.Globalization;
using Korvalo.Backend;
using Korvalo.Backend.Client;
using Korvalo.Backend.Drives;
using Korvalo.Backend.Storage;
using Korvalo.Common.Drives;
using Korvalo.Game.Online.Service;

namespace Korvalo.Game.Tests.Online;

/// <summary>What players share, for a test: a service of its own that several games may ask one after the other.</summary>
internal sealed class LocalService : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly SqliteDatabase _database;
    private readonly OnlineService _service;

    /// <param name="content">What ships for all players; one level without drives if nothing is named.</param>
    public LocalService(string? content = null)
    {
        _folder.Write("levels.json", """{ "85": 10 }""");
        _database = new SqliteDatabase(_folder.Find("online.db"));
        _service = new OnlineService(_database, new SharedContent(content ?? _folder.Path), new Postman(_folder.Find("letters")), TimeProvider.System, new Dictionary<string, string>());
    }

    /// <summary>Lets the present game ask it.</summary>
    public void Serve() => OnlineLink.Use(new LocalOnline(_service), _folder.Find(Guid.NewGuid().ToString("N", CultureInfo.InvariantCulture)));

    /// <summary>Somebody else who asks it.</summary>
    public async Task<(IOnline Online, string Id)> Join()
    {
        var other = new LocalOnline(_service);
        return (other, await other.LogInAsync(Guid.NewGuid().ToString("N", CultureInfo.InvariantCulture), create: true));
    }

    /// <summary>A drive over the first level that only stands at its ends.</summary>
    public static TrackData MakeDrive(float seconds) => new() { Time = seconds, LevelId = 85, Data = [default, new TrackDataPoint { Time = seconds }] };

    public void Dispose()
    {
        _database.DisposeAsync().AsTask().Wait();
        _folder.Dispose();
    }
}
