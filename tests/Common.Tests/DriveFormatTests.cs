using Korvalo.Common.Drives;
using Korvalo.Common.Packing;
using Korvalo.Common.Players;

namespace Korvalo.Common.Tests;

public sealed class DriveFormatTests
{
    private const string Samples = """{"T":"20_40_40","Y":"150_2_","Z":"123_8_8","A":"-32_8_25","I":"q_s_r"}""";
    private const string Rider = """{"N":"Zoë","F":"FI","M":true,"I":[3,0,2,0,0,1]}""";

    /// <summary>As another program wrote it.</summary>
    private const string Stored =
        """
        {"T":31240,"K":"H4sIAAAAAAAC/zM0MjYxNYs3NDE1MDAAAMeyBo4NAAAA",
        "D":"H4sIAAAAAAAC/6tWClGyUjIyiDcBISUdpUgg19DUIN4oHsiJAnGMjOMt4i2APEcgT9fYCMgzMgVyPYHcwvji+CKlWgCvyFq7RgAAAA==",
        "P":"H4sIAAAAAAAC/6tW8lOyUorKP7xaSUfJDch08wQyfJWsSopKU3WUPJWsoo11DHSMgNhAxzC2FgCFSZY8MAAAAA==",
        "B":4,"S":7,"L":85,"Tr":12,"E":""}
        """;

    [Fact]
    public void DrivesAreWrittenTheOneWayThatAllReadersKnow()
    {
        TrackDataCompressed packed = MakeDrive().GetCompressed()!;
        Assert.Equal("123456_145000", PackedText.Unpack(packed.K!));
        Assert.Equal(Samples, PackedText.Unpack(packed.D!));
        Assert.Equal(Rider, PackedText.Unpack(packed.P!));
        Assert.Equal(
            $$"""{"T":31240,"K":"{{packed.K}}","D":"{{packed.D}}","P":"{{packed.P}}","B":4,"S":7,"L":85,"Tr":12,"E":null}""",
            PlainJson.Serialize(packed));

        Assert.Equal("", new TrackData { Data = [default] }.GetCompressed()!.K);
        Assert.Null(new TrackData { Data = [] }.GetCompressed());
    }

    [Fact]
    public void StoredDrivesAreReadAsTheyWereRidden()
    {
        TrackData drive = TrackDataCompressed.Parse(Stored);
        Assert.Equal((31.24f, Bike.Monkey, 7, 85, 12), (drive.Time, drive.Bike, drive.BikeSkin, drive.LevelId, drive.Trophies));
        Assert.Equal(Rider, PlainJson.Serialize(drive.Profile!.GetCompressed()));
        Assert.Equal([12.3456f, 14.5f], drive.DeathData!);
        Assert.Null(drive.CorrectionData);

        Assert.Equal([0.02f, 0.02f + 0.04f, 0.02f + 0.04f + 0.04f], drive.Data!.Select(static sample => sample.Time));
        Assert.Equal([1.5f, 1.52f, 1.52f], drive.Data!.Select(static sample => sample.Y));
        Assert.Equal([-3.2f, -3.2f + 0.8f, -3.2f + 0.8f + 2.5f], drive.Data!.Select(static sample => sample.AngleX));
        Assert.Equal(["q", "s", "r"], drive.Data!.Select(static sample => DriveText.GetInput(sample)));
        Assert.True(drive.Data![2] is { Gas: true, Jump: true, Brake: false, FlipF: false, FlipB: false });
    }

    [Theory]
    [InlineData(99, 0)]
    [InlineData(100, 1)]
    [InlineData(250, 2)]
    public void EachHundredthSampleIsExactAgain(int count, int corrections)
    {
        // Each step is a third of a centimetre, which the differences lose.
        var samples = new TrackDataPoint[count];
        for (int i = 0; i < count; i++) samples[i] = new TrackDataPoint { Time = i * 0.04f, Y = 2f + i / 300f, Z = 0.1f + i / 30000f };
        ErrorCorrection[] exact = [.. samples.Where(static (_, i) => i % 100 == 99).Select(static sample => new ErrorCorrection { Y = sample.Y, Z = sample.Z })];

        TrackDataCompressed packed = new TrackData { Data = samples, CorrectionData = exact }.GetCompressed()!;
        Assert.Equal(corrections == 0, packed.E is null);
        TrackDataPoint[] read = packed.GetDecompressed().Data!;
        for (int i = 0; i < count; i++)
        {
            int corrected = i < 99 ? 0 : (i + 1) / 100 * 100 - 1;
            Assert.Equal(samples[corrected].Y, read[i].Y, 0.0006f);
            Assert.Equal(samples[corrected].Z, read[i].Z, 0.000006f);
        }
    }

    /// <summary>A list of damaged texts, packed anew where that lets the damage get further in.</summary>
    [Fact]
    public void WhatIsDamagedOrMadeToHarmIsRefused()
    {
        const int mostMemory = 8 * 1024 * 1024;
        var chance = new Random(1);
        int refused = 0;
        for (int i = 0; i < 1000; i++)
        {
            string text = DamagedDrives.Make(chance, i);
            long before = GC.GetAllocatedBytesForCurrentThread();
            try
            {
                TrackData drive = TrackDataCompressed.Parse(text);
                Assert.All(drive.Data!, static sample => Assert.True(float.IsFinite(sample.Time + sample.Y + sample.Z + sample.AngleX)));
            }
            catch (InvalidDataException)
            {
                refused++;
            }

            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, mostMemory);
        }

        Assert.InRange(refused, 500, 999);
    }

    private static TrackData MakeDrive() => new()
    {
        Profile = new PlayerProfileSimple { Name = "Zoë", Flag = "FI", IsMale = true, Items = [3, 0, 2, 0, 0, 1] },
        Time = 31.24f,
        DeathData = [12.3456f, 14.5f],
        Bike = Bike.Monkey,
        BikeSkin = 7,
        LevelId = 85,
        Trophies = 12,
        Data =
        [
            new TrackDataPoint { Time = 0.02f, Y = 1.5f, Z = 0.0123f, AngleX = -3.25f, Gas = true },
            new TrackDataPoint { Time = 0.06f, Y = 1.52f, Z = 0.0131f, AngleX = -2.5f, Gas = true, FlipB = true },
            new TrackDataPoint { Time = 0.1f, Y = 1.52f, Z = 0.0139f, Gas = true, Jump = true },
        ],
    };
}
