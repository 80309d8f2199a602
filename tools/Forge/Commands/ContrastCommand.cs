/*
 * Measures for each level and each type of bike how much of the bike's outline is lost before its
 * background. Each level gets its own hidden host, opened as a new player, and one RiddenLevel in
 * it serves all bikes in turn. A bike is put down at one place after another, left to settle,
 * rendered and then measured through the game's own camera. The command only reports, and answers
 * 0 whatever the shares are.
 */
using System.Globalization;
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Forge.Rides;
using Korvalo.Game.Cameras;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Commands;

/// <summary>Tells whether riders stand out before the lands.</summary>
internal sealed class ContrastCommand : Command
{
    private const float Stride = 60f;
    private const int SettlingFrames = 12;

    public override string Arguments => "[LEVEL]...";

    public override string Description => "Puts each bike all along levels, and tells how much of its outline is lost before what lies behind it.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        foreach (string level in arguments.Count > 0 ? arguments : LevelFiles.ListNames(new AssetStore())) GameRide.AsNewPlayer(() => Measure(level));
        return 0;
    }

    private static void Measure(string name)
    {
        using var host = new Host(new HostOptions { Width = 1280, Height = 720, IsHidden = true, IsStepped = true });
        host.Renderer.Quality = Quality.High;
        // Levels are opened by number here, so a name that isn't a whole number throws.
        GameRide.Open(host.World, int.Parse(name, CultureInfo.InvariantCulture));
        using var level = new RiddenLevel(host.World);
        float start = level.BikePlace.Z + 10f;
        foreach (Bike bike in GameData.Instance!.BikeDataStorageSO!.BikeDataSOsOrdered.OfType<BikeDataSO>().Select(static bike => bike.BikeType))
        {
            var shares = new List<(float Lost, float Place)>();
            for (float z = start; z < level.GoalZ; z += Stride)
            {
                // Looks for ground from 200 above the track to 200 below it. Places without any,
                // such as gaps, are left out and don't count in the average.
                if (!host.World.Physics.RayCast(level.Lay(new Vector3(0f, 200f, z)), -Vector3.UnitY, 400f, out RayHit ground, Layers.WheelMask)) continue;
                level.PutBike(ground.Point + new Vector3(0f, 0.9f, 0f), bike);
                // The bike is dropped a little above the ground, so it needs some steps to come to
                // rest before it is measured.
                for (int i = 0; i < SettlingFrames; i++) level.Step();

                // Only frames that are shown free what the bikes before have left on the graphics card.
                host.RunFrame(1f / 60f);
                shares.Add((Outline.GetLostShare(CameraController.Instance!.Camera, level.Bike.Holder), z));
            }

            (float most, float at) = shares.Max();
            // The largest pair is found by its share first and its place second, so of two equally
            // bad places the farther one is named.
            Console.WriteLine($"{name,-4} {bike,-12} {shares.Average(static share => share.Lost),5:P0} lost, at worst {most,5:P0} at {at:F0} m");
        }
    }
}
