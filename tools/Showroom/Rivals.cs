using Korvalo.Backend;
using Korvalo.Backend.Client;
using Korvalo.Backend.Drives;
using Korvalo.Backend.Storage;
using Korvalo.Engine.Content;
using Korvalo.Engine.Storage;
using Korvalo.Game.Online;

namespace Korvalo.Showroom;

/// <summary>Those who ship with the game, for exhibits that are saved as pictures: such worlds know nobody by themselves.</summary>
internal static class Rivals
{
    public static void Invite()
    {
        string folder = DataFolder.Find("Online");
        Directory.CreateDirectory(folder);
        var database = new SqliteDatabase(Path.Combine(folder, "online.db"));
        var service = new OnlineService(database, new SharedContent(ContentFolder.Find("online")), new Postman(Path.Combine(folder, "Letters")), TimeProvider.System, new Dictionary<string, string>());
        OnlineLink.Use(new LocalOnline(service), folder);
    }
}
