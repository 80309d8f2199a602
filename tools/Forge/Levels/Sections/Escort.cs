using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Behaviours;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Somebody who runs along beside the bike, as fast as it is, over the sections that come next. He takes no room on the way.</summary>
public sealed class Escort : Section
{
    /// <summary>Metres ahead of the section before it, where he waits.</summary>
    [Range(-200, 200)]
    public float Ahead = 12f;

    /// <summary>Metres.</summary>
    [Range(20, 800)]
    public float Length = 80f;

    /// <summary>km/h that he can run. He is as fast as the bike otherwise.</summary>
    [Range(5, 200)]
    public float Speed = 120f;

    /// <summary>Who: he looks ahead and stands on his origin.</summary>
    public string Model = "models/dog.glb";

    /// <summary>The part of the model that rolls on the ground; nothing for those who run.</summary>
    public string Wheel = "";

    [Range(0.1, 10)]
    public float Size = 1f;

    /// <summary>Metres behind the way, as the camera sees it. On its edge it is 1.3.</summary>
    [Range(0, 60)]
    public float Away = 1.3f;

    /// <summary>Metres above the way.</summary>
    [Range(-20, 40)]
    public float Up;

    /// <summary>Metres before and behind him over which he evens out the way's heights, as trains must.</summary>
    [Range(0, 80)]
    public float Evenness;

    /// <summary>Metres that he leaps with each bound.</summary>
    [Range(0, 5)]
    public float Leap = 0.35f;

    /// <summary>Metres ahead of the bike where he likes to be; below 0 he comes behind it.</summary>
    [Range(-10, 10)]
    public float Lead = 2.5f;

    /// <summary>Metres over which his way evens out that of the bike, as for those who row.</summary>
    [Range(0, 60)]
    public float Even;

    /// <summary>Metres over which he grows from nothing, as a wake does; 0 for who waits there in full size.</summary>
    [Range(0, 60)]
    public float Growth;

    /// <summary>What he says when he joins; nothing for those who are silent.</summary>
    public string Sound = "sounds/props/bark.ogg";

    public override IEnumerable<Section> Trials => [new Escort { Length = 60f }, new Escort { Length = 200f }];

    public override float TrialWay => Length;

    public override void Build(LevelDraft draft)
    {
        float start = draft.Pen.End.X + Ahead;
        draft.BuildOver(() => BuildRun(draft, start));
    }

    private void BuildRun(LevelDraft draft, float start)
    {
        // Who comes behind the bike lets it go first.
        const float step = 1.6f;
        float notice = Lead > 0f ? 10f : -9f;
        Vector2[] ground = [.. Traveller.FollowGround(draft, start, start + Length, step)];
        int reach = (int)(Even / step);
        Vector3[] line = [.. ground.Select((place, i) => new Vector3(-Away, ground[Math.Max(0, i - reach)..Math.Min(ground.Length, i + reach + 1)].Average(static near => near.Y) + Up, place.X))];
        if (Evenness > 0f) line = Array.ConvertAll(line, place => place with { Y = line.Where(other => MathF.Abs(other.Z - place.Z) <= Evenness).Average(static other => other.Y) });
        SceneObject model = draft.Assets.Load<Template>(Model).CreatePart(), runner = new("Runner") { Children = { model } };
        model.Transform.LocalScale = new Vector3(Size);
        SceneObject friend = draft.Add(new SceneObject("Escort") { Children = { runner } });
        friend.Transform.LocalPosition = line[0];
        Traveller.Guide(draft, friend, 0f, line);
        var pace = new KeepPace { FastestSpeed = Speed / 3.6f, Runner = runner.Transform, Leap = Leap, Lead = Lead, Growth = Growth };
        if (Wheel.Length > 0 && model.FindChild(Wheel)?.Transform is { } wheel) (pace.Wheel, pace.WheelRadius) = (wheel, wheel.LocalPosition.Y * Size);
        friend.Components.Add(pace);
        SceneObject signal = Traveller.AddSignal(draft, new Vector3(0f, line[0].Y - Up + 4f, start - notice), friend, isDeadly: false);
        if (Sound.Length == 0) return;
        signal.Components.Add(new DEPRECATED_SimpleSFX { layerMask = LayerMask.Of(Layers.Bike), clip = draft.Assets.Load<SoundClip>(Sound), onlyOnce = true });
    }
}
