using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Platforms;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Something behind the way that leaves when a bike comes by, as an aeroplane does. It takes no room on the way itself.</summary>
public sealed class Departure : Section
{
    public string Model = "models/airliner.glb";

    /// <summary>Metres ahead of the section before it, where it waits.</summary>
    [Range(-100, 100)]
    public float Ahead;

    /// <summary>Metres ahead of the section before it, where a bike lets it set off.</summary>
    [Range(-100, 100)]
    public float Signal;

    /// <summary>Metres behind the way, as the camera sees it.</summary>
    [Range(2.5, 200)]
    public float Away = 18f;

    /// <summary>Metres above the way.</summary>
    [Range(-40, 60)]
    public float Up;

    /// <summary>Metres that it flies ahead; below 0 it comes towards the bike.</summary>
    [Range(-500, 500)]
    public float Way = 160f;

    /// <summary>Metres that it climbs; below 0 it slides down, and stops there.</summary>
    [Range(-30, 100)]
    public float Climb = 30f;

    /// <summary>Metres that it moves away from the way meanwhile, as trains do whose rails lead elsewhere.</summary>
    [Range(0, 200)]
    public float Aside;

    /// <summary>Seconds.</summary>
    [Range(1, 30)]
    public float Time = 7f;

    [Range(0.1, 10)]
    public float Size = 1f;

    /// <summary>What it runs on: pieces with their upper side at their origin, as "models/trestle.glb"; nothing for what flies.</summary>
    public string Track = "";

    /// <summary>Metres of each piece of the track.</summary>
    [Range(1, 20)]
    public float Piece = 6f;

    public override void Build(LevelDraft draft)
    {
        Vector2 place = draft.Pen.End;
        var start = new Vector3(-Away, place.Y + Up, place.X + Ahead);

        // Both poses lie in one place that follows the way, so that it leaves straight ahead, whatever the way does later.
        Quaternion heading = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -MathF.Atan2(Aside, MathF.Abs(Way)));
        SceneObject thing = draft.Assets.Load<Template>(Model).CreatePart();
        thing.Name = "Departing";
        thing.Transform.LocalScale = new Vector3(Size);
        var end = new SceneObject("Departing's end") { Transform = { LocalPosition = new Vector3(-Aside, Climb, Way), LocalScale = new Vector3(Size) } };
        thing.Transform.LocalRotation = end.Transform.LocalRotation = heading;
        if (Climb > 0f) end.Transform.LocalRotation = heading * Rotations.FromEuler(new Vector3(-12f, 0f, 0f));
        SceneObject platform = draft.Add(new SceneObject("Platform") { Children = { thing, end }, Transform = { LocalPosition = start } });
        if (Track.Length > 0) LayTrack(draft, platform, end.Transform.LocalPosition);
        draft.Add(new SceneObject("Departure")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 30f, 2f) },
                new MovingPlatform
                {
                    StartTransform = thing.Transform, EndTransform = end.Transform, TimePeriod = Time,
                    Easing = Climb < 0f ? Easing.EaseInOutSine : Easing.EaseInQuad,
                },
            },
            Transform = { LocalPosition = new Vector3(0f, place.Y + 8f, place.X + Signal) },
        });
    }

    /// <summary>From where it waits to beyond where it ends.</summary>
    private void LayTrack(LevelDraft draft, SceneObject platform, Vector3 end)
    {
        const float more = 18f;
        Vector3 ahead = Vector3.Normalize(end);
        for (float way = -Piece / 2f; way < end.Length() + more; way += Piece)
        {
            SceneObject piece = draft.Assets.Load<Template>(Track).CreatePart();
            (piece.Name, piece.Transform.LocalPosition) = ("track", ahead * way);
            piece.Transform.LocalRotation = Rotations.Look(ahead, Vector3.UnitY);
            platform.Children.Add(piece);
        }
    }
}
