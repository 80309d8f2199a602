using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Spawners;
using Korvalo.Game.Scenery.Surfaces;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A belt that carries bikes on, or against which they ride. Its arrows tell which.</summary>
public sealed class Conveyor : Section
{
    /// <summary>Metres of one piece of it.</summary>
    private const float Piece = 4f;

    /// <summary>Share of their speed that bikes lose in a second. With this much push for each metre per second, what stands on it comes to run as fast as it.</summary>
    private const float Drag = 0.55f;

    /// <summary>Metres.</summary>
    [Range(4, 80)]
    public float Length = 20f;

    /// <summary>Metres per second; below 0 it runs back.</summary>
    [Range(-10, 14)]
    public float Speed = 6f;

    public string Model = "templates/props/belt.json";

    /// <summary>What else travels on it, beside the way; none leaves it empty.</summary>
    public string Load = "models/rubber_duck.glb";

    public override void Build(LevelDraft draft)
    {
        const float lift = 0.02f, height = 1.4f, side = -1.25f;
        int pieces = Math.Max(1, (int)MathF.Round(Length / Piece));
        float length = pieces * Piece;
        Vector2 start = draft.Pen.Straight(2f).End;
        draft.Pen.Straight(length + 2f);
        draft.Reserve(start.X, start.X + length);
        for (int i = 0; i < pieces; i++)
        {
            bool isBack = Speed < 0f;
            SceneObject belt = draft.Place("Belt", Model, new Vector3(0f, start.Y + lift, start.X + (isBack ? i + 1 : i) * Piece));
            if (isBack) belt.Transform.LocalRotation = Rotations.FromEuler(new Vector3(0f, 180f, 0f));
            foreach (TextureScroller picture in belt.GetAllInChildren<TextureScroller>(includeInactive: true)) picture.ScrollSpeed = -MathF.Abs(Speed);
        }

        draft.Place("Motor", "templates/props/belt_motor.json", new Vector3(-2.5f, start.Y, start.X + 1f));
        PushZone.Add(draft, "Pull of the belt", start, length, height, new Vector2(Speed * Drag, 0f));
        if (Load.Length == 0) return;
        var way = new SplineContainer();
        (Vector3 near, Vector3 far) = (new Vector3(side, lift, 0.3f), new Vector3(side, lift, length - 0.3f));
        way.Spline!.Add(new Knot(Speed < 0f ? far : near), TangentMode.Linear);
        way.Spline.Add(new Knot(Speed < 0f ? near : far), TangentMode.Linear);
        draft.Add(new SceneObject("Travellers")
        {
            Components =
            {
                way,
                new SplineObjectSpawner
                {
                    Spline = way, ObjectPrefabs = [draft.Assets.Load<Template>(Load)], MoveSpeed = MathF.Max(0.5f, MathF.Abs(Speed)), Prewarm = true,
                    SpawnDistanceRange = new Vector2(2.4f, 4.2f),
                },
            },
            Transform = { LocalPosition = new Vector3(0f, start.Y, start.X) },
        });
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(90f, base.GetEndSpeed(speed, length) * (Speed < 0f ? 0.7f : 1f));
}
