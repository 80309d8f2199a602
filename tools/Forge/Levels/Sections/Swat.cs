/*
 * Drops a large model onto the way behind a bike that has just passed. Build fixes the place from
 * the pen's end and hands BuildAt to the draft, which then adds the pieces there. Two triggers
 * share one spot, Lead metres past the landing place: one moves the model down, the other waits as
 * long as the fall takes, then starts the dust and the vibration. A longer zone around them shifts
 * the camera back. All of it hangs on the same ground height and the same Time, so these must stay
 * in step.
 */
using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Something huge that comes down on the way just behind a bike, and touches nobody. It takes no room on the way itself.</summary>
public sealed class Swat : Section
{
    /// <summary>Its lower side is at its origin.</summary>
    public string Model = "models/cat_paw.glb";

    /// <summary>Metres ahead of the section before it, where it comes down.</summary>
    [Range(-100, 100)]
    public float Ahead;

    /// <summary>Metres that a bike is ahead of that place when it sets off.</summary>
    [Range(3, 12)]
    public float Lead = 4.5f;

    [Range(0.3, 4)]
    public float Size = 1f;

    /// <summary>Seconds that it falls.</summary>
    [Range(0.2, 2)]
    public float Time = 0.35f;

    public override void Build(LevelDraft draft)
    {
        // Read before the callback, so that where the pen stands when that runs can't shift the
        // place.
        float place = draft.Pen.End.X + Ahead;
        draft.BuildOver(() => BuildAt(draft, place));
    }

    private void BuildAt(LevelDraft draft, float z)
    {
        const float sight = 26f, before = 6f;
        // Where the draft knows no height at z, the height of the pen's end stands in.
        float ground = draft.HeightAt(z) ?? draft.Pen.End.Y;
        SceneObject thing = draft.Assets.Load<Template>(Model).CreatePart();
        thing.Name = "Swatting";
        thing.Transform.LocalScale = new Vector3(Size);
        // Without a position of its own it lies at the platform's origin, on the ground: there the
        // fall ends. Its scale matches the thing's.
        var end = new SceneObject("Swatting's end") { Transform = { LocalScale = new Vector3(Size) } };

        // It waits above the picture, and farther back than it comes down.
        thing.Transform.LocalPosition = new Vector3(-4f, 17f, -5f) * Size;
        draft.Add(new SceneObject("Platform") { Children = { thing, end }, Transform = { LocalPosition = new Vector3(0f, ground, z) } });

        SceneObject dust = draft.Assets.Load<Template>("effects/landing_dust.json").CreatePart();
        dust.Transform.LocalScale = new Vector3(2f * Size);
        // The template must hold a particle system on its root. It mustn't play at once, as the
        // delayed trigger below starts it.
        ParticleSystem particles = dust.Get<ParticleSystem>()!;
        (particles.PlaysAtOnce, particles.AtEnd) = (false, ParticleEnding.Stay);
        draft.Add(new SceneObject("Dust of the swat") { Children = { dust }, Transform = { LocalPosition = new Vector3(0f, ground, z) } });

        // With a Lead of 4.5 the triggers, 2 m long, reach from z + 3.5 to z + 5.5, so a bike
        // coming along the way has passed z when it sets them off.
        float signal = z + Lead;
        draft.Add(new SceneObject("Swat")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 16f, 2f) },
                new MovingPlatform
                {
                    StartTransform = thing.Transform, EndTransform = end.Transform, TimePeriod = Time, Easing = Easing.EaseInQuad,
                    EndClip = draft.Assets.Load<SoundClip>("sounds/props/thump.ogg"),
                },
            },
            Transform = { LocalPosition = new Vector3(0f, ground + 6f, signal) },
        });
        // Its delay equals the platform's TimePeriod, so dust and vibration come as the thing
        // lands.
        draft.Add(new SceneObject("Blow of the swat")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 16f, 2f) },
                new Triggerable { useDelay = true, delay = Time },
                new Trigger_ActivateObjects { activateComponents = [particles] },
                new Trigger_Haptic { HapticPattern = HapticPattern.VibrateHard },
            },
            Transform = { LocalPosition = new Vector3(0f, ground + 6f, signal) },
        });

        // The camera looks back meanwhile.
        draft.Add(new SceneObject("View of the swat")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, 0f, sight / 2f), Size = new Vector3(4f, 16f, sight) },
                new CameraOffsetZone { FollowOffsetX = 4.5f, FollowOffsetZ = -5f, AimOffsetZ = -5f, EnterTime = 0.5f, ShouldOverrideOffsetChangeSpeed = true, OverridedOffsetChangeSpeed = 8f },
            },
            Transform = { LocalPosition = new Vector3(0f, ground + 4f, signal - before) },
        });
    }
}
