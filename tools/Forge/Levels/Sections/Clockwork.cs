using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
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
    /// <summary>Metres before the section from which on bikes set it off. That is more than the camera sees.</summary>
    private const float Notice = 26f;

    private readonly List<(Transform Part, Transform End, float Late)> _parts = [];

    /// <summary>How parts go to their other places.</summary>
    public Easing There { get; init; } = Easing.EaseInOutSine;

    /// <summary>How they come back, told by the same way: 1 is the other place.</summary>
    public Easing Back { get; init; } = Easing.EaseInOutSine;

    /// <summary>Adds a part that stands at one of its places.</summary>
    /// <param name="place">The other one.</param>
    /// <param name="late">Seconds that it sets off after the others.</param>
    public void Add(SceneObject part, Vector3 place, Quaternion rotation, float late = 0f)
    {
        SceneObject end = draft.Add(new SceneObject($"{part.Name}'s end") { Transform = { LocalScale = part.Transform.LocalScale } });
        end.Transform.SetLocalPose(place, rotation);
        _parts.Add((part.Transform, end.Transform, late));
    }

    /// <summary>Lets dust rise and something be heard wherever a part gets to.</summary>
    /// <param name="size">What parts must come into.</param>
    public void AddBlow(Vector3 place, Vector3 size, string sound, float pitch, string dust)
    {
        SceneObject cloud = draft.Assets.Load<Template>(dust).CreatePart();
        cloud.Name = "Dust";
        ParticleSystem particles = cloud.Get<ParticleSystem>()!;
        (particles.PlaysAtOnce, particles.AtEnd) = (false, ParticleEnding.Stay);
        int movingThings = LayerMask.Of(Layers.PhysicsMovingPlatform);
        draft.Add(new SceneObject($"{name}'s blow")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Size = size },
                new Triggerable { mask = movingThings, triggerOnlyOnce = false },
                new Trigger_ActivateObjects { activateComponents = [particles] },
                new DEPRECATED_SimpleSFX { layerMask = movingThings, clip = draft.Assets.Load<SoundClip>(sound), pitch = pitch, maxDistance = 40f },
            },
            Children = { cloud },
            Transform = { LocalPosition = place },
        });
    }

    /// <summary>Puts it into the level once all parts are there.</summary>
    /// <param name="from">Metres along z where the section begins, and its height.</param>
    public void Build(Vector2 from, float to, SoundClip? sound = null) => draft.Add(new SceneObject(name)
    {
        Components =
        {
            new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 16f, to - from.X + Notice) },
            new MovingPlatform
            {
                StartTransformArray = [.. _parts.Select(static each => each.Part)], EndTransformArray = [.. _parts.Select(static each => each.End)],
                TimePeriodArray = [.. _parts.Select(_ => beat / 2f)], DelayedStartTimeArray = [.. _parts.Select(static each => each.Late)],
                IsLooping = true, ShouldUsePhysics = true, Easing = There, EasingBackward = Back, MovingClip = sound,
            },
        },
        Transform = { LocalPosition = new Vector3(0f, from.Y + 4f, (from.X + to - Notice) / 2f) },
    });
}
