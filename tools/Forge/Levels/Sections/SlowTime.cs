using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Levels.Zones;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Time holds its breath over the sections that follow, for the largest moment of a level. It is straight ahead there.</summary>
public sealed class SlowTime : Section
{
    /// <summary>Metres ahead of the section before it, where it begins.</summary>
    [Range(-200, 200)]
    public float Ahead;

    /// <summary>Metres.</summary>
    [Range(8, 120)]
    public float Length = 30f;

    /// <summary>How fast the game runs, of its usual speed.</summary>
    [Range(0.2, 0.9)]
    public float Scale = 0.45f;

    /// <summary>Metres above the way from which on time is slow. Above 0 it is so for those alone who fly.</summary>
    [Range(0, 10)]
    public float Above;

    /// <summary>Who flies along, which one only sees now; none leaves one alone.</summary>
    public string Model = "templates/props/flying_pig.json";

    public override void Build(LevelDraft draft)
    {
        const float height = 30f, below = 2f;
        Vector2 start = draft.Pen.End + new Vector2(Ahead, 0f);
        float bottom = Above > 0f ? Above : -below - height / 3f;
        draft.Add(new SceneObject("Slow time")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Size = new Vector3(6f, height, Length) },
                new SlowTimeZone { TimeScale = Scale, EnterTime = 0.15f, ExitTime = 0.3f },
            },
            Transform = { LocalPosition = new Vector3(0f, start.Y + bottom + height / 2f, start.X + Length / 2f) },
        });
        if (Model.Length > 0) draft.BuildOver(() => AddCompanion(draft, start));
    }

    private void AddCompanion(LevelDraft draft, Vector2 start)
    {
        const float away = 3.2f, speed = 23f, beyond = 10f, rise = 9f;
        float ground = draft.HeightAt(start.X) ?? start.Y;
        var from = new Vector3(-away, ground + 0.9f, start.X + 6f);
        SceneObject friend = draft.Place("Who flies", Model, from);
        SceneObject goal = draft.Add(new SceneObject("Where it flies to")
        {
            Transform = { LocalPosition = from + new Vector3(-1f, rise, Length + beyond), LocalRotation = Rotations.FromEuler(new Vector3(-10f, 0f, 0f)) },
        });
        draft.Add(new SceneObject("Held breath")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 14f, 2f) },
                new MovingPlatform
                {
                    StartTransform = friend.Transform, EndTransform = goal.Transform, TimePeriod = (Length + beyond) / speed, Easing = Easing.Linear,
                    StartClip = draft.Assets.Load<SoundClip>("sounds/props/slow_time.ogg"),
                },
            },
            Transform = { LocalPosition = new Vector3(0f, start.Y + 4f, start.X) },
        });
    }
}
