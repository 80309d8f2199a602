using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Somebody who runs along beside the bike over the sections that come next, for company. He takes no room on the way.</summary>
public sealed class Escort : Section
{
    /// <summary>Metres ahead of the section before it, where he waits.</summary>
    [Range(-200, 200)]
    public float Ahead = 12f;

    /// <summary>Metres.</summary>
    [Range(20, 500)]
    public float Length = 80f;

    /// <summary>km/h; best as fast as the bike is there.</summary>
    [Range(5, 120)]
    public float Speed = 42f;

    /// <summary>Who: he looks ahead and stands on his origin.</summary>
    public string Model = "models/dog.glb";

    [Range(0.1, 10)]
    public float Size = 1f;

    /// <summary>Metres behind the way, as the camera sees it. On its edge it is 1.3.</summary>
    [Range(1, 60)]
    public float Away = 1.3f;

    /// <summary>Metres above the way.</summary>
    [Range(-20, 40)]
    public float Up;

    /// <summary>Metres that he leaps with each bound.</summary>
    [Range(0, 5)]
    public float Leap = 0.35f;

    public override void Build(LevelDraft draft)
    {
        float start = draft.Pen.End.X + Ahead;
        draft.BuildOver(() => BuildRun(draft, start));
    }

    private void BuildRun(LevelDraft draft, float start)
    {
        const float bound = 1.6f, notice = 6f;
        int step = 0;
        Vector3[] line = [.. Traveller.FollowGround(draft, start, start + Length, bound)
            .Select(place => new Vector3(-Away, place.Y + Up + (step++ % 2 == 0 ? 0f : Leap), place.X))];
        SceneObject friend = draft.Place("Escort", Model, line[0]);
        friend.Transform.LocalScale = new Vector3(Size);
        Traveller.Guide(draft, friend, Speed / 3.6f, line);
        Traveller.AddSignal(draft, new Vector3(0f, line[0].Y - Up + 4f, start - notice), friend, isDeadly: false);
    }
}
