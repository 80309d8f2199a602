using System.Globalization;
using System.Text.Json;
using Korvalo.Backend.Accounts;
using Korvalo.Backend.Storage;
using Korvalo.Common.Players;

namespace Korvalo.Backend.Drives;

/// <summary>
/// The ten who hold the most levels of the league: those on which others have raced against them in the last month. Nobody can vouch for the
/// trophies that players report, but these drives were checked when they came.
/// </summary>
internal static class Leaderboard
{
    private const int Places = 10;
    private const long Month = 30 * 24 * 3600 * 1000L;

    /// <param name="player">Who asks. Only he is told his id: whoever knows one can write to its owner.</param>
    /// <returns>A JSON object with an entry for each, the best first.</returns>
    public static async Task<string> ReadAsync(Work work, SharedContent content, string? player, long now)
    {
        List<Holder> holders = await work.ListAsync(
            $"""
            select best.player, best.levels, players.profile
            from (
                select player, count(distinct level) as levels, min(written) as since from slots
                where pool like 'League/%' and player is not null and written > {now - Month}
                group by player order by levels desc, since limit {Places}
            ) best
            join players on players.id = best.player order by best.levels desc, best.since
            """,
            static row => new Holder(row.GetString(0), (int)row.GetInt64(1), row.IsDBNull(2) ? null : AccountCalls.ReadProfile(row.GetString(2))));
        List<Entry> entries = [.. holders.Select(holder => new Entry(
            holder.Profile?.Name ?? "", holder.Profile?.Flag ?? "", holder.Levels, holder.Player == player ? holder.Player : ""))];
        if (entries.Count < Places) entries.AddRange(await FindShippedAsync(work, content, now));
        return JsonSerializer.Serialize(entries.OrderByDescending(static entry => entry.trophies).Take(Places).Index()
            .ToDictionary(static entry => entry.Index.ToString(CultureInfo.InvariantCulture), static entry => entry.Item));
    }

    /// <summary>The riders who ship with the game hold what nobody else does.</summary>
    private static async Task<IEnumerable<Entry>> FindShippedAsync(Work work, SharedContent content, long now)
    {
        List<int> taken = await work.ListAsync(
            $"select distinct level from slots where pool like 'League/%' and player is not null and written > {now - Month}", static row => row.GetInt32(0));
        return content.Fastest
            .Select(shipped => new Entry(shipped.Rider.N ?? "", shipped.Rider.F ?? "", shipped.Levels.Except(taken).Count(), ""))
            .OrderByDescending(static entry => entry.trophies);
    }

    private sealed record Holder(string Player, int Levels, PlayerProfileExtended? Profile);

    /// <summary>As games read it.</summary>
    private sealed record Entry(string name, string flag, int trophies, string playerId);
}
