/*
 * Lets a tireless rider go over one stretch of a trial level at a time, to watch what the way does
 * to the bike. Open turns a table of level, start, end and pace into steps, and each calls Show.
 * Show removes the rider before, loads the level if another one is open, and puts in the new
 * rider.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Rides;
using Korvalo.Game.Flow;

namespace Korvalo.Showroom.Exhibits;

/// <summary>What bursts, throws, blows, carries on and slips, in the trial levels that have it.</summary>
public sealed class MischiefExhibit : RidingExhibit
{
    /// <summary>
    /// The rider now at work, kept so that the next step can take him away first.
    /// </summary>
    private SceneObject? _rider;

    public override string Description => "A bike rides through doors, mud and wind, over a geyser, belts, market stalls, ice and powder, and beside a pig that flies.";

    public override void Open(Host host)
    {
        Begin(host);
        foreach ((string name, int level, float from, float to, float pace) in (ReadOnlySpan<(string, int, float, float, float)>)
        [
            ("doors", 470, 4f, 46f, 60f), ("slowly", 470, 18f, 34f, 14f), ("oranges", 470, 54f, 80f, 50f), ("mud", 470, 94f, 122f, 50f), ("windows", 470, 138f, 164f, 60f), ("carpet", 470, 160f, 200f, 40f),
            ("geyser", 471, 8f, 50f, 40f), ("belts", 471, 72f, 128f, 40f), ("valve", 471, 154f, 200f, 40f),
            ("stalls", 472, 4f, 56f, 50f), ("wind", 472, 70f, 120f, 60f), ("gusts", 472, 134f, 168f, 40f),
            ("ice", 473, 4f, 62f, 60f), ("powder", 473, 74f, 114f, 44f), ("too slow", 473, 84f, 114f, 12f), ("slow time", 473, 150f, 270f, 100f),
            ("rising air", 474, 4f, 66f, 60f), ("sand", 474, 86f, 126f, 50f), ("ford", 474, 148f, 176f, 50f),
        ])
        {
            // The rider is made when the step acts, so a repeated step gets a new one and not the
            // one that was destroyed.
            Step(name, () => Show(host, level, new TirelessRider { From = from, To = to, Pace = pace }));
        }

        Steps[0].Act();
    }

    private void Show(Host host, int level, TirelessRider rider)
    {
        // Until this frame ends, he would bring the bike back to where he rode.
        _rider?.IsActiveItself = false;
        _rider?.Destroy();
        // Steps within the same level skip the loading and only change the rider: "slowly" after
        // "doors" stays in level 470.
        if (Run.LevelID != level)
        {
            GameRide.Introduce(level);
            SceneController.Instance!.LoadLevel(level);
            // The ID is tested along with readiness and the bike, so that the run of the level
            // before can't end the wait too early.
            RunUntil(() => SceneController.Instance is { IsReady: true } && Run is { PlayerBike: not null } && Run.LevelID == level);
        }

        _rider = host.World.Scenes.Create("rider").Add(new SceneObject("rider") { Components = { rider } });
    }
}
