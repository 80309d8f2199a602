using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Heavy things that fall onto the way in time, one after the other. Between two of them there is room to wait, and who keeps their pace gets through at once.</summary>
public sealed class Hammers : Section
{
    /// <summary>Metres from one to the next.</summary>
    private const float Distance = 5.6f;

    /// <summary>Metres of level ground before the first one and behind the last one.</summary>
    private const float Lead = 3.5f;

    /// <summary>Metres that they fall.</summary>
    private const float Fall = 2.7f;

    /// <summary>Seconds from the blow of one to that of the next.</summary>
    private const float Pace = 0.55f;

    [Range(1, 8)]
    public int Count = 1;

    /// <summary>Seconds from one blow of the same hammer to the next.</summary>
    [Range(1.5, 8)]
    public float Beat = 3f;

    /// <summary>What falls, 1.3 metres long, with its lower side at its origin.</summary>
    public string Model = "models/hammer_head.glb";

    /// <summary>What holds it; nothing for things that hang from somewhere.</summary>
    public string Frame = "models/hammer_frame.glb";

    /// <summary>Who stands before the first one and moves in the same time, as "templates/props/steam_whistle.json": its clips take 2.4 seconds. None leaves riders to look.</summary>
    public string Whistle = "";

    [Range(0.3, 5)]
    public float WhistleSize = 1f;

    public override IEnumerable<Section> Trials => [new Hammers { Count = 1, Beat = 3f }, new Hammers { Count = 6, Beat = 1.5f }];

    public override void Build(LevelDraft draft)
    {
        const float head = 1.3f, width = 2.2f, height = 1.1f, crushed = 0.9f, play = 0.03f;
        Vector2 start = draft.Pen.End;
        draft.Pen.Straight(2f * Lead + (Count - 1) * Distance);
        var clockwork = new Clockwork(draft, "Hammers", Beat) { There = Easing.EaseInExpo, Back = Easing.EaseInOutCubic };
        for (int i = 0; i < Count; i++)
        {
            var anvil = new Vector3(0f, start.Y, start.X + Lead + i * Distance);
            if (Frame.Length > 0) draft.Place("Frame", Frame, anvil);
            SceneObject hammer = draft.Place("Hammer", Model, anvil + new Vector3(0f, Fall, 0f));
            hammer.Components.Add(new BoxCollider { Centre = new Vector3(0f, height / 2f, 0f), Size = new Vector3(width, height, head) });

            // Whoever leans against it when it is down is safe.
            hammer.Children.Add(new SceneObject("Below it")
            {
                Tag = Tags.KillZone,
                Components =
                {
                    new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, 0.1f, 0f), Size = new Vector3(width, 0.4f, crushed) },
                    new KillZoneType { FailReason = FailReason.Hazard },
                },
            });
            clockwork.Add(hammer, anvil + new Vector3(0f, play, 0f), Quaternion.Identity, i * Pace);
            clockwork.AddBlow(anvil, new Vector3(width, 0.3f, head), "sounds/props/impact.ogg", 0.6f);
            draft.Reserve(anvil.Z - 3f, anvil.Z + 3f);
        }

        SceneObject works = clockwork.Build(start, draft.Pen.End.X);
        if (Whistle.Length > 0) AddWhistle(draft, clockwork, works, start);
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 20f);

    /// <summary>It begins with the hammers, and is heard as the first one sets out to fall.</summary>
    private void AddWhistle(LevelDraft draft, Clockwork clockwork, SceneObject works, Vector2 start)
    {
        const float clip = 2.4f, half = 2.7f, away = 1.6f, top = 1.1f, play = 0.1f;
        float place = start.X - half * WhistleSize;
        SceneObject whistle = draft.Place("Whistle", Whistle, new Vector3(-away - 1.5f * WhistleSize, start.Y, place));
        whistle.Transform.LocalScale = new Vector3(WhistleSize);
        draft.Reserve(place - half * WhistleSize, place + half * WhistleSize);
        Animator[] animators = [.. whistle.GetAllInChildren<Animator>(includeInactive: true)];
        foreach (Animator animator in animators) animator.Speed = clip / Beat;
        works.Components.Add(new Triggerable());
        works.Components.Add(new Trigger_ActivateObjects { activateComponents = [.. animators] });
        var rest = new Vector3(0f, start.Y + Fall + top, start.X + Lead);
        clockwork.AddSound(rest, new Vector3(2f, play, 1f), "sounds/props/funnel.ogg", 1.9f).Get<DEPRECATED_SimpleSFX>()!.playOn = DEPRECATED_SimpleSFX.Type.TriggerExit;
    }
}
