/*
 * Builds a small world with flat ground and one bike from its template, wired to a RecordedRun and
 * to BikeHands instead of a real level and player. Tests change the world through AddBox and Hold,
 * let the game run, and read the bike and the run's news. Disposing it disposes the game.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Tests.Bikes;

/// <summary>A bike without looks on a wide plain, and what it reports.</summary>
internal sealed class PlainRide : IDisposable
{
    public PlainRide(GameState state = GameState.Running)
    {
        Run.GameState = state;
        // Two high and centred one below, so its top lies at zero.
        Ground = Game.Scene.Add(new SceneObject("ground") { Components = { new BoxCollider { Size = new Vector3(100f, 2f, 900f), Centre = new Vector3(0f, -1f, 0f) } } });
        SceneObject holder = Game.World.Assets.Load<Template>("templates/bike.json").Create();
        holder.Transform.Position = new Vector3(0f, 0.8f, 0f);
        Bike = holder.GetInChildren<BikeController>(includeInactive: true)!;
        (Bike.Level, Bike.Controls) = (Run, Hands);
        // Added only after level and controls are set, so the bike has both when its first frame
        // runs.
        Game.Scene.Add(holder);
        Game.RunFrames(2);
    }

    public TestGame Game { get; } = new();

    public RecordedRun Run { get; } = new();

    public BikeHands Hands { get; } = new();

    public SceneObject Ground { get; }

    public BikeController Bike { get; }

    /// <summary>Puts a box into the way.</summary>
    public SceneObject AddBox(string name, Vector3 place, string tag = "", int layer = 0, bool isTrigger = false)
    {
        var box = new SceneObject(name) { Tag = tag, Layer = layer, Components = { new BoxCollider { Size = new Vector3(2f, 0.4f, 0.4f), IsTrigger = isTrigger } } };
        box.Transform.Position = place;
        return Game.Scene.Add(box);
    }

    /// <summary>
    /// The hands stay as set after the time is up, but a call without a lean puts the lean back to
    /// zero.
    /// </summary>
    public void Hold(float move, float seconds, float lean = 0f)
    {
        (Hands.Move, Hands.Lean) = (move, lean);
        Game.RunSeconds(seconds);
    }

    public void Dispose() => Game.Dispose();
}
