using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Levels.Triggers;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>
/// A throw up to higher ground: a geyser, a valve. What lies before its mouth slows everybody down to a walk, so that it throws the slow
/// and the fast alike.
/// </summary>
public sealed class Launch : Section
{
    /// <summary>Metres of the pool before its mouth.</summary>
    private const float Pool = 9f;

    /// <summary>Of a bike's top speed, which is that of a stock one at 100 km/h.</summary>
    private const float Wading = 0.12f;

    /// <summary>Metres per second of who comes through it.</summary>
    private const float Walk = 3.4f;

    /// <summary>Metres per second that the fastest keep: the pool is too short to stop who comes with 100 km/h, or flies in.</summary>
    private const float Hurry = 4f;

    /// <summary>A bike that has just left the ground is still held back as if it rolled there.</summary>
    private const float Loss = 1.09f;

    /// <summary>Metres above the edge where the flight is highest.</summary>
    private const float Over = 1.5f;

    /// <summary>Metres up.</summary>
    [Range(2, 14)]
    public float Up = 6f;

    /// <summary>Metres from its mouth to the higher ground.</summary>
    [Range(4, 34)]
    public float Ahead = 7f;

    /// <summary>Metres of level ground up there.</summary>
    [Range(8, 80)]
    public float Landing = 14f;

    /// <summary>Its mouth is at its origin. With the throw its part "jet" becomes as "jet's end" is, and "burst" appears. "steam_valve" and "red_carpet" are others.</summary>
    public string Model = "templates/props/geyser.json";

    /// <summary>How large the model is. It throws as far as a small one.</summary>
    [Range(0.5, 3)]
    public float Size = 1f;

    public string Sound = "sounds/props/geyser.ogg";

    /// <summary>No water stands before its mouth, so nothing splashes.</summary>
    public bool IsDry;

    public override void Build(LevelDraft draft)
    {
        Vector2 start = draft.Pen.Straight(2f).End;
        Vector2 mouth = draft.Pen.Straight(Pool).End;
        draft.Pen.Straight(Ahead);
        draft.Break(-Up);
        draft.Pen.Straight(Landing);
        draft.Reserve(start.X - 1f, mouth.X + Ahead + 2f);
        Footing.AddSlow(draft, "Pool", start, Pool + 1f, Wading, IsDry);

        SceneObject spring = draft.Place("Launch", Model, new Vector3(0f, mouth.Y, mouth.X));
        foreach (SceneObject part in spring.Children)
        {
            part.Transform.LocalPosition *= Size;
            part.Transform.LocalScale *= Size;
        }

        SceneObject jet = Find(spring, "jet"), high = Find(spring, "jet's end"), burst = Find(spring, "burst");

        // It sinks back as soon as the bike is gone, so it is a wide room in which one counts as being there.
        spring.Children.Add(new SceneObject("eruption")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Size = new Vector3(4f, Up + 12f, Ahead + 1.2f), Centre = new Vector3(0f, Up / 2f + 5f, Ahead / 2f + 1f) },
                new MovingPlatform
                {
                    StartTransform = jet.Transform, EndTransform = high.Transform, TimePeriod = 0.55f, ReverseAfterExiting = true,
                    Easing = Easing.EaseOutQuad, EasingBackward = Easing.EaseInQuad, StartClip = draft.Assets.Load<SoundClip>(Sound), MaxDistance = 70f,
                },
            },
        });
        AddThrow(spring, burst);
        draft.AddCheer(mouth + new Vector2(Ahead * 0.6f, Up + 1f));
    }

    public override float GetEndSpeed(float speed, float length) => 30f;

    private SceneObject Find(SceneObject spring, string part) => spring.FindChild(part) ?? throw new InvalidDataException($"\"{Model}\" has no part \"{part}\".");

    private void AddThrow(SceneObject spring, SceneObject burst)
    {
        float rise = Throwing.SpeedFor(Up + Over), time = rise / Throwing.Fall;
        Trigger_AddForceToPlayer push = Throwing.Push(spring, new Vector3(0f, rise, Ahead / time - Walk) * Loss);
        push.fastest = Hurry;
        spring.Children.Add(new SceneObject("throw")
        {
            Components =
            {
                // So low that a rear wheel, which comes later, flies over it already.
                new BoxCollider { IsTrigger = true, Size = new Vector3(3f, 0.3f, 0.4f), Centre = new Vector3(0f, 0.15f, 0.6f) },
                new Triggerable { triggerOnlyOnce = false, playerActivationType = Triggerable.PlayerActivationType.OnlyAlive },
                push,
                new Trigger_ActivateObjects { activateObjects = [burst] },
            },
        });
    }
}
