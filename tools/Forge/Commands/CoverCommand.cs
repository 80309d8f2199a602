using System.Globalization;
using Korvalo.Forge.Rides;
using Korvalo.Game.Cameras;
using StbImageWriteSharp;

namespace Korvalo.Forge.Commands;

/// <summary>Takes the pictures by which lists show levels.</summary>
internal sealed class CoverCommand : Command
{
    private const int Width = 640;
    private const int Height = 360;

    /// <summary>In percent. From here on nobody sees a difference.</summary>
    private const int Sharpness = 88;

    public override string Arguments => "LEVEL METRES";

    public override string Description => "Plays a level, and photographs it there for the lists of levels, into textures/levels.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        PhotoCommand.Visit(arguments[0], [float.Parse(arguments[1], CultureInfo.InvariantCulture)], RiderKind.Beginner, (host, _) =>
        {
            string path = host.World.Assets.GetFullPath($"textures/levels/{arguments[0]}.jpg");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            Write(path, CameraController.Instance!.Camera.Photograph(Width, Height));
            Console.WriteLine(path);
        });
        return 0;
    }

    /// <summary>As a PNG file each would be six times as large, and there are to be some two hundred.</summary>
    private static void Write(string path, byte[] pixels)
    {
        const int stride = Width * 4;
        byte[] fromTop = [.. Enumerable.Range(1, Height).SelectMany(row => pixels.AsSpan((Height - row) * stride, stride).ToArray())];
        using FileStream file = File.Create(path);
        new ImageWriter().WriteJpg(fromTop, Width, Height, ColorComponents.RedGreenBlueAlpha, file, Sharpness);
    }
}
