using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A steep wall that is ridden up fast, to land on higher ground.</summary>
public sealed class Wall : Section
{
    [Range(1, 10)]
    public float Height = 3f;

    /// <summary>Degrees at its upper edge.</summary>
    [Range(30, 80)]
    public float Angle = 60f;

    /// <summary>Metres of level ground up there.</summary>
    private const float Landing = 14f;

    public override float NeededSpeed => 30f + 7f * Height;

    public override void Build(LevelDraft draft)
    {
        float turn = Angle * Rotations.ToRadians;
        float start = draft.Pen.End.Y, radius = Height / (1f - MathF.Cos(turn));
        Vector2 edge = draft.Pen.Bend(radius, Angle).Turn(0f).Level(start + Height).End;
        draft.Pen.Straight(Landing);
        AddView(draft, edge);
    }

    public override float GetEndSpeed(float speed, float length) => 30f;

    /// <summary>Bikes fly up almost straight, so the camera steps back and looks down to where they land.</summary>
    private static void AddView(LevelDraft draft, Vector2 edge)
    {
        const float before = 5f, high = 20f;
        draft.Add(new SceneObject("View of the wall")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Size = new Vector3(4f, high, before + Landing) },
                new CameraOffsetZone { FollowOffsetX = 4f, AimOffsetY = -1.5f, EnterTime = 0.5f, ExitTime = 1f, ShouldOverrideOffsetChangeSpeed = true, OverridedOffsetChangeSpeed = 10f },
            },
            Transform = { LocalPosition = new Vector3(0f, edge.Y + high / 2f - 6f, edge.X + (Landing - before) / 2f) },
        });
    }
}
