/*
 * Starts the game with an empty data folder and rides the first level by script. Open runs frames
 * until bike and scene are ready; later steps call Ride, which holds one set of controls until the
 * bike reaches a condition. The steps rely on running in order, as each goes on from where the
 * bike was left.
 */
using Korvalo.Engine;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Storage;
using Korvalo.Game.Bikes;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;

namespace Korvalo.Showroom.Exhibits;

/// <summary>A ride over the first level as players see and hear it. Each step leads to its next great moment.</summary>
public sealed class RideExhibit : Exhibit
{
    private const float FrameTime = 1f / 60f;

    private readonly BikeHands _hands = new();
    private World _world = null!;

    public override string Description => "The first level from the start over a jump and a double flip to a crash.";

    /// <summary>
    /// Looked up anew at each use, since it is null until the level has made its bike.
    /// </summary>
    private static BikeController? Bike => LevelController.Instance?.PlayerBike;

    public override void Open(Host host)
    {
        _world = host.World;

        // Who has never played is led straight into the level.
        DataFolder.Path = Directory.CreateTempSubdirectory("showroom").FullName;
        GameStart.Begin(_world);
        Await(() => Bike is not null && SceneController.Instance is { IsReady: true }, RunFrame);

        Step("away", () => Ride(1f, 0f, static bike => bike.Position.Z > 10f));
        Step("jump", () => Ride(1f, 0f, static bike => bike.Position.Z > 58f));
        Step("landing", () => Ride(1f, 0f, static bike => bike.AreBothWheelsOnGround && bike.Position.Z > 62f));
        Step("flip", FlipOverTheRidge);
        Step("crash", () => Ride(0f, -1f, static bike => !bike.IsAlive));
        Step("wreck", () => Run(90));
    }

    private void FlipOverTheRidge()
    {
        // Gas up to the ridge, then only leaning, until the bike's up direction is more than about
        // 143 degrees from upright.
        Ride(1f, 0f, static bike => bike.Position.Z > 88f);
        Ride(0f, -1f, static bike => bike.Up.Y < -0.8f);
    }

    private void Ride(float move, float lean, Predicate<BikeController> isThere)
    {
        (_hands.Move, _hands.Lean) = (move, lean);
        // Gives up after 600 frames, 10 seconds of riding, or when there is no bike, so a missed
        // goal cannot hang the step. If the goal is met already, no frame runs. The hands keep
        // their last values afterwards.
        for (int left = 600; left > 0 && Bike is { } bike && !isThere(bike); left--)
        {
            bike.Controls = _hands;
            _world.RunFrame(FrameTime);
        }
    }

    private void Run(int frames)
    {
        // The 90 frames of "wreck" make 1.5 seconds.
        for (int i = 0; i < frames; i++) _world.RunFrame(FrameTime);
    }

    /// <summary>Other threads read the level meanwhile.</summary>
    private void RunFrame()
    {
        _world.RunFrame(FrameTime);
        Thread.Sleep(1);
    }
}
