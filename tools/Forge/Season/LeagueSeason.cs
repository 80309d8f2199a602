/*
 * Plays a month of league races against an online service that runs in the same process, with its
 * save and database in a temporary folder. The constructor sets up world, folder, service link and
 * managers, then runs frames until the league is ready. For each race Play gets a rival from
 * LeagueController, lets LeaguePlayer draw the seconds and reports the result, so the next step
 * follows from the game's own rules. World, data folder and online link are set for the whole
 * process, so dispose of one season before creating another.
 */
using Korvalo.Backend;
using Korvalo.Backend.Client;
using Korvalo.Backend.Drives;
using Korvalo.Backend.Storage;
using Korvalo.Common.Drives;
using Korvalo.Common.Players;
using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Storage;
using Korvalo.Forge.Levels;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Online.League;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Forge.Season;

/// <summary>Seasons of the league as players have them: with the game's own rules, ladder, and drives. Only the rides are drawn by lot.</summary>
internal sealed class LeagueSeason : IDisposable
{
    private const float FrameTime = 1f / 60f;
    private const int Days = 28;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    private readonly string _folder = Directory.CreateTempSubdirectory("season").FullName;
    private readonly SqliteDatabase _database;
    private readonly World _world;
    private readonly LeagueController _league;

    public LeagueSeason()
    {
        var assets = new AssetStore();
        _world = new World(isStepped: true) { Assets = assets, Preferences = new Preferences() };
        // Must be set before LocalDataManager loads, as that is given no folder of its own here.
        DataFolder.Path = _folder;
        GameWorld.Enter(_world);
        _database = new SqliteDatabase(Path.Combine(_folder, "online.db"));
        var service = new OnlineService(_database, new SharedContent(ContentFolder.Find("online")), new Postman(_folder), TimeProvider.System, new Dictionary<string, string>());
        OnlineLink.Use(new LocalOnline(service), _folder);
        Add(new LocalDataManager()).LoadImmediate();
        Add(new LevelDataManager()).LoadImmediate();
        _league = Add(new LeagueController { leagueData = assets.Load<LeagueData>("data/league.json") });
        Add(new LeagueManager()).Initialize();
        RunUntil(static () => LeagueManager.Instance!.IsInitialized);
    }

    public LeagueData Ladder => _league.leagueData;

    private static LocalDataManager Save => LocalDataManager.Instance!;

    /// <summary>Lets somebody race a little on each day of a month, and take every shield on the way.</summary>
    public IEnumerable<LeagueMatch> Play(LeaguePlayer player, int races, int seed)
    {
        // Nothing here runs until the result is enumerated, and each enumeration starts the league
        // save afresh. Finish one before starting the next, since they share that save.
        var random = new Random(seed);
        var start = new DateTime(2026, 3, 1);
        DateTimeProvider.OverrideCurrentTime(start);
        Save.LeagueSaveData = new LeagueSaveData { TimeStarted = start };
        // With both equal, the first race already clears the protection.
        DateTime now = start, shieldEnds = start;
        for (int i = 0; i < races; i++)
        {
            // The game's clock stands still meanwhile.
            if (now >= shieldEnds) Save.LeagueProtectionEnds = start.AddDays(-1);
            // Read before the match is reported, because the result may move the player to another
            // step.
            int step = Save.LeagueSaveData.CurrentWins;
            TrackData rival = FindRival();
            LevelData level = LevelDataManager.Instance!.GetLevelData(rival.LevelId);
            // Ride wants the seconds of a good ride, not the star target: a target of 33 with a
            // margin of 1.1 would give 30.
            float seconds = player.Ride(level.TargetTimeFor3Stars / StarTimes.GetGoodMargin(level.Difficulty), random);
            // A tie counts as lost, just as in LeagueMatch.IsWon.
            _league.OnMatchCompleted(seconds < rival.Time);
            yield return new LeagueMatch(step, Ladder.GetDivisionIndex(step), seconds, rival.Time);

            now = now.AddSeconds(seconds + LeagueMatch.SecondsBetween);
            // Zero leaves a running shield as it is. A new one counts from now and replaces the
            // old end.
            if (TakeShield() is > 0 and var minutes) shieldEnds = now.AddMinutes(minutes);
            // Spreads the races over the days by whole-number division: with 56 races the day
            // changes after every second one. With 28 or fewer it changes after each, so 10 races
            // take 10 days.
            if (i * Days / races != (i + 1) * Days / races) now = now.Date.AddDays(1);
        }
    }

    public void Dispose()
    {
        // The world goes while it is still the entered one, and the database is closed before its
        // folder is deleted, since an open file can block that.
        _world.Dispose();
        GameWorld.Leave();
        _database.DisposeAsync().AsTask().Wait();
        Directory.Delete(_folder, recursive: true);
    }

    private TrackData FindRival()
    {
        // One of the two callbacks ends the wait, perhaps several frames later. A rival still null
        // after that means there was none.
        TrackData? rival = null;
        bool isMissing = false;
        _league.StartMatch(drive => rival = drive, () => isMissing = true);
        RunUntil(() => rival is not null || isMissing);
        return rival ?? throw new InvalidOperationException("There is nobody to race against.");
    }

    /// <summary>Answers for how many minutes it lasts, if there is one to take.</summary>
    private int TakeShield()
    {
        // Wins can pass the top of the ladder, so they are held to its last index. Only a step
        // with a shield is claimed; other rewards stay untouched.
        int step = Math.Min(Save.LeagueSaveData.CurrentWins, Ladder.GetTotalStepsCount() - 1);
        if (Save.LeagueSaveData.RewardStepsClaimed.Contains(step)) return 0;
        RewardData? shield = Array.Find(Ladder.GetStepByIndex(step).Rewards, static reward => reward.storeItemType == RewardData.Type.LeagueShield);
        if (shield is not null) Ladder.ClaimReward(step);
        return shield?.amount ?? 0;
    }

    private T Add<T>(T part)
        where T : Component
    {
        _world.Scenes.Lasting.Add(new SceneObject(typeof(T).Name) { Components = { part } });
        return part;
    }

    /// <summary>Answers come from other threads.</summary>
    private void RunUntil(Func<bool> isSo)
    {
        // Measured by the machine's clock, because the game's clock is overridden and stands
        // still. A condition that already holds runs no frame at all.
        DateTime end = DateTime.UtcNow + Patience;
        while (!isSo())
        {
            if (DateTime.UtcNow > end) throw new TimeoutException("Nobody answers.");
            _world.RunFrame(FrameTime);
            if (!isSo()) Thread.Yield();
        }
    }
}
