using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>The bones of an old beast over a pit. One rides up its back from the tail, over the skull, and leaves between the horns.</summary>
public sealed class Skeleton : Section
{
    /// <summary>Metres from one vertebra to the next.</summary>
    private const float Distance = 0.92f;

    /// <summary>Where wheels roll over the skull, seen from its neck once it looks up: metres ahead, and up.</summary>
    private static readonly Vector2[] Head = [new(0.5f, 1.28f), new(1.1f, 1.34f), new(1.8f, 1.32f), new(2.8f, 1.2f), new(4.3f, 1.18f)];

    private const float LookUp = 15f;

    /// <summary>Metres of its back.</summary>
    [Range(10, 40)]
    public float Length = 18f;

    /// <summary>Metres that the skull lies higher than the tail.</summary>
    [Range(0, 6)]
    public float Rise = 1.6f;

    /// <summary>Metres from its nose to the ground ahead.</summary>
    [Range(0.5, 8)]
    public float Gap = 2.4f;

    /// <summary>Metres from its nose down to that ground.</summary>
    [Range(0, 4)]
    public float Drop = 1f;

    /// <summary>Metres of the slope to land on.</summary>
    [Range(4, 30)]
    public float Landing = 10f;

    public override float NeededSpeed => Speeds.ToFly(Gap, Drop, 0f) * 1.1f;

    public override void Build(LevelDraft draft)
    {
        const float fall = 8f, depth = 2f;
        Vector2 tail = draft.Pen.Straight(1f).End;
        Vector2 neck = tail + new Vector2(Length, Rise - Head[0].Y);
        draft.Dig(Length + Head[^1].X + Gap, Rise - Drop, depth, hasWater: false);
        draft.Pen.Turn(-fall).Straight(Landing).Bend(20f, fall);

        SceneObject beast = draft.Add(new SceneObject("Skeleton") { Transform = { LocalPosition = new Vector3(0f, tail.Y, tail.X) } });
        var line = new List<Vector2>();
        for (float z = -2f * Distance; z < Length + 0.5f; z += Distance)
        {
            var place = new Vector2(z, HeightAt(z));
            line.Add(place);
            AddBone(draft, beast, "vertebra", place, Vector3.One);
            if (line.Count % 2 == 0 && z > 0.15f * Length && z < Length - 1f)
                AddBone(draft, beast, "rib", place, new Vector3(1f, 0.62f + 0.38f * MathF.Sin(z / Length * MathF.PI), 1f));
        }

        SceneObject skull = AddPart(draft, beast, "skull");
        skull.Transform.SetLocalPose(new Vector3(0f, neck.Y - tail.Y, Length), Rotations.FromEuler(new Vector3(-LookUp, 0f, 0f)));
        RiddenLine.Add(beast, Layers.Terrain, [.. line.Where(static place => place.X > -0.5f), .. Head.Skip(1).Select(place => place + new Vector2(Length, Rise - Head[0].Y))]);
    }

    /// <summary>Its back comes out of the ground, and is steepest in the middle.</summary>
    private float HeightAt(float z) => z < 0f ? z * 0.15f : Rise * Numbers.SmoothStep(z / Length) + 0.02f;

    private void AddBone(LevelDraft draft, SceneObject beast, string name, Vector2 place, Vector3 size)
    {
        SceneObject bone = AddPart(draft, beast, name);
        float slope = MathF.Atan2(HeightAt(place.X + 0.5f) - HeightAt(place.X - 0.5f), 1f) * Rotations.ToDegrees;
        bone.Transform.SetLocalPose(new Vector3(0f, place.Y, place.X), Rotations.FromEuler(new Vector3(-slope, 0f, 0f)));
        bone.Transform.LocalScale = size;
    }

    private static SceneObject AddPart(LevelDraft draft, SceneObject beast, string name)
    {
        SceneObject part = draft.Assets.Load<Template>($"models/{name}.glb").CreatePart();
        part.Name = name;
        beast.Children.Add(part);
        return part;
    }
}
