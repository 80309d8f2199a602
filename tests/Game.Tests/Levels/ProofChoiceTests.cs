using Korvalo.Engine.Content;
using Korvalo.Forge.Levels;

namespace Korvalo.Game.Tests.Levels;

public sealed class ProofChoiceTests
{
    [Theory]
    [InlineData("content/levels/4.json", "4")]
    [InlineData("content/models/mule.glb", "3")]
    [InlineData("content/models/checkpoint_red.glb src/Game/Screens/Slab.cs", "all")]
    [InlineData("src/Game/Bikes/Wheel.Steps.cs", "all")]
    [InlineData("src/Game/Screens/Slab.cs content/textures/dirt.png", "")]
    public void WhateverMayHaveChangedIsProvedWithSomeOfTheOthers(string changed, string proved)
    {
        var assets = new AssetStore();
        string[] all = [.. LevelBaker.ListLevels(assets)];
        string[] wanted = proved == "all" ? all : proved.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        IReadOnlyList<string>[] turns = [.. Enumerable.Range(0, all.Length).Select(turn => ProofChoice.Choose(assets, changed.Split(' '), turn).Levels)];
        Assert.All(turns, levels => Assert.Empty(wanted.Except(levels)));
        Assert.All(turns, levels => Assert.True(levels.Count == all.Length == (proved == "all")));
        Assert.Equal(all.Order(), turns.SelectMany(static levels => levels).Distinct().Order());
    }
}
