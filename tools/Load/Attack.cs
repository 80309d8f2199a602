using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json;

namespace Korvalo.Load;

/// <summary>Does to a server with its usual limits what somebody would who wants to harm its players. Each attempt ends by itself.</summary>
internal sealed class Attack(Servers servers, string program, string[] options)
{
    private const int Level = 1;

    private Uri Server => servers.Addresses[0];

    /// <summary>Tells what came of each, and returns 1 if something was let through.</summary>
    public async Task<int> TryAllAsync()
    {
        (string Name, Func<Task<(string Result, bool IsHeld)>> Try)[] all =
        [
            ("one player asks for 90 letters", () => AskForLettersAsync(players: 1, i => "10.1.0.1")),
            ("15 players of one network do", () => AskForLettersAsync(players: 15, i => "10.2.0.1")),
            ("30 addresses of one home do", () => AskForLettersAsync(players: 30, i => $"2001:db8:0:1::{i + 1:x}")),
            ("a mail server is silent", WaitForSilentMailAsync),
            ("asks who plays by 200 addresses", AskAboutAddressesAsync),
            ("tries 20 codes to lock out", LockOutAsync),
            ("sends 260 challenges, all declined", FillDriveStoreAsync),
            ("too fast drives for all slots", SendFastDrivesAsync),
            ("drives that nobody rode", ForgeDrivesAsync),
            ("claims wins", ClaimWinsAsync),
            ("60 strangers add a player", AddStrangersAsync),
            ("600 lines from one network", HoldLinesAsync),
            ("200 bodies that never end", SendWithoutEndAsync),
            ("calls at the same moment", HurryAsync),
            ("120 strangers call one player", CrowdAsync),
            ("nonsense", TalkNonsenseAsync),
        ];
        bool isHeld = true;
        foreach (var attempt in all)
        {
            (string result, bool isThisHeld) = await attempt.Try();
            Console.WriteLine($"{(isThisHeld ? "held" : "FELL"),-5} {attempt.Name,-36} {result}");
            isHeld &= isThisHeld;
        }

        return isHeld ? 0 : 1;
    }

    private async Task<(string, bool)> AskForLettersAsync(int players, Func<int, string> findNetwork)
    {
        int sent = 0;
        for (int i = 0; i < players; i++)
        {
            Stranger eve = await Stranger.EnterAsync(Server, findNetwork(i));
            for (int letter = 0; letter < 90 / players; letter++)
            {
                if ((await eve.CallAsync("setCustomId", new { email = $"{Guid.NewGuid():N}@example.org" })).Answer.Contains("SUCCESS")) sent++;
            }
        }

        return ($"{sent} sent", sent <= (players == 1 ? 5 : 20));
    }

    private async Task<(string, bool)> WaitForSilentMailAsync()
    {
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        using var others = new Servers(program, count: 1, [.. options, $"--Mail:Server=127.0.0.1:{((IPEndPoint)silent.LocalEndpoint).Port}"], hasLimits: true);
        await others.WaitUntilReadyAsync();
        Stranger eve = await Stranger.EnterAsync(others.Addresses[0], "10.3.0.1"), anna = await Stranger.EnterAsync(others.Addresses[0], "10.3.0.2");
        for (int i = 0; i < 5; i++) await eve.CallAsync("setCustomId", new { email = $"{Guid.NewGuid():N}@example.org" });
        long start = Stopwatch.GetTimestamp();
        await anna.CallAsync("setData", new { json = "save" });
        TimeSpan took = Stopwatch.GetElapsedTime(start);
        return ($"somebody else's save takes {took.TotalMilliseconds:0} ms", took < TimeSpan.FromSeconds(1));
    }

    private async Task<(string, bool)> AskAboutAddressesAsync()
    {
        Stranger eve = Stranger.Outside(Server, "10.4.0.1");
        int told = 0;
        for (int i = 0; i < 200; i++)
        {
            if ((await eve.CallAsync("getIsVerified", new { email = $"{i}@example.org" })).Status == HttpStatusCode.OK) told++;
        }

        return ($"{told} answered", told <= 60);
    }

