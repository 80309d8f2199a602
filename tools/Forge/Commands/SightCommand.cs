/*
 * Rides levels with a good rider and prints, flight by flight, how long the landing was out of the
 * picture. Run calls Watch once without jumps, and if asked a second time with the places where
 * those flights began. Watch first rides the level to fill the pace notes, then opens it in a
 * world of its own and lets FlightSight measure after each step.
 */
using System.Globalization;
using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Storage;
using Korvalo.Forge.Rides;
using Korvalo.Game.Cameras;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Commands;

/// <summary>Tells whether riders see where they will land.</summary>
internal sealed class SightCommand : Command
{
    private const string Row = "{0,-6} {1,5} {2,5} {3,7} {4,6} {5,6} {6,6}";

    /// <summary>Seconds from the press to the leap, and a bit.</summary>
    private const float Notice = 0.14f;

    /// <summary>Lets the rider also press jump where each flight begins.</summary>
    private const string Jumping = "jumping";

    public override string Arguments => $"[{Jumping}] [LEVEL]...";

    public override string Description => "Plays levels, and tells for how long the landing of each flight isn't in the picture, also for who jumps off each ramp.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        Console.WriteLine(Row, "level", "from", "to", "in air", "blind", "late", "bike");
        string[] levels = [.. arguments.Where(static word => word != Jumping)];
        foreach (string level in levels.Length > 0 ? levels : LevelFiles.ListNames(new AssetStore()))
        {
            // Filled by the first ride and used by the second, so the two can't change places.
            float[] ramps = [];
            GameRide.AsNewPlayer(() => ramps = Watch(level, []));
            if (arguments.Contains(Jumping)) GameRide.AsNewPlayer(() => Watch(level, ramps));
        }

        return 0;
    }

    /// <param name="jumps">Metres from the start where the rider jumps, too.</param>
    /// <returns>Where each flight began.</returns>
    private static float[] Watch(string name, float[] jumps)
    {
        float[] ramps;
        // Fast riders fly farthest. He learns the level before, since what follows a crash is no ride.
        PaceNotes notes = RiderKind.Good.CreateNotes();
        var assets = new AssetStore();
        RiderKind.Good.Ride(bike => new RiddenLevel(assets, name, bike), notes);

        var world = new World(isStepped: true) { Assets = assets, Preferences = new Preferences() };
        GameWorld.Enter(world);
        GameRide.Open(world, int.Parse(name, CultureInfo.InvariantCulture));
        using (var level = new RiddenLevel(world))
        {
            var sight = new FlightSight(level, CameraController.Instance!.Camera);
            int next = 0;
            // Runs after each physics step. Without jumps the third line leaves at once, so the
            // same code serves both rides.
            level.Stepped += () =>
            {
                sight.Watch(Clock.StepTime);
                // After a crash the next jump is sought anew from where the bike is; -1 means that
                // none lies ahead, and the line below then leaves.
                if (!level.Bike.IsAlive) next = Array.FindIndex(jumps, place => place > level.BikePlace.Z);
                // The press comes early by what the bike covers in that time: at 20 m/s it is 2.8
                // m, so for a ramp at 50 m he presses at 47.2 m.
                if (next < 0 || next >= jumps.Length || level.BikePlace.Z < jumps[next] - level.Bike.Velocity.Length() * Notice) return;
                level.Hands.PressJump();
                // One press for each ramp, which needs the jumps to be in rising order.
                next++;
            };
            // No place is that far, so he rides on until the level is finished or lost.
            bool isFinished = GameRide.RideTo(new LevelRider(level, notes), float.PositiveInfinity);
            foreach (FlightSight.Flight flight in sight.Flights)
                Console.WriteLine(Row, name, $"{flight.From:F0}", $"{flight.To:F0}", $"{flight.Time:F1} s", $"{flight.Blind:F1} s", $"{flight.Late:F1} s", $"{flight.Smallest:P0}");
            Console.WriteLine(Row, name, "all", isFinished ? "" : "lost", $"{sight.Flights.Sum(static flight => flight.Time):F1} s",
                $"{sight.Flights.Sum(static flight => flight.Blind):F1} s", "", $"{sight.SmallestBike:P0}");
            // Has to be read before the level is closed, and is what the second ride gets as its
            // jumps.
            ramps = [.. sight.Flights.Select(static flight => flight.From)];
        }

        // The level is closed by now; its world goes next, and then the game leaves it, so that
        // the next call can enter another one.
        world.Dispose();
        GameWorld.Leave();
        return ramps;
    }
}
