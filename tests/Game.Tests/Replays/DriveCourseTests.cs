/*
 * Checks how a recorded drive is read at times between its samples, first on a small made-up
 * course and then on a real ride that has been packed and unpacked.
 */
using Korvalo.Common.Drives;

namespace Korvalo.Game.Tests.Replays;

public sealed class DriveCourseTests
{
    [Theory]
    [InlineData(0f, 0.1f, 10f)]
    [InlineData(1.5f, 0.15f, 90f)]
    [InlineData(2.5f, 0.25f, 180f)]
    [InlineData(2.75f, 0.275f, -175f)]
    [InlineData(3.1f, 0.31f, -168f)]
    [InlineData(4.5f, 0.65f, 0f)]
    [InlineData(9f, 0.7f, 0f)]
    public void PlacesLieBetweenTheSamples(float time, float progress, float noseAngle)
    {
        // At 2.75 the angle takes the short way over 180: 170 + 0.75 * 20 = 185, which is -175. At
        // 3.1 the death at 3.2 comes before the next sample, so the last movement goes on instead
        // of heading for 0.6: 0.3 + 0.1 * 0.1 = 0.31. The two samples at 5 leave a span of no
        // length.
        var course = new DriveCourse(new TrackData
        {
            DeathData = [3.2f, 4f],
            Data =
            [
                new TrackDataPoint { Time = 1f, Z = 0.1f, AngleX = 10f },
                new TrackDataPoint { Time = 2f, Z = 0.2f, AngleX = 170f },
                new TrackDataPoint { Time = 3f, Z = 0.3f, AngleX = -170f },
                new TrackDataPoint { Time = 4f, Z = 0.6f },
                new TrackDataPoint { Time = 5f, Z = 0.7f },
                new TrackDataPoint { Time = 5f, Z = 0.7f },
            ],
        });
        // Asking for a later time first shows that the course can also be read backwards.
        course.GetPlace(4.2f);
        DrivePlace place = course.GetPlace(time);
        Assert.Equal(progress, place.Progress01, 0.0001f);
        Assert.Equal(noseAngle, place.NoseAngle, 0.01f);
    }

    /// <summary>Small numbers are lost when a drive is packed, and come back all at once every four seconds.</summary>
    [Fact]
    public void PackedDrivesStrayLittleAndNeverLeap()
    {
        const float routeLength = 140f;
        TrackData drive = RecordedRide.Shared.Drive;
        var packed = new DriveCourse(drive.GetCompressed()!.GetDecompressed());
        float before = 0f;
        foreach (TrackDataPoint sample in drive.Data!)
        {
            float off = (packed.GetPlace(sample.Time).Progress01 - sample.Z) * routeLength;
            Assert.InRange(off, -0.1f, 0.1f);
            // Compared with the sample before, so an error that is made good in one leap fails
            // even where it stays within 0.1 metres.
            Assert.InRange(off - before, -0.015f, 0.015f);
            before = off;
        }
    }
}
