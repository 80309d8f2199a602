using System.Globalization;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Rendering;
using Korvalo.Forge.Levels;
using Korvalo.Forge.Rides;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Forge.Commands;

/// <summary>Shows places of a level as players see them.</summary>
internal sealed class PhotoCommand : Command
{
    private const int Width = 1280;
    private const int Height = 720;

    public override string Arguments => "LEVEL FOLDER [good] [CHALLENGE]... [METRES]...";

    public override string Description => "Plays a level and photographs it at so many metres from the start, ridden by a beginner or a good rider, with challenges if asked.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        Directory.CreateDirectory(arguments[1]);
        bool isGood = arguments.Contains("good");
        LevelChallengeType[] challenges = [.. arguments.Skip(2).Where(IsName).Select(Enum.Parse<LevelChallengeType>)];
        float[] places = [.. arguments.Skip(2).Where(static word => !char.IsLetter(word[0])).Select(static metres => float.Parse(metres, CultureInfo.InvariantCulture)).Order()];
        Pick(arguments[0], challenges);
        Visit(arguments[0], places, isGood ? RiderKind.Good : RiderKind.Beginner, (host, place) =>
        {
            string file = $"{Path.Combine(arguments[1], string.Join('-', [arguments[0], .. challenges]))}-{place:F0}.png";
            host.SavePicture(file, Width, Height);
            Console.WriteLine(file);
        });
        return 0;

        static bool IsName(string word) => char.IsLetter(word[0]) && word != "good";
    }

    /// <summary>Rules have the numbers that the level gives them, if it has a challenge of just these kinds.</summary>
    private static void Pick(string level, LevelChallengeType[] kinds)
    {
        int own = new AssetStore().Load<LevelChallengeData>(ChallengeList.File).Levels.Find(listed => $"{listed.LevelId}" == level)?.Challenges
            .FindIndex(challenge => challenge.ChallengeId.Split('_').Select(Enum.Parse<LevelChallengeType>).ToHashSet().SetEquals(kinds)) ?? -1;
        LevelChallengeController.SetChallenge(own);
        if (own >= 0) return;
        foreach (LevelChallengeType kind in kinds) LevelChallengeController.CHEAT_AddChallenge(kind);
    }

    /// <summary>Plays a level, and stops at so many metres from the start.</summary>
    /// <param name="name">The level's number.</param>
    /// <param name="places">In their order; without any there are five, all along the way.</param>
    /// <param name="kind">Who rides there.</param>
    internal static void Visit(string name, float[] places, RiderKind kind, Action<Host, float> photograph)
    {
        // He learns the level before, so that no picture shows what follows a crash.
        var assets = new AssetStore();
        PaceNotes notes = kind.CreateNotes();
        kind.Ride(bike => new RiddenLevel(assets, name, bike), notes);
        GameRide.AsNewPlayer(() =>
        {
            using var host = new Host(new HostOptions { Width = Width, Height = Height, IsHidden = true, IsStepped = true });
            host.Renderer.Quality = Quality.High;
            GameRide.Open(host.World, int.Parse(name, CultureInfo.InvariantCulture));
            using var level = new RiddenLevel(host.World);
            if (places.Length == 0) places = [0f, level.GoalZ * 0.25f, level.GoalZ * 0.5f, level.GoalZ * 0.75f, level.GoalZ - 12f];
            var rider = new LevelRider(level, notes);
            foreach (float place in places)
            {
                GameRide.RideTo(rider, place);
                photograph(host, place);
            }
        });
    }
}
