using System.Globalization;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Commands;
using Korvalo.Forge.Levels;
using Korvalo.Forge.Rides;
using Korvalo.Game.Cameras;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;

namespace Korvalo.Forge.Sheets;

/// <summary>A good ride as players see it, and the places where they may be bored or miss something.</summary>
internal sealed class Review
{
    /// <summary>Seconds for which the way may only lead on.</summary>
    private const float LongestIdle = 3f;

    /// <summary>Seconds for which the bike may stand.</summary>
    private const float LongestWait = 2f;

    /// <summary>Seconds on end for which gas alone may be enough.</summary>
    private const float LongestGas = 8f;

    /// <summary>Seconds for which a landing may be out of the picture.</summary>
    private const float LongestBlind = 0.4f;

    /// <summary>Seconds for which the bike may touch the edge of the picture, or be out of it.</summary>
    private const float LongestLost = 0.4f;

    /// <summary>The share of a level that may be of the same kinds as the one before it.</summary>
    private const float MostAlike = 0.6f;

    /// <summary>How often a beginner may fail at one place.</summary>
    private const int MostLessons = 3;

    /// <summary>Metres between failures at one place.</summary>
    private const float SamePlace = 8f;

    private readonly AssetStore _assets = new();
    private readonly DesignFolder _designs = new();
    private readonly List<Snapshot> _pictures = [];
    private readonly List<Doubt> _doubts = [];
    private readonly string _name;

    public Review(string name)
    {
        _name = name;
        LevelDesign design = _designs.Read(name);
        Stretches = LevelMaker.Measure(design, _assets);
        HashSet<float> met = [];
        LevelRide beginner = RiderKind.Beginner.Ride(Open, onFinished: level => met = [.. FindMetSecrets(level)]);
        foreach (IGrouping<float, LevelRide> lessons in beginner.Lessons.GroupBy(static lesson => MathF.Floor(lesson.EndZ / SamePlace)))
        {
            if (lessons.Count() > MostLessons) AddDoubt(lessons.Min(static lesson => lesson.EndZ), $"a beginner fails {lessons.Count()} times");
        }

        PaceNotes notes = RiderKind.Good.CreateNotes();
        LevelRide good = RiderKind.Good.Ride(Open, notes, level => met.IntersectWith(FindMetSecrets(level)));
        foreach (float place in met) AddDoubt(place, "everybody finds the money box");
        using (RiddenLevel level = Open(Game.Bikes.BikeStatValues.Stock))
        {
            foreach (float place in LooseThings.FindFalling(level)) AddDoubt(place, "something falls over before anybody touches it");
        }

        List<(float From, float To)> gas = GasAlone.FindStretches(_assets, name);
        float length = Watch(design, notes, gas);
        float passed = gas.Sum(static stretch => stretch.To - stretch.From) / length;
        Title = string.Create(CultureInfo.InvariantCulture, $"{name} {design.Name}: {length:F0} m, good rider {good}, beginner {beginner}, gas alone is enough for {passed:P0}{(gas.Count > 0 ? ": " : "")}{string.Join(", ", gas.Select(static stretch => $"{stretch.From:F0} to {stretch.To:F0} m"))}");
        _doubts.Sort(static (one, other) => one.From.CompareTo(other.From));
    }

    public string Title { get; }

    /// <summary>One for each second.</summary>
    public IReadOnlyList<Snapshot> Pictures => _pictures;

    public IReadOnlyList<Stretch> Stretches { get; }

    public IReadOnlyList<Doubt> Doubts => _doubts;

    private RiddenLevel Open(Game.Bikes.BikeStatValues bike) => new(_assets, _name, bike);

    /// <summary>Whole metres from the start of those that a rider came upon.</summary>
    private static IEnumerable<float> FindMetSecrets(RiddenLevel level) => level.World.Scenes.GetAll<SecretCollectible>(includeInactive: true)
        .Where(static secret => secret.GetIsCollected()).Select(secret => MathF.Round(level.Straighten(secret.Position).Z));

    private void AddDoubt(float place, string reason) => _doubts.Add(new Doubt(place, place, reason));

    /// <summary>Plays it as a good rider who knows it. Answers its length in metres.</summary>
    private float Watch(LevelDesign design, PaceNotes notes, List<(float From, float To)> gas)
    {
        const int width = LevelSheet.PictureWidth, height = LevelSheet.PictureHeight;
        using var host = new Host(new HostOptions { Width = width, Height = height, IsHidden = true, IsStepped = true });
        host.Renderer.Quality = Quality.High;
        GameRide.Open(host.World, design.Id);
        CompareToLevelBefore(design.Id);
        using var level = new RiddenLevel(host.World);
        Camera camera = CameraController.Instance!.Camera;
        var diary = new RideDiary(level, camera, Stretches);
        var flights = new FlightSight(level, camera);
        level.Stepped += () =>
        {
            diary.Note(Clock.StepTime);
            flights.Watch(Clock.StepTime);
            if (level.Run.GameTime < _pictures.Count) return;
            byte[] jpeg = JpegWriter.Encode(camera.Photograph(width, height), width, height);
            _pictures.Add(new Snapshot(level.Run.GameTime, level.BikePlace.Z, level.Bike.Velocity.Length() * 3.6f, jpeg));
        };
        GameRide.RideTo(new LevelRider(level, notes), float.PositiveInfinity);

        _doubts.AddRange(diary.FindIdle(LongestIdle));
        _doubts.AddRange(diary.FindWaits(LongestWait));
        _doubts.AddRange(diary.FindLost(LongestLost));
        _doubts.AddRange(
            from stretch in gas
            let time = diary.GetTime(stretch.From, stretch.To)
            where time > LongestGas
            select new Doubt(stretch.From, stretch.To, $"gas alone is enough for {time:F1} s"));
        _doubts.AddRange(
            from flight in flights.Flights
            where flight.Blind > LongestBlind
            select new Doubt(flight.From, flight.To, $"the landing is out of the picture for {flight.Blind:F1} of {flight.Time:F1} s"));
        return level.GoalZ;
    }

    private void CompareToLevelBefore(int id)
    {
        LevelData[] levels = LevelDataManager.Instance!.Levels;
        int place = Array.FindIndex(levels, level => level.ID == id);
        if (place < 1 || !_designs.Names.Contains($"{levels[place - 1].ID}")) return;
        (float share, string[] kinds) = Likeness.Compare(Stretches, LevelMaker.Measure(_designs.Read($"{levels[place - 1].ID}"), _assets));
        if (share > MostAlike) AddDoubt(0f, $"{share:P0} of it are {string.Join(", ", kinds)}, as in {levels[place - 1].LevelName} before it");
    }
}
