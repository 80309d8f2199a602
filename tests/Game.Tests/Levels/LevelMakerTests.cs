using Korvalo.Engine.Content;
using Korvalo.Forge.Levels;
using Korvalo.Forge.Levels.Sections;
using Korvalo.Forge.Rides;

namespace Korvalo.Game.Tests.Levels;

public sealed class LevelMakerTests
{
    private readonly AssetStore _assets = new();

    public static TheoryData<Section, string> Misfits => new()
    {
        { new Loop { Radius = 9f }, "Section 2, \"Loop\", needs" },
        { new Jump { Gap = 10f, Drop = -4f, Kick = 0f }, "can't be passed at any speed" },
        { new Ledge { Height = 3f }, "has \"height\": 3, which must be from 0.1 to 0.9" },
    };

    [Fact]
    public void EachKindOfSectionCanBeRidden()
    {
        IEnumerable<Section> kinds = typeof(Section).Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(Section)))
            .OrderBy(static type => type.Name, StringComparer.Ordinal)
            .Select(static type => (Section)Activator.CreateInstance(type)!);
        foreach (Section section in kinds)
        {
            float runUp = Speeds.GetRunUp(Speeds.AfterRun(0f, 8f), section.NeededSpeed) + 1f;
            var design = new LevelDesign { Sections = [new Run { Length = runUp }, section, new Run()] };
            LevelRide ride = RiderKind.Good.Ride(bike => new RiddenLevel(_assets, LevelMaker.Build(design, _assets), bike));
            Assert.True(ride.IsFinished, $"{section.GetType().Name}: {ride}");
        }
    }

    [Theory]
    [MemberData(nameof(Misfits), DisableDiscoveryEnumeration = true)]
    public void WhatDoesNotFitIsNamed(Section section, string complaint)
    {
        var design = new LevelDesign { Sections = [new Run { Length = 1f }, section] };
        var misfit = Assert.Throws<InvalidDataException>(() => LevelMaker.Build(design, _assets));
        Assert.Contains(complaint, misfit.Message, StringComparison.Ordinal);
    }
}
