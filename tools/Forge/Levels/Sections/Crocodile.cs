using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A bridge of boards in the water, whose middle part is asleep: one rides along its back, and its head throws bikes into the air.</summary>
public sealed class Crocodile : Section
{
    /// <summary>Metres of the boards before and behind it.</summary>
    private const float Boards = 6f;

    /// <summary>Where wheels roll over it: metres ahead of its middle, and up. Its tail begins below the boards.</summary>
    private static readonly Vector2[] Back =
    [
        new(-5.4f, -0.2f), new(-4.4f, -0.08f), new(-3f, 0f), new(2.7f, 0f), new(3.3f, 0.16f), new(3.7f, 0.38f), new(4.1f, 0.63f), new(4.7f, 0.85f), new(5.3f, 0.82f),
        new(7.7f, 0.45f), new(8.6f, 0.42f),
    ];

    /// <summary>1 is a beast of 18 metres.</summary>
    [Range(0.7, 1.5)]
    public float Size = 0.85f;

    /// <summary>Metres that its back lifts with each breath.</summary>
    [Range(0, 0.3)]
    public float Breath = 0.08f;

    public override void Build(LevelDraft draft)
    {
        const float water = 1.1f, overlap = 0.4f, breathTime = 1.7f, notice = 30f;
        Vector2 edge = draft.Pen.Straight(1f).End;
        float tail = Boards - overlap, middle = tail - Back[0].X * Size, nose = middle + Back[^1].X * Size;
        float length = nose + Boards - overlap;
        draft.Dig(length, 0f, water * Size, hasWater: true);
        draft.Pen.Straight(2f);

        AddBoards(draft, edge + new Vector2(-overlap, 0.02f), edge + new Vector2(tail + 0.1f, Back[0].Y * Size));
        AddBoards(draft, edge + new Vector2(nose + 0.06f, 0.1f), edge + new Vector2(length + overlap, 0.02f));

        Vector3 place = new(0f, edge.Y, edge.X + middle);
        SceneObject beast = draft.Place("Crocodile", "models/crocodile.glb", place);
        beast.Layer = Layers.PhysicsMovingPlatform;
        beast.Transform.LocalScale = new Vector3(Size);
        RiddenLine.Add(beast, Layers.PhysicsMovingPlatform, Back);
        SceneObject high = draft.Add(new SceneObject("Crocodile's breath") 
        {
            Transform = { LocalPosition = place + new Vector3(0f, Breath, 0f), LocalScale = new Vector3(Size) },
        });
        draft.Add(new SceneObject("Sleep")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 12f, length + notice) },
                new MovingPlatform
                {
                    StartTransform = beast.Transform, EndTransform = high.Transform, TimePeriod = breathTime, IsLooping = true, ShouldUsePhysics = true,
                    Easing = Easing.EaseInOutSine, EasingBackward = Easing.EaseInOutSine,
                },
            },
            Transform = { LocalPosition = place + new Vector3(0f, 4f, -notice / 2f) },
        });
    }

    /// <summary>Boards from one place to another: X along z, Y up.</summary>
    private static void AddBoards(LevelDraft draft, Vector2 from, Vector2 to)
    {
        Vector2 way = to - from, middle = (from + to) / 2f;
        SceneObject boards = draft.Place("Boards", "models/plank_way.glb", Vector3.Zero);
        boards.Transform.SetLocalPose(new Vector3(0f, middle.Y, middle.X), Rotations.Look(new Vector3(0f, way.Y, way.X), Vector3.UnitY));
        boards.Transform.LocalScale = new Vector3(1f, 1f, way.Length() / Boards);
        RiddenLine.Add(boards, Layers.Terrain, new Vector2(Boards / -2f, 0f), new Vector2(Boards / 2f, 0f));
    }
}
