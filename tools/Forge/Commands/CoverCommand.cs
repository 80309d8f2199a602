/*
 * Takes the picture of one level at one place, while a beginner rides it, and saves it as
 * textures/levels/LEVEL.jpg. PhotoCommand.Visit does the riding and calls back with the host. A
 * picture that is already there is replaced.
 */
using System.Globalization;
using Korvalo.Forge.Rides;
using Korvalo.Game.Cameras;

namespace Korvalo.Forge.Commands;

/// <summary>Takes the pictures by which lists show levels.</summary>
internal sealed class CoverCommand : Command
{
    private const int Width = 640;
    private const int Height = 360;

    public override string Arguments => "LEVEL METRES";

    public override string Description => "Plays a level, and photographs it there for the lists of levels, into textures/levels.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        PhotoCommand.Visit(arguments[0], [float.Parse(arguments[1], CultureInfo.InvariantCulture)], RiderKind.Beginner, (host, _) =>
        {
            string path = host.World.Assets.GetFullPath($"textures/levels/{arguments[0]}.jpg");
            // Photograph and Write must be given the same size, since the bytes carry no width of
            // their own.
            JpegWriter.Write(path, CameraController.Instance!.Camera.Photograph(Width, Height), Width, Height);
            Console.WriteLine(path);
        });
        return 0;
    }
}
