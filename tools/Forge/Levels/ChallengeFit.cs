/*
 * Judges whether the rules of a challenge go together and fit their level. Demand throws at the
 * first misfit in a design, while FindMistakes reports on the stored levels line by line. Both
 * rely on FindMisfit, which looks at the rules alone. The private FindMistakes adds what only the
 * level's file and the garage can tell: whether list and level agree, and whether the things that
 * rules need are there.
 */
using Korvalo.Engine.Content;
using Korvalo.Forge.Rides;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Data.Garage;
using Newtonsoft.Json.Linq;
using static Korvalo.Game.Data.Challenges.LevelChallengeType;

namespace Korvalo.Forge.Levels;

/// <summary>Which rules make a fair challenge together, and where. Nobody should find out in the ride.</summary>
public static class ChallengeFit
{
    /// <summary>
    /// For normal levels; bonus levels may have one more.
    /// </summary>
    private const int MostSets = 3;

    /// <summary>
    /// The order within a pair doesn't matter for the search, only for the message. Each pair needs
    /// a reason, because FindMisfit takes a missing one as the sign that no pair was found.
    /// </summary>
    private static readonly (LevelChallengeType One, LevelChallengeType Other, string Reason)[] Misfits =
    [
        (LowGravity, HighGravity, "gravity has one strength"),
        (LowGravity, AlwaysGrounded, "bikes float for longer than they may"),
        (Airtime, AlwaysGrounded, "one asks for what the other forbids"),
        (Flip, AlwaysGrounded, "one asks for what the other forbids"),
        (StuntRush, AlwaysGrounded, "one asks for what the other forbids"),
        (Wheelie, AlwaysGrounded, "players read them as opposites"),
        (ZeroDeaths, LimitedLives, "one life is all there is"),
        (TimeLimit, StuntRush, "two clocks run at once"),
        (FullSteamAhead, FuelHunt, "nobody can save fuel"),
        (FullSteamAhead, ControlsShuffle, "the gas has no place to change"),
        (Reverse, ControlsShuffle, "flips are exchanged twice"),
        (NoFrontWheel, Wheelie, "there is no other way to ride"),
        (NoFrontWheel, BigWheels, "both change the front wheel"),
        (NoFrontWheel, Reverse, "the wheel that is left would lead"),
        (ResizeBike, BigWheels, "both change the wheels"),
        (Trailer, ResizeBike, "the trailer fits bikes of the usual size"),
        (Trailer, NoFrontWheel, "the trailer would lift what is left"),
        (Trailer, Reverse, "the trailer would be pushed"),
        (Trailer, Flip, "no trailer survives a flip"),
        (Trailer, StuntRush, "no trailer survives a flip"),
    ];

    /// <summary>They turn or cross the way as a whole, and so need a straight one.</summary>
    private static readonly LevelChallengeType[] StraightOnly = [StormEscape, Reverse, TiltedLevel];

    /// <summary>Rules that need things in the level, by a word in its file.</summary>
    private static readonly (LevelChallengeType Type, string Word)[] Needs = [(FuelHunt, "canister.json"), (ExtraHazards, "\"ExtraHazard")];

    /// <exception cref="InvalidDataException">A challenge of the design can't be fair.</exception>
    public static void Demand(LevelDesign design)
    {
        for (int i = 0; i < design.Challenges.Count; i++)
        {
            if (FindMisfit([.. design.Challenges[i].Select(static rule => rule.Type)]) is { } reason) throw new InvalidDataException($"Challenge {i + 1}: {reason}.");
        }
    }

