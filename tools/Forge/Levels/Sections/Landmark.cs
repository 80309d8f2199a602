using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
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

    /// <summary>The part of the model that moves when a bike comes by, as a mole out of its hill; nothing for what stands still.</summary>
    public string Part = "";

    /// <summary>Metres that the part lies below its place until then.</summary>
    [Range(0, 20)]
    public float Low;

    /// <summary>Metres above its place that it comes to.</summary>
    [Range(0, 20)]
    public float High;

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
        if (Part.Length > 0) LiftPart(draft, thing, new Vector3(0f, place.Y + 4f, place.X + Ahead));
    }

    /// <summary>It comes up before the bike is there, and is gone behind it.</summary>
    private void LiftPart(LevelDraft draft, SceneObject thing, Vector3 signal)
    {
        const float before = 13f, behind = 3f;
        SceneObject part = thing.FindChild(Part) ?? throw new InvalidDataException($"\"{Model}\" has no part \"{Part}\".");
        Vector3 place = part.Transform.LocalPosition;
        var end = new SceneObject($"{Part}, up") { Transform = { LocalPosition = place + Vector3.UnitY * High, LocalRotation = part.Transform.LocalRotation } };
        part.Transform.LocalPosition = place - Vector3.UnitY * Low;
        thing.Children.Add(end);
        draft.Add(new SceneObject($"{Part}'s signal")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, 0f, (behind - before) / 2f), Size = new Vector3(4f, 16f, before + behind) },
                new MovingPlatform
                {
                    StartTransform = part.Transform, EndTransform = end.Transform, TimePeriod = 0.35f, ReverseAfterExiting = true,
                    Easing = Easing.EaseOutBack, EasingBackward = Easing.EaseInOutSine, Volume = 0.6f,
                    StartClip = Sound.Length > 0 ? draft.Assets.Load<SoundClip>(Sound) : null,
                },
            },
            Transform = { LocalPosition = signal },
        });
    }
}