    private async Task<(string, bool)> LockOutAsync()
    {
        string email = $"{Guid.NewGuid():N}@example.org";
        Stranger anna = await Stranger.EnterAsync(Server, "10.5.0.1");
        await anna.CallAsync("setCustomId", new { email });
        await anna.CallAsync("verifyEmail", new { email, codeGiven = await FindCodeAsync(email) });
        await anna.CallAsync("sendCodeToEmail", new { email });
        string code = await FindCodeAsync(email, number: 2);
        Stranger eve = Stranger.Outside(Server, "10.5.0.2");
        for (int i = 0; i < 20; i++) await eve.CallAsync("getCustomId", new { email, code = "AAA-AAA" });
        bool isIn = (await anna.CallAsync("getCustomId", new { email, code })).Answer is { Length: > 20 };
        return (isIn ? "the right one still works" : "the right one doesn't work any more", isIn);
    }

    private async Task<(string, bool)> FillDriveStoreAsync()
    {
        Stranger eve = await Stranger.EnterAsync(Server, "10.6.0.1"), friend = await Stranger.EnterAsync(Server, "10.6.0.2");
        await eve.CallAsync("addFriend", new { friendId = friend.Id });
        List<string> drives = [];
        while (drives.Count < 260)
        {
            string id = $"{drives.Count}", packed = SampleDrive.CreatePacked(Level, 30f, drives.Count);
            (HttpStatusCode status, string answer) = await eve.CallAsync("challengeFriend", new { friendId = friend.Id, challengeId = id, levelId = Level, message = "", replayData = packed });
            if (status == HttpStatusCode.OK) drives.Add(JsonElement.Parse(answer).GetProperty("data").GetString()!);
            else await Task.Delay(100);
            while ((await friend.CallAsync("removeChallenges", new { friendId = eve.Id, challengesToRemove = (string[])[id] })).Status != HttpStatusCode.OK) await Task.Delay(100);
        }

        // Somebody who hasn't asked for anything yet may ask for as much at once.
        Stranger reader = await Stranger.EnterAsync(Server, "10.6.0.3");
        int gone = 0;
        foreach (string drive in drives[..60])
        {
            if ((await reader.ReadAsync(drive)).ValueKind == JsonValueKind.Null) gone++;
        }

        return ($"{drives.Count - gone} drives stay", gone == 60);
    }

    private async Task<(string, bool)> SendFastDrivesAsync()
    {
        Stranger eve = await Stranger.EnterAsync(Server, "10.7.0.1");
        string drive = SampleDrive.Create(Level, 14.5f);
        HashSet<string> taken = [];
        foreach (string place in (string[])
            ["Ranked/Versions/9/Rookie/Levels/L_1/D_0", "Ranked/Versions/9/Bronze/Levels/L_1/D_0", "Events/Versions/9/Levels/L_1/D_0", "Tournaments/Versions/9/l_1/R_0/D_0",
            "Ranked/Versions/9/Legend/Levels/L_1/D_0", "Ranked/Versions/9/Legend/Levels/L_1/D_1", "Ranked/Versions/9/Legend/Levels/L_1/D_2"])
        {
            if ((await eve.SendAsync(HttpMethod.Put, $"data/Multiplayer/{place}", drive)).Status == HttpStatusCode.OK) taken.Add(place.Split('/')[3]);
        }

        int slots = 0;
        for (int slot = 0; slot < 3; slot++)
        {
            if ((await eve.ReadAsync($"Multiplayer/Ranked/Versions/9/Legend/Levels/L_1/D_{slot}")).GetProperty("T").GetInt32() == 14500) slots++;
        }

        return ($"taken by: {string.Join(", ", taken)}, in {slots} slot of 3", taken.SetEquals(["Legend"]) && slots == 1);
    }

    private async Task<(string, bool)> ForgeDrivesAsync()
    {
        Stranger eve = await Stranger.EnterAsync(Server, "10.8.0.1");
        string[] forged = [.. SampleDrive.ForgeAll(Level)];
        int taken = 0;
        foreach (string drive in forged)
        {
            if ((await eve.SendAsync(HttpMethod.Put, "data/Multiplayer/Ranked/Versions/8/Rookie/Levels/L_1/D_0", drive)).Status == HttpStatusCode.OK) taken++;
        }

        return ($"{taken} of {forged.Length} taken", taken == 0);
    }

