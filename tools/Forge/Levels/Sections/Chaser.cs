using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras;
using Korvalo.Game.Levels.Behaviours;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Levels.Triggers;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>
/// Something that rolls or runs onto the way behind a bike and follows it over the sections that come next, until it falls off the way. Let it end where
/// the way gets slow. It takes no room itself.
/// </summary>
public sealed class Chaser : Section
{
    /// <summary>Metres from where it waits to where it is on the way.</summary>
    private const float Approach = 7f;

    /// <summary>Metres.</summary>
    [Range(30, 500)]
    public float Way = 100f;

    /// <summary>km/h.</summary>
    [Range(10, 90)]
    public float Speed = 36f;

    /// <summary>Metres behind the bike where it stays however fast that is: its speed is then the least that it has. 0 lets the fast leave it behind.</summary>
    [Range(0, 30)]
    public float Near;

    /// <summary>What rolls, with its lower side at its origin.</summary>
    public string Model = "models/hay_bale.glb";

    /// <summary>Metres from its middle to its rim.</summary>
    [Range(0.2, 5)]
    public float Radius = 0.67f;

    [Range(0.3, 6)]
    public float Size = 2f;

    /// <summary>Off for what runs or floods: it stays upright and looks ahead, comes up from behind the way, and goes down there again.</summary>
    public bool Rolls = true;

    public override IEnumerable<Section> Trials =>
    [
        new Chaser { Way = 80f, Speed = 45f },
        new Chaser { Way = 150f, Speed = 70f },
        new Chaser { Way = 400f, Speed = 65f },
    ];

    public override float TrialWay => Way;

    public override void Build(LevelDraft draft)
    {
        float start = draft.Pen.End.X;
        draft.Pen.Straight(Approach);
        draft.Reserve(start - 2f, start + Approach);
        draft.BuildOver(() => BuildChase(draft, start));
    }

    private void BuildChase(LevelDraft draft, float start)
    {
        // Whoever sets it off is ahead of it, however slow he is.
        const float stride = 3f, notice = Approach + 1.5f;
        float speed = Speed / 3.6f, ground = draft.HeightAt(start)!.Value, end = start + Way, radius = Radius * Size, sight = Near > 0f ? Way - notice : 60f;
        List<Vector3> line = [.. Traveller.FollowGround(draft, start + Approach, end, stride).Select(static place => new Vector3(0f, place.Y, place.X))];
        float last = line[^1].Y;
        if (Rolls)
        {
            // It waits on a chute behind the way, and ends in a leap to the camera.
            const float shelf = 2.3f;
            draft.Place("Chute", "models/chute.glb", new Vector3(0f, ground, start));
            line.InsertRange(0, [new(-5.4f, ground + shelf, start), new(-3.6f, ground + 1.35f, start + 0.5f), new(-1.5f, ground + 0.3f, start + 2.6f)]);
            line.AddRange([new(1.6f, last + 0.3f, end + 3.5f), new(3.6f, last - 0.8f, end + 5.5f), new(5.4f, last - 6f, end + 7f), new(6f, last - 22f, end + 8f)]);
        }
        else
        {
            // Hidden by the way until it comes, and again in the end.
            float away = 3f + radius, down = 3f * radius + 2f;
            line.InsertRange(0, [new(-away, ground - down, start - away), new(-0.6f * away, ground - 0.4f * down, start - 0.4f * away), new(-0.15f * away, ground - 0.05f * down, start + 0.4f * Approach)]);
            line.AddRange([new(-0.3f * away, last - 0.1f * down, end + 0.6f * away), new(-0.7f * away, last - 0.5f * down, end + 1.1f * away), new(-away, last - down, end + 1.5f * away)]);
        }

        var chaser = new SceneObject("Chaser") { Components = { new SphereCollider { Centre = new Vector3(0f, radius, 0f), Radius = radius } } };
        SceneObject model = draft.Assets.Load<Template>(Model).CreatePart();
        model.Transform.LocalScale = new Vector3(Size);
        var roller = new SceneObject("Rolling") { Transform = { LocalPosition = new Vector3(0f, radius, 0f) } };
        chaser.Children.Add(roller);
        if (Rolls) model.Transform.LocalPosition = new Vector3(0f, -radius, 0f);
        (Rolls ? roller : chaser).Children.Add(model);
        draft.Add(chaser).Transform.LocalPosition = line[0];
        Traveller.Guide(draft, chaser, speed, line);

        // The camera looks back as long as one should see it.
        (float back, float tall) = Near > 0f ? (MathF.Max(4.5f, 1.3f * radius), 80f) : (4.5f, 16f);
        draft.Add(new SceneObject("View of the chaser")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, 0f, sight / 2f), Size = new Vector3(4f, tall, sight) },
                new CameraOffsetZone { FollowOffsetX = back, FollowOffsetZ = -4.5f, AimOffsetZ = -4.5f, EnterTime = 0.5f, ShouldOverrideOffsetChangeSpeed = true, OverridedOffsetChangeSpeed = 8f },
            },
            Transform = { LocalPosition = new Vector3(0f, ground + 4f, start + notice) },
        });

        float length = line.Zip(line.Skip(1), Vector3.Distance).Sum();
        SceneObject signal = Traveller.AddSignal(draft, new Vector3(0f, ground + 4f, start + notice), chaser, isDeadly: true);
        signal.Components.Add(new Trigger_ActivateObjects { activateComponents = [AddDust(draft, chaser)] });
        SceneObject turned = roller;
        if (Near > 0f)
        {
            const float fastest = 50f;
            chaser.Components.Add(new KeepPace { SlowestSpeed = speed, FastestSpeed = fastest, Lead = -Near, Leap = 0f, Wheel = Rolls ? roller.Transform : null, WheelRadius = radius });
            chaser.Children.Add(turned = new SceneObject("Voice"));
        }

        signal.Components.Add(new MovingPlatform
        {
            StartTransform = turned.Transform, TimePeriod = length / speed, RotatingAxis = [new Vector3(-length / (MathF.Tau * radius), 0f, 0f)],
            Easing = Easing.Linear, MovingClip = draft.Assets.Load<SoundClip>("sounds/props/rumble.ogg"), MaxDistance = 1.5f * Way,
        });
    }

    /// <summary>It rises where the thing rolls, as long as it does.</summary>
    private ParticleSystem AddDust(LevelDraft draft, SceneObject chaser)
    {
        SceneObject dust = draft.Assets.Load<Template>("effects/wheel_dust.json").CreatePart();
        dust.Transform.LocalScale = new Vector3(Size);
        chaser.Children.Add(dust);
        ParticleSystem particles = dust.Get<ParticleSystem>()!;
        (particles.Rate, particles.PlaysAtOnce) = (45f, false);
        return particles;
    }
}
