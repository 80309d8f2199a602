using System.Globalization;
using System.Reflection;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Forge.Levels.Sections;
using Korvalo.Forge.Rides;
using Stream = Korvalo.Forge.Levels.Sections.Stream;
using Wheel = Korvalo.Forge.Levels.Sections.Wheel;

namespace Korvalo.Forge.Levels;

/// <summary>Whether riders get through a section at the least and at the most that levels ask of it, however fast and whenever they come.</summary>
/// <param name="Name">The rider and the section.</param>
/// <param name="Rides">One for each approach.</param>
public readonly record struct SectionProof(string Name, IReadOnlyList<LevelRide> Rides)
{
    private const int Approaches = 3;

    private static readonly RiderKind[] Riders = [RiderKind.Good, RiderKind.Beginner, RiderKind.Upgraded];

    private static readonly Section[] Sections =
    [
        new Hammers { Count = 1, Beat = 3f }, new Hammers { Count = 6, Beat = 1.5f },
        new Pendulum { Count = 1, Beat = 3.5f }, new Pendulum { Count = 3, Beat = 1.9f }, new Pendulum { Count = 7, Beat = 2.2f },
        new Drawbridge { Length = 8f, Period = 6f }, new Drawbridge { Length = 12f, Period = 2.6f }, new Drawbridge { Length = 14f, Period = 3f },
        new Crossing { Tracks = 1, Beat = 6f }, new Crossing { Tracks = 3, Beat = 2.6f },
        new Cogs { Count = 2, Radius = 4f }, new Cogs { Count = 4, Radius = 6f }, new Cogs { Count = 5, Radius = 5f },
        new Wheel { Radius = 5f, Period = 8f }, new Wheel { Radius = 9f, Period = 18f },
        new Blink { Count = 3, Beat = 2f }, new Blink { Count = 10, Beat = 1.2f },
        new Train { Wagons = 3, Speed = 6f }, new Train { Wagons = 5, Speed = 60f }, new Train { Wagons = 8, Speed = 16f },
        new Chaser { Way = 80f, Speed = 45f }, new Chaser { Way = 150f, Speed = 70f }, new Chaser { Way = 400f, Speed = 65f },
        new Escort { Length = 60f }, new Escort { Length = 200f },
        new Crowd { Length = 40f }, new Crowd { Length = 300f },
        new Flock { Count = 8 }, new Flock { Count = 200, Length = 40f },
    ];

    public bool IsOk => Rides.All(static ride => ride.IsFinished);

    /// <summary>Rides all whose name holds the words, one after the other.</summary>
    public static IEnumerable<SectionProof> RideAll(string words)
    {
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
        var chance = new RandomSource(seed);
        Section[] approach = [new Run { Length = chance.Between(6f, 40f) }, new Hills { Count = seed, Height = chance.Between(0.4f, 1.5f) }, new Run { Length = chance.Between(8f, 24f) }];
        float below = section switch { Chaser { Way: var way } => way, Escort { Length: var length } => length, Crowd { Length: var length } => length, _ => 20f };
        var design = new LevelDesign { Seed = seed, Sections = [.. approach, section, .. RunFor(below)] };
        return rider.Ride(bike => new RiddenLevel(assets, LevelMaker.Build(design, assets), bike));
    }

    private static IEnumerable<Section> RunFor(float length)
    {
        for (; length > 0f; length -= 50f) yield return new Run { Length = 50f };
    }

    /// <summary>What designs write of it.</summary>
    private static string Describe(Section section)
    {
        var usual = Activator.CreateInstance(section.GetType())!;
        IEnumerable<string> set = section.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Where(field => field.FieldType.IsValueType && !Equals(field.GetValue(section), field.GetValue(usual)))
            .Select(field => string.Create(CultureInfo.InvariantCulture, $"{char.ToLowerInvariant(field.Name[0])}{field.Name[1..]} {field.GetValue(section)}"));
        return string.Join(' ', [section.GetType().Name, .. set]);
    }
}
