using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Triggers;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A great moment with music of its own, which plays once as a bike comes by. It takes no room on the way.</summary>
public sealed class Fanfare : Section
{
    public string Piece = "sounds/music/sunrise.ogg";

    /// <summary>Metres ahead of the section before it.</summary>
    [Range(-100, 200)]
    public float Ahead;

    public override void Build(LevelDraft draft)
    {
        Vector2 end = draft.Pen.End;
        draft.Add(new SceneObject("Fanfare")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 30f, 2f) },
                new Triggerable(),
                new Trigger_Piece { piece = draft.Assets.Load<SoundClip>(Piece) },
            },
            Transform = { LocalPosition = new Vector3(0f, end.Y, end.X + Ahead) },
        });
    }
}
