using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Gulls;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Birds on the way that all take off as one comes. They take no room on it, and nobody can touch them.</summary>
public sealed class Flock : Section
{
    /// <summary>Metres before the first bird where a bike makes them leave: the fastest are there within a second.</summary>
    private const float Warning = 15f;

    private const int Tries = 40;

    /// <summary>Metres ahead of the section before it, where the first one sits.</summary>
    [Range(-200, 200)]
    public float Ahead = 18f;

    [Range(1, 200)]
    public int Count = 12;

    /// <summary>Metres.</summary>
    [Range(1, 40)]
    public float Length = 7f;

    /// <summary>It has a <see cref="GullController"/>.</summary>
    public string Bird = "templates/props/gull.json";

    [Range(0.1, 5)]
    public float Size = 1.25f;

    public override IEnumerable<Section> Trials => [new Flock { Count = 8 }, new Flock { Count = 200, Length = 40f }];

    public override void Build(LevelDraft draft)
    {
        float start = draft.Pen.End.X + Ahead;
        draft.BuildOver(() => BuildFlock(draft, start));
    }

    private void BuildFlock(LevelDraft draft, float start)
    {
        const float height = 14f;
        float from = start - Warning, middle = start + Length / 2f;
        float ground = draft.HeightAt(middle) ?? draft.HeightAt(start) ?? 0f;
        SceneObject flock = draft.Add(new SceneObject("Flock")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, height / 2f - 3f, (from - start) / 2f), Size = new Vector3(5f, height, start + Length - from) },
                new GullFlock { MaxDelayTime = 0.4f, TakeOffClip = draft.Assets.Load<SoundClip>("sounds/props/gulls.ogg") },
            },
            Transform = { LocalPosition = new Vector3(0f, ground, middle) },
        });

        var taken = new List<Vector2>();
        for (int tries = 0; taken.Count < Count && tries < Count * Tries; tries++)
        {
            var place = new Vector2(draft.Random.Between(-1.5f, 1.5f), draft.Random.Between(-Length / 2f, Length / 2f));
            if (draft.HeightAt(middle + place.Y) is not { } floor || taken.Exists(other => Vector2.Distance(other, place) < 0.55f * Size)) continue;
            taken.Add(place);
            SceneObject bird = draft.Place("Bird", Bird, default);
            bird.MoveTo(flock, keepWorldPose: false);
            bird.Transform.SetLocalPose(new Vector3(place.X, floor - ground, place.Y), Rotations.About(Vector3.UnitY, draft.Random.Between(0f, 360f)));
            bird.Transform.LocalScale = new Vector3(Size * draft.Random.Between(0.85f, 1.1f));

            // They don't all peck at once.
            bird.Get<Animator>()?.Speed = draft.Random.Between(0.7f, 1.3f);
        }
    }
}
