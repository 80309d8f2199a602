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
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>
/// The parts of a section that move in time: each goes to its other place and back in every beat. They set off when a bike comes near, so that
/// each attempt finds them as the last one did.
/// </summary>
/// <param name="beat">Seconds.</param>
internal sealed class Clockwork(LevelDraft draft, string name, float beat)
{
    private static readonly int MovingThings = LayerMask.Of(Layers.PhysicsMovingPlatform);

    private readonly List<Motion> _motions = [];

    /// <summary>Metres before the section from which on bikes set it off. Usually that is more than the camera sees.</summary>
    public float Notice { get; init; } = 38f;

    /// <summary>Parts come back from their other places, and go there again.</summary>
    public bool IsLooping { get; init; } = true;

    /// <summary>How parts go to their other places.</summary>
    public Easing There { get; init; } = Easing.EaseInOutSine;

    /// <summary>How they come back, told by the same way: 1 is the other place.</summary>
    public Easing Back { get; init; } = Easing.EaseInOutSine;

    /// <summary>Adds a part that stands at one of its places.</summary>
    /// <param name="place">The other one, within its parent.</param>
    /// <param name="late">Seconds that it sets off after the others.</param>
    public void Add(SceneObject part, Vector3 place, Quaternion rotation, float late = 0f) => Add(part, place, rotation, late, There, Back);

    /// <summary>Adds a part that goes in its own way.</summary>
    public void Add(SceneObject part, Vector3 place, Quaternion rotation, float late, Easing there, Easing back)
    {
        var end = new SceneObject($"{part.Name}'s end") { Transform = { LocalScale = part.Transform.LocalScale } };
        end.Transform.SetLocalPose(place, rotation);
        part.Parent!.Children.Add(end);
        _motions.Add(new Motion(part.Transform, end.Transform, late, there, back));
    }

    /// <summary>Lets something be heard whenever a part gets to a place.</summary>
    /// <param name="size">What parts must come into.</param>
    public SceneObject AddSound(Vector3 place, Vector3 size, string sound, float pitch) => draft.Add(new SceneObject($"{name}'s sound")
    {
        Components =
        {
            new BoxCollider { IsTrigger = true, Size = size },
            new DEPRECATED_SimpleSFX { layerMask = MovingThings, clip = draft.Assets.Load<SoundClip>(sound), pitch = pitch, maxDistance = 40f },
        },
        Transform = { LocalPosition = place },
    });

    /// <summary>Lets dust rise there, too.</summary>
    public void AddBlow(Vector3 place, Vector3 size, string sound, float pitch)
    {
        SceneObject dust = draft.Assets.Load<Template>("effects/landing_dust.json").CreatePart(), blow = AddSound(place, size, sound, pitch);
        ParticleSystem particles = dust.Get<ParticleSystem>()!;
        (particles.PlaysAtOnce, particles.AtEnd) = (false, ParticleEnding.Stay);
        blow.Children.Add(dust);
        blow.Components.Add(new Triggerable { mask = MovingThings, triggerOnlyOnce = false });
        blow.Components.Add(new Trigger_ActivateObjects { activateComponents = [particles] });
    }

    /// <summary>Adds an object that notices bikes on a section and before it. It lies straight, whatever the way does there.</summary>
    /// <param name="from">Where the section begins: X along z, Y up.</param>
    /// <param name="to">Metres along z where it ends.</param>
    /// <param name="notice">Metres before that.</param>
    public static SceneObject AddSensor(LevelDraft draft, string name, Vector2 from, float to, float notice) => draft.Add(new SceneObject(name)
    {
        Components = { new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, 0f, notice / -2f), Size = new Vector3(4f, 16f, to - from.X + notice) } },
        Transform = { LocalPosition = new Vector3(0f, from.Y + 4f, (from.X + to) / 2f) },
    });

    /// <summary>Lets the camera look ahead, so that the fastest see a second before what awaits them.</summary>
    /// <param name="from">Where that begins: X along z, Y up.</param>
    /// <param name="to">Metres along z where it ends.</param>
    public static void AddView(LevelDraft draft, Vector2 from, float to)
    {
        const float before = 50f, last = 5f;
        AddSensor(draft, "View ahead", from, to - last, before).Components.Add(new CameraOffsetZone
        {
            FollowOffsetX = 5f, AimOffsetZ = 4f, EnterTime = 0.8f, ShouldOverrideOffsetChangeSpeed = true, OverridedOffsetChangeSpeed = 8f,
        });
    }

    /// <summary>Puts it into the level once all parts are there.</summary>
    /// <param name="from">Where the section begins: X along z, Y up.</param>
    /// <param name="to">Metres along z where it ends.</param>
    /// <param name="sound">What is heard as long as it goes.</param>
    /// <returns>What notices bikes.</returns>
    public SceneObject Build(Vector2 from, float to, string sound = "")
    {
        SceneObject works = AddSensor(draft, name, from, to, Notice);
        AddView(draft, from, to);

        // What nobody can touch needs no body. The other one is heard, even if it moves nothing.
        ILookup<bool, Motion> motions = _motions.ToLookup(static motion => motion.Part.Object.GetInChildren<Collider>(includeInactive: true) is not null);
        SoundClip? clip = sound.Length > 0 ? draft.Assets.Load<SoundClip>(sound) : null;
        works.Components.Add(CreatePlatform([.. motions[true]], isSolid: true, clip));
        if (motions[false].Any()) works.Components.Add(CreatePlatform([.. motions[false]], isSolid: false, sound: null));
        return works;
    }

    private MovingPlatform CreatePlatform(Motion[] motions, bool isSolid, SoundClip? sound) => new()
    {
        StartTransformArray = Array.ConvertAll(motions, static motion => motion.Part), EndTransformArray = Array.ConvertAll(motions, static motion => motion.End),
        TimePeriodArray = Array.ConvertAll(motions, _ => beat / 2f), DelayedStartTimeArray = Array.ConvertAll(motions, static motion => motion.Late),
        EasingArray = Array.ConvertAll(motions, static motion => motion.There), EasingBackwardArray = Array.ConvertAll(motions, static motion => motion.Back),
        IsLooping = IsLooping, TimePeriod = beat / 2f, ShouldUsePhysics = isSolid, MovingClip = sound,
    };

    private readonly record struct Motion(Transform Part, Transform End, float Late, Easing There, Easing Back);
}
