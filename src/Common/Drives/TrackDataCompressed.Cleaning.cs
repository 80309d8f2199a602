using Korvalo.Common.Packing;
using Korvalo.Common.Players;

namespace Korvalo.Common.Drives;

public sealed partial record TrackDataCompressed
{
    /// <summary>
    /// The same drive without anything that no drive has: texts from others may hold more than is ever read. Only for drives that
    /// <see cref="GetDecompressed"/> can read.
    /// </summary>
    public TrackDataCompressed GetClean()
    {
        var samples = Unpack<TrackDataPointsCompressed>(D);
        return this with
        {
            K = string.IsNullOrEmpty(K) ? "" : PackText(DriveText.WriteAnew(PackedText.Unpack(K, LargestPart))),
            D = PackedText.PackValue(new TrackDataPointsCompressed
            {
                T = DriveText.WriteAnew(samples.T!),
                Y = DriveText.WriteAnew(samples.Y!),
                Z = DriveText.WriteAnew(samples.Z!),
                A = DriveText.WriteAnew(samples.A!),
                I = string.Join('_', samples.I!.Split('_').Select(static input => input[0])),
            }),
            P = PackedText.PackValue(Unpack<PlayerProfileCompressed>(P)),
            E = string.IsNullOrEmpty(E) ? null : Clean(Unpack<ErrorCorrectionCompressed>(E)),
        };

        static string Clean(ErrorCorrectionCompressed corrections) => PackedText.PackValue(
            new ErrorCorrectionCompressed { Z = DriveText.WriteAnew(corrections.Z ?? ""), Y = DriveText.WriteAnew(corrections.Y ?? "") });
    }
}
