/*
 * Finds the concrete section types by reflection, takes the trials that each of them offers, and
 * pairs every trial with each rider. RideAll filters these pairs by name and lets each that is
 * left ride once per seed, through a level made for it alone. A proof holds only if all its rides
 * finish.
 */
using System.Globalization;
using System.Reflection;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Forge.Levels.Sections;
using Korvalo.Forge.Rides;

namespace Korvalo.Forge.Levels;

/// <summary>Whether riders get through a section at the least and at the most that levels ask of it, however fast and whenever they come.</summary>
/// <param name="Name">The rider and the section.</param>
/// <param name="Rides">One for each approach.</param>
public readonly record struct SectionProof(string Name, IReadOnlyList<LevelRide> Rides)
{
    private const int Approaches = 3;

    private static readonly RiderKind[] Riders = [RiderKind.Good, RiderKind.Beginner, RiderKind.Upgraded];

    /// <summary>
    /// Every concrete section needs a constructor without parameters, or this initialiser throws.
    /// Ordinal order by type name keeps the sequence the same on each run.
    /// </summary>
    private static readonly Section[] Sections =
    [
        .. typeof(Section).Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(Section)) && !type.IsAbstract)
            .OrderBy(static type => type.Name, StringComparer.Ordinal)
            .SelectMany(static type => ((Section)Activator.CreateInstance(type)!).Trials),
    ];

    public bool IsOk => Rides.All(static ride => ride.IsFinished);

    /// <summary>Rides all whose name holds the words, one after the other.</summary>
    public static IEnumerable<SectionProof> RideAll(string words)
    {
        // The query is lazy: a pair is ridden when the caller reaches it, and pairs whose name
        // doesn't match cost no ride.
        var assets = new AssetStore();
        return
            from section in Sections
            from rider in Riders
            let name = $"{rider.Name}, {Describe(section)}"
            where name.Contains(words, StringComparison.OrdinalIgnoreCase)
            select new SectionProof(name, [.. Enumerable.Range(1, Approaches).Select(seed => Ride(assets, section, rider, seed))]);
    }

    private static LevelRide Ride(AssetStore assets, Section section, RiderKind rider, int seed)
    {
        // The seed fixes the approach, so a failed ride can be repeated; changing the order of the
        // draws below changes every approach.
        var chance = new RandomSource(seed);
        Section[] approach = [new Run { Length = chance.Between(6f, 40f) }, new Hills { Count = seed, Height = chance.Between(0.4f, 1.5f) }, new Run { Length = chance.Between(8f, 24f) }];
        var design = new LevelDesign { Seed = seed, Sections = [.. approach, section, .. RunFor(section.TrialWay)] };
        return rider.Ride(bike => new RiddenLevel(assets, LevelMaker.Build(design, assets), bike));
    }

    private static IEnumerable<Section> RunFor(float length)
    {
        // Rounds up to whole runs: 120 m give three, thus 150 m, and 0 gives none.
        for (; length > 0f; length -= 50f) yield return new Run { Length = 50f };
    }

    /// <summary>What designs write of it.</summary>
    private static string Describe(Section section)
    {
        // A fresh instance tells the defaults, so only changed values are named: Blink with Count
        // 3 and Beat 2 becomes "Blink count 3". Strings and lists are left out.
        var usual = Activator.CreateInstance(section.GetType())!;
        IEnumerable<string> set = section.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Where(field => field.FieldType.IsValueType && !Equals(field.GetValue(section), field.GetValue(usual)))
            .Select(field => string.Create(CultureInfo.InvariantCulture, $"{char.ToLowerInvariant(field.Name[0])}{field.Name[1..]} {field.GetValue(section)}"));
        return string.Join(' ', [section.GetType().Name, .. set]);
    }
}
