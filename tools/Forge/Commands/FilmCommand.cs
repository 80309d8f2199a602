/*
 * Has one rider ride a level, then opens the level again to draw it from the side and puts the
 * frames of the ride over that drawing. The film is written even if the rider doesn't finish, and
 * the exit code tells which it was.
 */
using Korvalo.Engine.Content;
using Korvalo.Forge.Levels;
using Korvalo.Forge.Rides;

namespace Korvalo.Forge.Commands;

/// <summary>Shows a level at a glance.</summary>
internal sealed class FilmCommand : Command
{
    public override string Arguments => "LEVEL FILE.svg [beginner|upgraded]";

    public override string Description => "Draws a ride over a level from the side, with a bike for every half second.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        var assets = new AssetStore();
        // Beginner wins if both words are given, and any other word is ignored and means the good
        // rider.
        RiderKind rider = arguments.Contains("beginner") ? RiderKind.Beginner : arguments.Contains("upgraded") ? RiderKind.Upgraded : RiderKind.Good;
        LevelRide ride = rider.Ride(bike => new RiddenLevel(assets, arguments[0], bike));
        using var level = new RiddenLevel(assets, arguments[0], rider.Bike);
        FilmStrip.Write(arguments[1], ride.Frames, LevelSideView.Draw(level), interval: 0.5f);
        Console.WriteLine($"{rider.Name}: {ride}");
        return ride.IsFinished ? 0 : 1;
    }
}
