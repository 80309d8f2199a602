using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Something to eat that somebody beside the way throws to the rider, who is always hungry. It takes no room on the way itself.</summary>
public sealed class Treat : Section
{
    /// <summary>What is thrown, standing on its origin.</summary>
    public string Model = "models/bread_roll.glb";

    /// <summary>Metres ahead of the section before it, where the rider gets it.</summary>
    [Range(-100, 100)]
    public float Ahead;

    /// <summary>Metres above the way there.</summary>
    [Range(0.5, 12)]
    public float Up = 1.2f;

    /// <summary>The hand that it comes from: metres behind the way, above it, and ahead of the place where the rider gets it.</summary>
    public Vector3 Hand = new(2.6f, 3f, 2f);

    [Range(0.2, 8)]
    public float Size = 1.4f;

    /// <summary>Of the crumbs.</summary>
    public Colour Colour = Colour.FromHex("#E9A955");

    public override void Build(LevelDraft draft)
    {
        const float before = 15f, behind = 4f, time = 0.6f;
        Vector2 end = draft.Pen.End;
        var mouth = new Vector3(0f, end.Y + Up, end.X + Ahead);
        SceneObject treat = draft.Place("Treat", Model, mouth + new Vector3(-Hand.X, Hand.Y - Up, Hand.Z));
        treat.Transform.LocalScale = new Vector3(Size);
        SceneObject arrival = draft.Add(new SceneObject("Treat's end") { Transform = { LocalPosition = mouth, LocalScale = new Vector3(Size) } });
        draft.Add(new SceneObject("Treat's signal")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, 0f, (behind - before) / 2f), Size = new Vector3(4f, 14f, before + behind) },
                new MovingPlatform { StartTransform = treat.Transform, EndTransform = arrival.Transform, TimePeriod = time, Easing = Easing.EaseOutQuad },
            },
            Transform = { LocalPosition = mouth },
        });

        SceneObject crumbs = draft.Assets.Load<Template>("effects/burst_boards.json").CreatePart();
        ParticleSystem burst = crumbs.Get<ParticleSystem>()!;
        burst.StartColour = new Gradient(new GradientKey(0f, Colour));
        draft.Add(new SceneObject("Bite")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Size = new Vector3(3f, 2.6f, 0.8f) },
                new Triggerable(),
                new Trigger_ActivateObjects { activateObjects = [crumbs], deactivateObjects = [treat] },
                new Trigger_SFX { type = SoundType.BoxBreak },
            },
            Children = { crumbs },
            Transform = { LocalPosition = mouth },
        });
    }
}
