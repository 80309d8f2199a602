using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras;
using Korvalo.Game.Levels.Platforms;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Something beside the way that is remembered. It takes no room on the way itself.</summary>
public sealed class Landmark : Section
{
    /// <summary>Metres behind the way up to which other things would hide it, or stand in it.</summary>
    private const float Near = 12f;

    public string Model = "models/rock_tooth.glb";

    /// <summary>Metres ahead of the section before it.</summary>
    [Range(-100, 100)]
    public float Ahead;

    /// <summary>Metres behind the way, as the camera sees it. What is ridden through stands at 0.</summary>
    [Range(0, 200)]
    public float Away = 8f;

    /// <summary>Metres above the way.</summary>
    [Range(-40, 60)]
    public float Up;

    /// <summary>Degrees.</summary>
    public float Turn;

    [Range(0.1, 50)]
    public float Size = 3f;

    /// <summary>Metres on either side where nothing else stands before it; 0 means as many as its size.</summary>
    [Range(0, 60)]
    public float Room;

    /// <summary>Metres that the camera steps back for it, so that one sees all of what is ridden through.</summary>
    [Range(0, 30)]
    public float View;

    /// <summary>
    /// The part of the model that moves when a bike comes by, as a mole out of its hill; nothing for what stands still. "tower" means
    /// all of "tower_1", "tower_2" and so on, which fall one after the other.
    /// </summary>
    public string Part = "";

    /// <summary>Metres that the part lies below its place until then.</summary>
    [Range(0, 20)]
    public float Low;

    /// <summary>Metres above its place that it comes to; below 0 it falls, and stays down, as leaves do.</summary>
    [Range(-20, 20)]
    public float High;

    /// <summary>Seconds that this takes.</summary>
    [Range(0.1, 20)]
    public float Time = 0.35f;

    /// <summary>What has come up stays there, as houses do, and is seen to come from afar.</summary>
    public bool Stays;

    /// <summary>What is heard then.</summary>
    public string Sound = "";

    public override void Build(LevelDraft draft)
    {
        Vector2 place = draft.Pen.End;
        SceneObject thing = draft.Place("Landmark", Model, new Vector3(-Away, place.Y + Up, place.X + Ahead));
        thing.Transform.LocalRotation = Rotations.FromEuler(new Vector3(0f, Turn, 0f));
        thing.Transform.LocalScale = new Vector3(Size);
        float room = Room > 0f ? Room : Size;
        if (Away < Near || Room > 0f) draft.Reserve(place.X + Ahead - room, place.X + Ahead + room);
        var middle = new Vector3(0f, place.Y + 4f, place.X + Ahead);
        if (Part.Length > 0) LiftPart(draft, thing, middle);
        if (View > 0f) AddView(draft, middle, room);
    }

    private void AddView(LevelDraft draft, Vector3 middle, float room)
    {
        const float up = 0.3f, before = 24f;
        draft.Add(new SceneObject("View of the landmark")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, 0f, -before / 2f), Size = new Vector3(4f, 20f, 2f * room + before) },
                new CameraOffsetZone { FollowOffsetX = View, AimOffsetY = up * View, EnterTime = 0.6f, ShouldOverrideOffsetChangeSpeed = true, OverridedOffsetChangeSpeed = 10f },
            },
            Transform = { LocalPosition = middle },
        });
    }

    /// <summary>It comes up before the bike is there, and is gone behind it.</summary>
    private void LiftPart(LevelDraft draft, SceneObject thing, Vector3 signal)
    {
        const float behind = 3f;
        Transform[] parts = [.. FindParts(thing).Select(static part => part.Transform)], ends = [.. parts.Select(AddEnd)];
        bool falls = High < 0f, inTurns = falls && parts.Length > 1;

        // What is seen from afar moves while one comes closer.
        float before = falls || Stays ? 30f : 13f;
        draft.Add(new SceneObject($"{Part}'s signal")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, 0f, (behind - before) / 2f), Size = new Vector3(4f, 16f, before + behind) },
                new MovingPlatform
                {
                    StartTransformArray = parts, EndTransformArray = ends, TimePeriod = Time, ReverseAfterExiting = !falls && !Stays,
                    TimePeriodArray = inTurns ? [.. parts.Select(_ => Time)] : [],
                    DelayedStartTimeArray = inTurns ? [.. parts.Select((_, i) => i * Time / parts.Length)] : [],
                    Easing = falls ? Easing.EaseInQuad : Easing.EaseOutBack, EasingBackward = Easing.EaseInOutSine, Volume = 0.6f,
                    StartClip = Sound.Length > 0 ? draft.Assets.Load<SoundClip>(Sound) : null,
                },
            },
            Transform = { LocalPosition = signal },
        });
    }

    private List<SceneObject> FindParts(SceneObject thing)
    {
        if (thing.FindBelow(Part) is { } only) return [only];
        var parts = new List<SceneObject>();
        while (thing.FindBelow($"{Part}_{parts.Count + 1}") is { } part) parts.Add(part);
        return parts.Count > 0 ? parts : throw new InvalidDataException($"\"{Model}\" has no part \"{Part}\".");
    }

    /// <summary>Marks where a part comes to, and puts it where it waits.</summary>
    private Transform AddEnd(Transform part)
    {
        Vector3 place = part.LocalPosition;
        var end = new SceneObject($"{part.Object.Name}, moved") { Transform = { LocalPosition = place + Vector3.UnitY * High, LocalRotation = part.LocalRotation, LocalScale = part.LocalScale } };
        part.LocalPosition = place - Vector3.UnitY * Low;
        part.Object.Parent!.Children.Add(end);
        return end.Transform;
    }
}
