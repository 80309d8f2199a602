/*
 * Builds the packed record from a drive, as the counterpart of GetDecompressed. Samples become
 * lists of differences, corrections become lists of full values, and each part is packed on its
 * own. The factors must equal those used in reading, or times and places come back scaled wrongly.
 */
using Korvalo.Common.Packing;
using Korvalo.Common.Players;

namespace Korvalo.Common.Drives;

public sealed partial record TrackDataCompressed
{
    /// <summary>
    /// Samples come from the argument, not from the drive's own Data. A missing profile is replaced
    /// by an empty one, because reading refuses a drive without P. Null or empty corrections both
    /// give a null E, which reads back as null.
    /// </summary>
    internal static TrackDataCompressed From(TrackData drive, TrackDataPoint[] samples) => new()
    {
        T = DriveText.CompressFloat(drive.Time, 1000f),
        K = PackText(DriveText.StringifyFloatArray(drive.DeathData)),
        D = PackedText.PackValue(new TrackDataPointsCompressed
        {
            T = DriveText.JoinDifferences(Array.ConvertAll(samples, static sample => sample.Time), 1000f),
            Y = DriveText.JoinDifferences(Array.ConvertAll(samples, static sample => sample.Y), 100f),
            Z = DriveText.JoinDifferences(Array.ConvertAll(samples, static sample => sample.Z), 10000f),
            A = DriveText.JoinDifferences(Array.ConvertAll(samples, static sample => sample.AngleX), 10f),
            I = DriveText.JoinInputs(samples),
        }),
        P = PackedText.PackValue((drive.Profile ?? new PlayerProfileSimple()).GetCompressed()),
        B = (int)drive.Bike,
        S = drive.BikeSkin,
        L = drive.LevelId,
        Tr = drive.Trophies,
        E = drive.CorrectionData is not { Length: > 0 } ? null : PackedText.PackValue(new ErrorCorrectionCompressed
        {
            Z = DriveText.JoinValues(Array.ConvertAll(drive.CorrectionData, static correction => correction.Z), 100000f),
            Y = DriveText.JoinValues(Array.ConvertAll(drive.CorrectionData, static correction => correction.Y), 1000f),
        }),
    };

    /// <summary>Nothing stays nothing: an empty packet would be read as a death at the start.</summary>
    private static string PackText(string text) => text.Length == 0 ? "" : PackedText.Pack(text);
}
