/*
 * Checks which levels are chosen for a new proof ride after something has changed. A temporary
 * folder holds 30 small levels, their templates, a model and a source file. TakePrints makes a
 * print of each level, ProofRecord keeps the prints in a file, and ProofChoice compares both and
 * sorts levels into those that must be ridden and those ridden if there is time.
 */
using Korvalo.Engine.Content;
using Korvalo.Forge.Levels;

namespace Korvalo.Game.Tests.Levels;

public sealed class ProofChoiceTests : IDisposable
{
    private const int LevelCount = 30;

    private readonly TemporaryFolder _folder = new();

    public ProofChoiceTests()
    {
        // Levels with even numbers use template 0, which names the model, and odd ones template 1,
        // which has only a note about a texture. A changed model thus concerns 15 levels, and they
        // come on top of the sample of 4.
        for (int i = 0; i < LevelCount; i++) _folder.Write($"content/levels/{i}.json", $$"""{ "template": "templates/{{i % 2}}.json" }""");
        _folder.Write("content/templates/0.json", """{ "template": "models/mule.glb" }""");
        _folder.Write("content/templates/1.json", """{ "note": "textures/dirt.png" }""");
        _folder.Write("content/models/mule.glb", "grey");
        _folder.Write("src/Game/Bikes/Wheel.cs", "round");
    }

    /// <param name="certain">How many must be ridden, and how many more if there is time: the sample and those that hang on what has changed.</param>
    [Theory]
    [InlineData("content/textures/dirt.png", 0, 4)]
    [InlineData("content/levels/7.json", 1, 4)]
    [InlineData("content/models/mule.glb", 0, 4 + LevelCount / 2)]
    [InlineData("src/Game/Bikes/Wheel.cs", 0, LevelCount)]
    public void WhateverHasChangedSinceItsProofIsRiddenWithSomeOfTheOthers(string changed, int certain, int others)
    {
        var record = new ProofRecord(_folder.Find("proofs.txt"));
        // With an empty record nothing is proved, so each level is certain.
        Assert.Equal(LevelCount, ProofChoice.Make(TakePrints(), record).Certain.Count);
        record.Write(TakePrints(), []);

        _folder.Write(changed, "{}");
        // The record is read from its file again, so this also shows that the prints were written
        // there.
        ProofChoice choice = ProofChoice.Make(TakePrints(), new ProofRecord(_folder.Find("proofs.txt")));
        Assert.Equal((certain, others), (choice.Certain.Count, choice.Others.Count));
        // No level may be in both lists or twice in one.
        Assert.Equal(certain + others, choice.Certain.Concat(choice.Others).Distinct().Count());
    }

    [Fact]
    public void ALevelThatFailedIsUnprovedUntilItsNextProof()
    {
        var record = new ProofRecord(_folder.Find("proofs.txt"));
        record.Write(TakePrints(), []);
        // A write without prints must leave the other levels proved and take the proof from level
        // 7 alone.
        record.Write([], ["7"]);
        Assert.Equal(["7"], ProofChoice.Make(TakePrints(), record).Certain);
    }

    public void Dispose() => _folder.Dispose();

    private LevelPrint[] TakePrints()
    {
        // Made anew for each call, with its own asset store, so changes to the files in between
        // are read.
        var printer = new LevelPrinter(new AssetStore(_folder.Find("content"), ContentTypes.OfProgram), _folder.Path);
        return [.. Enumerable.Range(0, LevelCount).Select(level => printer.Take($"{level}"))];
    }
}
