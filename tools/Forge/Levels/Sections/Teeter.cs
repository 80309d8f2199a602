using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A gorge with a rock in it, on which an old bus lies balanced. It tips over to the far side under the bike's weight.</summary>
public sealed class Teeter : Section
{
    /// <summary>Degrees that it tips to either side.</summary>
    [Range(3, 16)]
    public float Tilt = 9f;

    /// <summary>Metres that the far edge lies lower.</summary>
    [Range(0, 5)]
    public float Drop = 0.3f;

    [Range(6, 30)]
    public float Depth = 14f;

    public override void Build(LevelDraft draft)
    {
        const float length = 10f, body = 1.6f, near = 0.15f, far = 0.55f;
        (float sin, float cos) = MathF.SinCos(Tilt * Rotations.ToRadians);
        Vector2 edge = draft.Pen.Straight(3f).End;
        draft.Dig(length * cos + near + far, -Drop, Depth, hasWater: false);
        draft.Pen.Straight(6f);

        var axle = new Vector3(0f, edge.Y + length / 2f * sin, edge.X + near + length / 2f * cos);
        AddStop(draft, new Vector2(edge.X + 0.3f, edge.Y));
        AddStop(draft, new Vector2(draft.Pen.Points[0].X - 0.3f, edge.Y));
        SeeSaw.AddPlank(draft, axle, length, Tilt, "models/ski_bus.glb");

        // Its top is within the bus, so that it carries that with more than a tip.
        draft.AddPillar("models/rock_tooth.glb", axle - new Vector3(0f, body, 0f), edge.Y - Depth - 4f);
    }

    public override float GetEndSpeed(float speed, float length) => 25f;

    /// <summary>What an end of the bus comes to lie on.</summary>
    private static void AddStop(LevelDraft draft, Vector2 place)
    {
        const float below = 0.08f, height = 0.5f;
        draft.Add(new SceneObject("Stop")
        {
            Layer = Layers.Terrain,
            Components = { new BoxCollider { Size = new Vector3(2.4f, height, 0.7f) } },
            Transform = { LocalPosition = new Vector3(0f, place.Y - below - height / 2f, place.X) },
        });
    }
}