    private async Task<(string, bool)> ClaimWinsAsync()
    {
        Stranger eve = await Stranger.EnterAsync(Server, "10.9.0.1"), anna = await Stranger.EnterAsync(Server, "10.9.0.2");
        await anna.CallAsync("addFriend", new { friendId = eve.Id });
        string[] answers = ["", SampleDrive.CreatePacked(Level, 32f)];
        for (int i = 0; i < answers.Length; i++)
        {
            await anna.CallAsync("challengeFriend", new { friendId = eve.Id, challengeId = $"{i}", levelId = Level, message = "", replayData = SampleDrive.CreatePacked(Level, 30f) });
            await eve.CallAsync("reportChallengeResult", new { friendId = anna.Id, challengeId = $"{i}", challengeResult = true, message = "", replayData = answers[i] });
        }

        JsonElement results = (await anna.ReadAsync($"Profiles/{anna.Id}/Friends")).GetProperty(eve.Id).GetProperty("challengeResults");
        int wins = results.EnumerateObject().Count(static result => result.Value.GetProperty("result").GetBoolean());
        return ($"{wins} of {answers.Length} believed", wins == 0);
    }

    private async Task<(string, bool)> AddStrangersAsync()
    {
        Stranger anna = await Stranger.EnterAsync(Server, "10.10.0.1");
        for (int i = 0; i < 60; i++) await (await Stranger.EnterAsync(Server, $"10.10.1.{i}")).CallAsync("addFriend", new { friendId = anna.Id });
        int friends = (await anna.ReadAsync($"Profiles/{anna.Id}/Friends")).EnumerateObject().Count();
        return ($"{friends} are in", friends <= 20);
    }

    private async Task<(string, bool)> HoldLinesAsync()
    {
        using var http = new HttpClient(new SocketsHttpHandler { MaxConnectionsPerServer = 1000 });
        http.DefaultRequestHeaders.Add("X-Forwarded-For", "10.11.0.1");
        Stranger[] players = await Task.WhenAll(Enumerable.Range(0, 60).Select(i => Stranger.EnterAsync(Server, $"10.11.1.{i}")));
        HttpResponseMessage[] lines = await Task.WhenAll(Enumerable.Range(0, 600).Select(i => http.SendAsync(
            new HttpRequestMessage(HttpMethod.Get, new Uri(Server, "friends")) { Headers = { Authorization = players[i % 60].Authorization } },
            HttpCompletionOption.ResponseHeadersRead)));
        int open = lines.Count(static line => line.IsSuccessStatusCode);
        foreach (HttpResponseMessage line in lines) line.Dispose();
        return ($"{open} open", open <= 500);
    }

    private async Task<(string, bool)> SendWithoutEndAsync()
    {
        var calls = new List<(TcpClient Line, Task Answer)>();
        for (int i = 0; i < 200; i++)
        {
            var line = new TcpClient(Server.Host, Server.Port);
            NetworkStream stream = line.GetStream();

            // Each in the name of another session, which needn't exist.
            string head = $"POST /call/setData HTTP/1.1\r\nHost: x\r\nX-Forwarded-For: 10.15.0.1\r\nAuthorization: {i}\r\nContent-Length: 1000\r\n\r\n";
            await stream.WriteAsync(Encoding.ASCII.GetBytes(head));
            calls.Add((line, stream.ReadAtLeastAsync(new byte[1], 1).AsTask()));
        }

        await Task.Delay(TimeSpan.FromSeconds(1));
        int open = calls.Count(static call => !call.Answer.IsCompleted);
        foreach ((TcpClient line, _) in calls) line.Dispose();
        return ($"{open} are waited for", open <= 100);
    }

