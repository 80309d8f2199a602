/*
 * Checks that a TextTable, a named type with columns of texts, can be written to a stream and read
 * back, that tables from other writers are understood, and that damaged input fails in one way
 * only. Foreign is the sample for the last two, and the damage test changes or cuts it at every
 * byte.
 */
using System.Runtime.Serialization;
using Korvalo.Engine.Storage;

namespace Korvalo.Engine.Tests.Storage;

public sealed class TextTableTests
{
    private const string Library = "Game, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";

    /// <summary>As another writer made it: the second text is a reference to the first, and two missing ones share a record.</summary>
    private const string Foreign =
        "0001000000FFFFFFFF0100000000000000"
        + "0C0200000001" + "4C"
        + "05010000000153" + "02000000" + "044B657973" + "0656616C756573" + "0606" + "02000000" + "0903000000" + "0904000000"
        + "110300000002000000" + "06050000000161" + "0905000000"
        + "110400000003000000" + "060600000002C3A9" + "0D02"
        + "0B";

    [Fact]
    public void ATableComesBackAsItWasWritten()
    {
        // These cover quotes, an empty text, a missing one and a long one: 70,000 letters of two
        // bytes each in UTF-8. An empty text must not come back as null.
        string?[] values = ["{\"a\":1}", "", null, new string('ß', 70_000)];
        using var stream = new MemoryStream();
        new TextTable("Store+Data", [("Keys", ["a", "b", "c", "a"]), ("Values", values), ("None", null)]).Write(stream, Library);

        stream.Position = 0;
        // The columns are asked for in another order than they were written in, so they must be
        // found by name.
        TextTable read = TextTable.Read(stream, "Values", "None", "Keys");
        Assert.Equal("Store+Data", read.Type);
        Assert.Equal(["a", "b", "c", "a"], read["Keys"]!);
        Assert.Equal(values, read["Values"]!);
        Assert.Null(read["None"]);
    }

    [Fact]
    public void TablesOfOtherWritersAreRead()
    {
        TextTable read = TextTable.Read(new MemoryStream(Convert.FromHexString(Foreign)), "Keys", "Values");
        Assert.Equal(["a", "a"], read["Keys"]!);
        Assert.Equal(["é", null, null], read["Values"]!);
    }

    [Fact]
    public void DamageAtAnyPlaceIsRefusedOrReadButNeverFailsOtherwise()
    {
        byte[] whole = Convert.FromHexString(Foreign);
        for (int i = 0; i < whole.Length; i++)
        {
            for (int bit = 0; bit < 8; bit++)
            {
                byte[] damaged = [.. whole];
                // Flips a single bit, so bit 3 changes the byte by the mask 8. Some flips still
                // leave a readable table, which is why no exception is accepted too.
                damaged[i] ^= (byte)(1 << bit);
                Exception? changed = Record.Exception(() => TextTable.Read(new MemoryStream(damaged), "Keys", "Values"));
                Assert.True(changed is null or SerializationException, $"Bit {bit} of byte {i}: {changed}");
            }

            // A table cut short, from nothing at all up to one byte less than the whole, must
            // always be refused.
            Assert.ThrowsAny<SerializationException>(() => TextTable.Read(new MemoryStream(whole[..i]), "Keys", "Values"));
        }
    }
}
