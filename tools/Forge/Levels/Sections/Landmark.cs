using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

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

    public override void Build(LevelDraft draft)
    {
        Vector2 place = draft.Pen.End;
        SceneObject thing = draft.Place("Landmark", Model, new Vector3(-Away, place.Y + Up, place.X + Ahead));
        thing.Transform.LocalRotation = Rotations.FromEuler(new Vector3(0f, Turn, 0f));
        thing.Transform.LocalScale = new Vector3(Size);
        float room = Room > 0f ? Room : Size;
        if (Away < Near || Room > 0f) draft.Reserve(place.X + Ahead - room, place.X + Ahead + room);
    }
}
