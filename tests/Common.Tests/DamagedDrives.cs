/*
 * Makes texts for the tests of reading drives, each damaged in one of eight ways. Make picks the
 * way by number and the details by chance, so the same seed and numbers give the same texts. Some
 * ways spoil the outer text, others spoil the samples and pack them afterwards, so that unpacking
 * succeeds and the damage reaches the code behind it.
 */
using System.Text;
using Korvalo.Common.Drives;
using Korvalo.Common.Packing;

namespace Korvalo.Common.Tests;

/// <summary>Drives as a broken disk, a broken connection or somebody with bad intentions would hand them over.</summary>
internal static class DamagedDrives
{
    private static readonly TrackDataPointsCompressed Samples = MakeSamples(250);

    public static string Make(Random chance, int number) => (number % 8) switch
    {
        0 => Scramble(chance, Write(Samples), changes: 1),
        1 => Write(Samples)[..chance.Next(Write(Samples).Length)],
        2 => WritePacked(Scramble(chance, PlainJson.Serialize(Samples), changes: 1 + chance.Next(5))),
        3 => Write(new TrackDataPointsCompressed { T = Samples.T, Y = Samples.Y, Z = Samples.Z, A = "1_2", I = Samples.I }),
        4 => Write(MakeEndless('_', chance.Next(1_000_000))),
        5 => Write(MakeEndless('9', chance.Next(100_000))),
        6 => WritePacked(new string('[', chance.Next(200_000))),
        _ => Encoding.Latin1.GetString(MakeNoise(chance)),
    };

    private static string Write(TrackDataPointsCompressed samples) => WritePacked(PlainJson.Serialize(samples));

    /// <summary>
    /// All but the samples is sound here. E has two corrections for each axis, which fits 250
    /// samples at one per hundred.
    /// </summary>
    private static string WritePacked(string samples) => PlainJson.Serialize(new TrackDataCompressed
    {
        T = 20000,
        K = PackedText.Pack("50000_60000"),
        D = PackedText.Pack(samples),
        P = PackedText.Pack("""{"N":"","F":null,"M":false,"I":null}"""),
        E = PackedText.Pack("""{"Z":"3000_6000","Y":"1000_2000"}"""),
    });

    private static TrackDataPointsCompressed MakeSamples(int count)
    {
        string numbers = string.Join('_', Enumerable.Range(0, count));
        // The first input is "a" and count - 1 times "_q" follows, so a count of 3 gives "a_q_q"
        // beside the numbers "0_1_2".
        return new TrackDataPointsCompressed { T = numbers, Y = numbers, Z = numbers, A = numbers, I = "a" + new StringBuilder().Insert(0, "_q", count - 1) };
    }

    private static TrackDataPointsCompressed MakeEndless(char character, int count)
    {
        string list = new(character, count);
        return new TrackDataPointsCompressed { T = list, Y = list, Z = list, A = list, I = list };
    }

    private static string Scramble(Random chance, string text, int changes)
    {
        char[] characters = text.ToCharArray();
        // Next leaves out its upper end, so the new characters are 32 to 126, the printable ones
        // of ASCII. One may equal the old, and a text can come out unchanged.
        for (int i = 0; i < changes; i++) characters[chance.Next(characters.Length)] = (char)chance.Next(32, 127);
        return new string(characters);
    }

    private static byte[] MakeNoise(Random chance)
    {
        byte[] noise = new byte[chance.Next(5000)];
        chance.NextBytes(noise);
        return noise;
    }
}