    private async Task<(string, bool)> HurryAsync()
    {
        string login = Guid.NewGuid().ToString("N");
        Stranger[] devices = await Task.WhenAll(Enumerable.Range(0, 20).Select(i => Stranger.EnterAsync(Server, $"10.12.0.{i}", login)));
        Stranger friend = await Stranger.EnterAsync(Server, "10.12.1.1");
        (HttpStatusCode Status, string)[] answers = await Task.WhenAll(devices.SelectMany((device, i) => (Task<(HttpStatusCode, string)>[])
            [
                device.CallAsync("setData", new { json = $"{i}" }),
                device.CallAsync("addFriend", new { friendId = friend.Id }),
                friend.CallAsync("addFriend", new { friendId = device.Id }),
            ]));
        string packed = SampleDrive.CreatePacked(Level, 30f);
        await Task.WhenAll(devices.Select((device, i) => device.CallAsync("challengeFriend", new { friendId = friend.Id, challengeId = $"{i}", levelId = Level, message = "", replayData = packed })));
        int open = (await friend.ReadAsync($"Profiles/{friend.Id}/Friends")).GetProperty(devices[0].Id).GetProperty("challenges").EnumerateObject().Count();
        int accounts = devices.DistinctBy(static device => device.Id).Count(), failures = answers.Count(static answer => answer.Status != HttpStatusCode.OK);
        return ($"{accounts} account for one login, {failures} of {answers.Length} calls failed, {open} challenges open", accounts == 1 && failures == 0 && open <= 5);
    }

    /// <summary>They wait for each other, and nobody else should have to.</summary>
    private async Task<(string, bool)> CrowdAsync()
    {
        Stranger anna = await Stranger.EnterAsync(Server, "10.14.0.1"), bert = await Stranger.EnterAsync(Server, "10.14.0.2");
        Stranger[] crowd = await Task.WhenAll(Enumerable.Range(0, 120).Select(i => Stranger.EnterAsync(Server, $"10.14.1.{i}")));
        Task calls = Task.WhenAll(crowd.Select(async eve =>
        {
            for (int i = 0; i < 20; i++) await eve.CallAsync("removeFriend", new { friendId = anna.Id }, callId: $"{i}");
        }));
        List<double> saves = [];
        while (!calls.IsCompleted)
        {
            long start = Stopwatch.GetTimestamp();
            await bert.CallAsync("setData", new { json = $"{saves.Count}" });
            saves.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            await Task.Delay(100);
        }

        double usual = saves.Order().ElementAt(saves.Count / 2);
        return ($"somebody else's save takes {usual:0} ms", usual < 200);
    }

    private async Task<(string, bool)> TalkNonsenseAsync()
    {
        Stranger eve = await Stranger.EnterAsync(Server, "10.13.0.1");
        string[] texts = ["", "null", "[]", "{", "\"\\ud800\"", """{"json":"\ud800"}""", """{"friendId":"\u0000","email":"a@\u0000b","code":5,"profile":"{\"Name\":5e999}"}""", $"{new string('[', 5000)}"];
        string[] paths = ["login", "call/", "call/nothing", "call/setData", "call/addFriend", "call/addProfile_v2", "call/statistics", "call/setCustomId", "call/getCustomId", "call/getProfile", "data/%00", "data/../..", "friends/x"];
        int failures = 0;
        foreach (string path in paths)
        {
            foreach (string text in texts)
            {
                foreach (HttpMethod method in (HttpMethod[])[HttpMethod.Post, HttpMethod.Put])
                {
                    if ((await eve.SendAsync(method, path, text, callId: "\"'--")).Status >= HttpStatusCode.InternalServerError) failures++;
                }
            }
        }

        return ($"{failures} of {2 * paths.Length * texts.Length} answered as failures", failures == 0);
    }

    /// <summary>Letters lie in the server's folder.</summary>
    private async Task<string> FindCodeAsync(string email, int number = 1)
    {
        for (int tries = 0; tries < 100; tries++)
        {
            string[] letters = [.. Directory.GetFiles(Path.Combine(servers.Folder, "letters")).OrderBy(File.GetLastWriteTimeUtc).Select(File.ReadAllText).Where(text => text.Contains(email))];
            if (letters.Length == number && letters[^1].Split("is ") is [_, { Length: > 7 } code, ..]) return code[..7];
            await Task.Delay(50);
        }

        throw new InvalidOperationException($"There is no letter for {email}.");
    }
}
