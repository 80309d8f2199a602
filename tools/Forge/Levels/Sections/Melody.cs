using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A tune that wheels play over the sections that follow: the faster one rides, the livelier it is. It takes no room on the way.</summary>
public sealed class Melody : Section
{
    /// <summary>Metres ahead of the section before it, where its first note lies.</summary>
    [Range(-200, 200)]
    public float Ahead;

    /// <summary>Metres from one note to the next.</summary>
    [Range(2, 30)]
    public float Step = 7f;

    /// <summary>Half tones from the recorded sound, one after the other.</summary>
    public List<int> Notes = [];

    public string Sound = "sounds/props/glass_note.ogg";

    public override void Build(LevelDraft draft)
    {
        Vector2 start = draft.Pen.End + new Vector2(Ahead, 0f);
        draft.BuildOver(() =>
        {
            // Who flies over a note plays it as well.
            const float height = 16f, below = 1f;
            float ground = start.Y;
            for (int i = 0; i < Notes.Count; i++)
            {
                float z = start.X + i * Step;
                ground = draft.HeightAt(z) ?? ground;
                draft.Add(new SceneObject("Note")
                {
                    Components = { new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, height / 2f - below, 0f), Size = new Vector3(2f, height, 0.5f) }, Note.Create(draft, Sound, Notes[i]) },
                    Transform = { LocalPosition = new Vector3(0f, ground, z) },
                });
            }
        });
    }
}