    /// <summary>Why these rules can't hold together; nothing if they can.</summary>
    public static string? FindMisfit(IReadOnlyList<LevelChallengeType> types)
    {
        // Comes first, since an empty set would pass both checks below.
        if (types.Count == 0) return "it has no rules";
        if (types.Distinct().Count() < types.Count) return "it has the same rule twice";
        (LevelChallengeType one, LevelChallengeType other, string reason) = Array.Find(Misfits, pair => types.Contains(pair.One) && types.Contains(pair.Other));
        // Without a match, Find returns a default tuple, whose reason is null. Flip with Trailer
        // gives "Trailer doesn't go with Flip: no trailer survives a flip", in the order of the
        // table.
        return reason is null ? null : $"{one} doesn't go with {other}: {reason}";
    }

    /// <summary>What is wrong with the challenges of all levels, one line each.</summary>
    public static IEnumerable<string> FindMistakes(AssetStore assets)
    {
        // Without a list there are no challenges to check, which is no mistake.
        if (!assets.Has(ChallengeList.File)) yield break;
        var garage = assets.Load<BikeDataStorageSO>("data/bikes.json");
        foreach (LevelChallengeData.LevelChallenges level in assets.Load<LevelChallengeData>(ChallengeList.File).Levels)
        {
            foreach (string mistake in FindMistakes(assets, garage, level)) yield return $"{ChallengeList.File}: the challenges of level {level.LevelId}: {mistake}.";
        }
    }

    private static IEnumerable<string> FindMistakes(AssetStore assets, BikeDataStorageSO garage, LevelChallengeData.LevelChallenges level)
    {
        string path = LevelFiles.GetPath(assets, $"{level.LevelId}");
        if (!assets.Has(path))
        {
            // The remaining checks read the level's file, so this one ends the search for the
            // level.
            yield return "there is no such level";
            yield break;
        }

        // Kept as raw text too, because the checks for a straight way and for needed things search
        // it for words.
        string text = File.ReadAllText(assets.GetFullPath(path));
        JToken? data = JObject.Parse(text)["objects"]?[0]?["LevelMetaData"];
        string[] ids = [.. level.Challenges.Select(static challenge => challenge.ChallengeId)];
        string[] own = [.. (data?["levelChallengeSets"] ?? new JArray()).Select(static set => $"{set["iD"]}")];
        // Compares the order as well, since a challenge is chosen by its place. A level without
        // sets of its own counts as an empty list.
        if (!ids.SequenceEqual(own)) yield return $"the level itself has others: {string.Join(", ", own)}";
        if (ids.Distinct().Count() < ids.Length) yield return "two have the same rules, so that saves can't tell them apart";
        // The presence of the key decides, not its value: 4 sets with it, 3 without.
        int most = data?["isBonusLevel"] is null ? MostSets : MostSets + 1;
        if (ids.Length > most) yield return $"there are more than {most}";

        foreach (LevelChallengeData.ChallengeEntry challenge in level.Challenges)
        {
            // ChallengeList joins the numbers of the rules with underscores, and Enum.Parse reads
            // numbers as well as names, so "2_5" gives two rules. Other text throws.
            List<LevelChallengeType> types = [.. challenge.ChallengeId.Split('_').Select(Enum.Parse<LevelChallengeType>)];
            if (FindMisfit(types) is { } reason) yield return reason;
            // A "PiecePath" anywhere in the file means that the way isn't straight. Only the first
            // rule that minds is named.
            if (text.Contains("\"PiecePath\"", StringComparison.Ordinal) && types.Exists(StraightOnly.Contains)) yield return $"{types.Find(StraightOnly.Contains)} needs a straight way";
            foreach ((LevelChallengeType type, string word) in Needs)
            {
                if (types.Contains(type) && !text.Contains(word, StringComparison.Ordinal)) yield return $"nothing in the level is there for {type}";
            }

            // Without an entry for the bike this is the default value, which matters only if
            // SpecificBike is among the rules.
            Bike bike = challenge.MetaDatas.OfType<SpecificBikeChallengeMetaData>().FirstOrDefault()?.Bike ?? default;
            if (types.Contains(SpecificBike) && garage.GetBikeIndexFromId(bike) <= 0) yield return $"the garage has no bike {bike}";
        }
    }
}
