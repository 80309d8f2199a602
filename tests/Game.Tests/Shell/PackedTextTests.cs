/*
 * Checks the JSON form of records and the packed text made from it, in both directions. Compress
 * takes a record or plain text, and Decompress gives back the text or a record read from it. The
 * expected strings are fixed, so a change of format shows up here.
 */
using Korvalo.Game.Shell.Packing;

namespace Korvalo.Game.Tests.Shell;

public sealed class PackedTextTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void RecordsAreWrittenTheOneWayThatAllReadersKnow()
    {
        var note = new Note { Names = ["Zoë"], Counts = { [3] = 0.25f }, Since = new DateTime(2025, 4, 1), Bike = Bike.Trial };
        const string json = """{"Names":["Zoë"],"Counts":{"3":0.25},"Since":"2025-04-01T00:00:00","Bike":2,"Share":1.0}""";
        Assert.Equal(json, JsonHelpers.Serialize(note));

        // A new Note starts with "nobody" in Names, so reading must replace the list and not add
        // to it. Share has no setter and must not disturb the reading.
        Note? read = StringCompression.Decompress<Note>(StringCompression.Compress(note));
        Assert.Equal(json, JsonHelpers.Serialize(read));
    }

    [Fact]
    public void NoTextIsPackedToo()
    {
        Assert.Equal("H4sIAAAAAAAAAwMAAAAAAAAAAAA=", StringCompression.Compress(""));
        Assert.Equal("", StringCompression.Decompress("H4sIAAAAAAAAAwMAAAAAAAAAAAA="));
        Assert.Equal(7, StringCompression.Decompress("", 7));
        // Null is not an error: the given default comes back.
        Assert.Equal(7, StringCompression.Decompress(null, 7));
    }

    [Fact]
    public void WhatDoesNotFitGivesTheDefaultAndWhatIsBrokenFails()
    {
        // This unpacks, but its array is never closed, so reading logs one error and gives null.
        // The two texts below fail earlier, in Base64 and in unpacking, and there the exception
        // reaches the caller.
        Assert.Null(StringCompression.Decompress<Note>(StringCompression.Compress("[1, 2")));
        Assert.Contains("Error getting json: ", Assert.Single(_game.Errors));
        Assert.Throws<FormatException>(static () => StringCompression.Decompress<Note>("no packed text!"));
        Assert.Throws<InvalidDataException>(static () => StringCompression.Decompress("H4sIAAAAAAAAA0rMSQ=="));
    }

    private sealed class Note
    {
        public List<string> Names = ["nobody"];
        public Dictionary<int, float> Counts = [];
        public DateTime Since;
        public Bike Bike;

        public float Share => 1f;
    }
}
